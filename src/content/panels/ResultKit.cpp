#include "content/panels/ResultKit.h"

#include "engine/ui/Layout.h"

namespace drask::result {

using namespace engine;

kit::PanelParts Panel(Object& canvas, const char* name) {
  constexpr glm::vec2 kSize{520, 470};
  // Leaves room for the statistics.
  constexpr float kLeftOfMiddle = -290;
  const kit::PanelParts parts = kit::Panel(canvas, name, kSize, " ");  // placeholder for the title
  Widget::Of(*parts.body).SetPosition({kLeftOfMiddle, 0});
  parts.close->object->SetActive(false);
  return parts;
}

Label* BuildLine(Object& list, const Line& line) {
  Object& row = kit::SunkenBox(list, place::At(place::Middle, {0, 0}, {400, 54}));
  kit::Icon(row, "Icon", place::At(place::Left, {16, 0}, {38, 38}), line.picture, line.iconColour);
  if (line.caption) {
    const Placement captionPlacement = place::Fill(66, 6, 140, 6);
    Translated(
        kit::Text(row, "Caption", captionPlacement, "", text_size::Normal, Align::Left, line.captionColour),
        line.caption);
  }
  return &kit::Text(row, "Amount", place::Fill(70, 6, 24, 6), "0", text_size::Large, Align::Right).Outlined();
}

std::pair<Button*, Button*> BuildClaimButtons(Object& body) {
  Object& row = kit::Group(body, "Claims", place::At(place::Bottom, {0, 26}, {440, 68}));
  row.Add<Layout>(Layout::Plan{.kind = Layout::Kind::Row, .gap = 16});
  const auto placement = [](float width) { return place::At(place::Middle, {0, 0}, {width, 68}); };
  Button& claim = kit::TextButton(row, "Take", placement(250), "", kit::ButtonColour::Go, 26);
  return {&Translated(claim, &Lang::Claim),
          &kit::IconTextButton(row, "TakeDouble", placement(150), "clapperboard", "X2")};
}

}  // namespace drask::result
