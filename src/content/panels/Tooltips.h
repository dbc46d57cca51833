// Tooltips: they explain a control while it is held, and lie above everything else.
#pragma once

#include "engine/ui/Kit.h"
#include "game/ui/TranslatedText.h"

namespace drask {

// An empty sheet that shows while `control` is held. `where` is relative to the control.
engine::Object& BuildTooltipPanel(engine::Object& control, const engine::Placement& where);
// … with a text on it.
engine::Object& BuildTooltip(engine::Object& control, const engine::Placement& where,
                             TranslatedText::Text text);
// … with one or two lines, below a button at the upper right.
void BuildTip(engine::Object& control, TranslatedText::Text text, glm::vec2 size = {300, 62});
// A button with a question mark. Its tooltip opens below it, to the right.
engine::Button& BuildHelp(engine::Object& parent, const engine::Placement& where, glm::vec2 textSize,
                          TranslatedText::Text text);

}  // namespace drask
