// Tooltips: they explain a control while the mouse is over it or a finger presses it, and are drawn in front
// of everything else.
#pragma once

#include "engine/ui/Kit.h"
#include "game/ui/TranslatedText.h"

namespace drask {

// An empty tooltip of `control`. `placement` is relative to the control.
engine::Object& BuildTooltipPanel(engine::Object& control, const engine::Placement& placement);
// The same with a text.
engine::Object& BuildTooltip(engine::Object& control, const engine::Placement& placement,
                             TranslatedText::Text text);
// The same with one or two lines of text. This tooltip opens below the control, to the left.
void BuildTooltipBelow(engine::Object& control, TranslatedText::Text text, glm::vec2 size = {300, 62});
// A button with a question mark. Its tooltip opens below it, to the right.
engine::Button& BuildHelpButton(engine::Object& parent, const engine::Placement& placement,
                                glm::vec2 textSize, TranslatedText::Text text);

}  // namespace drask
