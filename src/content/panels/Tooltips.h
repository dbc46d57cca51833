// The small sheets that explain a thing while a finger rests on it. They open over everything else.
#pragma once

#include "engine/ui/Kit.h"
#include "game/ui/TranslatedText.h"

namespace drask {

// An empty sheet that shows while `control` is held. `where` is seen from the control.
engine::Object& BuildTooltipSheet(engine::Object& control, const engine::Placement& where);
// … with a text on it.
engine::Object& BuildTooltip(engine::Object& control, const engine::Placement& where,
                             TranslatedText::Text text);
// … with a line or two below a button of the upper right.
void BuildTip(engine::Object& control, TranslatedText::Text text, glm::vec2 size = {300, 62});
// A question mark to hold; its text opens below it, to the right.
engine::Button& BuildHelp(engine::Object& parent, const engine::Placement& where, glm::vec2 textSize,
                          TranslatedText::Text text);

}  // namespace drask
