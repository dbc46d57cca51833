#include "content/panels/Tooltips.h"

#include "content/panels/Captions.h"
#include "game/ui/ToolTips.h"

namespace drask {

using namespace engine;

Object& BuildTooltipPanel(Object& control, const Placement& where) {
  Object& sheet = kit::Group(control, "Tooltip", where);
  sheet.Add<Canvas>().liesOnTop = true;
  sheet.Add<Image>(BoxStyle{Colour(0x2c2542, 0.97f), Colour(0x1d1830, 0.97f), 12, 2, kit::hue::Frame, 6})
      .Untouchable();
  sheet.SetActive(false);
  control.Add<TooltipController>().Tooltip = sheet;
  return sheet;
}

Object& BuildTooltip(Object& control, const Placement& where, TranslatedText::Text text) {
  Object& sheet = BuildTooltipPanel(control, where);
  Translated(
      kit::Text(sheet, "Text", place::Fill(16, 10, 16, 10), "", text_size::Small, Align::Left).Wrapped(),
      std::move(text));
  return sheet;
}

void BuildTip(Object& control, TranslatedText::Text text, glm::vec2 size) {
  BuildTooltip(control, {place::BottomRight, place::BottomRight, place::TopRight, {0, -8}, size},
               std::move(text));
}

Button& BuildHelp(Object& parent, const Placement& where, glm::vec2 textSize, TranslatedText::Text text) {
  Button& button = kit::TextButton(parent, "Help", where, "?", kit::Tone::Plain, text_size::Large);
  BuildTooltip(*button.object, {place::BottomLeft, place::BottomLeft, place::TopLeft, {0, -8}, textSize},
               std::move(text));
  return button;
}

}  // namespace drask
