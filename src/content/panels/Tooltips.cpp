#include "content/panels/Tooltips.h"

#include "content/panels/Captions.h"
#include "game/ui/TooltipController.h"

namespace drask {

using namespace engine;

Object& BuildTooltipPanel(Object& control, const Placement& placement) {
  Object& box = kit::Group(control, "Tooltip", placement);
  box.Add<Canvas>().liesOnTop = true;
  box.Add<Image>(BoxStyle{Colour(0x2c2542, 0.97f), Colour(0x1d1830, 0.97f), /*corner=*/12, /*border=*/2,
                          kit::palette::Frame, /*shadow=*/6})
      .Untouchable();
  box.SetActive(false);
  control.Add<TooltipController>().Tooltip = box;
  return box;
}

Object& BuildTooltip(Object& control, const Placement& placement, TranslatedText::Text text) {
  Object& box = BuildTooltipPanel(control, placement);
  Translated(kit::Text(box, "Text", place::Fill(16, 10, 16, 10), "", text_size::Small, Align::Left)
                 .ExpectSeveralLines(),
             std::move(text));
  return box;
}

void BuildTooltipBelow(Object& control, TranslatedText::Text text, glm::vec2 size) {
  BuildTooltip(control, {place::BottomRight, place::BottomRight, /*pivot=*/place::TopRight, {0, -8}, size},
               std::move(text));
}

Button& BuildHelpButton(Object& parent, const Placement& placement, glm::vec2 textSize,
                        TranslatedText::Text text) {
  Button& button =
      kit::TextButton(parent, "Help", placement, "?", kit::ButtonColour::Plain, text_size::Large);
  BuildTooltip(*button.object,
               {place::BottomLeft, place::BottomLeft, /*pivot=*/place::TopLeft, {0, -8}, textSize},
               std::move(text));
  return button;
}

}  // namespace drask
