#include "content/panels/HudPlate.h"
#include "content/panels/ModePanels.h"

namespace drask {

using namespace engine;

void BuildDayMode(const ModeLayers& layers);
void BuildInfinityMode(const ModeLayers& layers);
void BuildBossHud(const ModeLayers& layers);
void BuildPortalPanel(const ModeLayers& layers);
void BuildWorldMap(const ModeLayers& layers);
void BuildStagePanel(const ModeLayers& layers);
void BuildDungeonMode(const ModeLayers& layers);
void BuildAwayBattle(const ModeLayers& layers);
void BuildTownMode(const ModeLayers& layers);

// The only place in this folder that a new mode has to be added to.
void BuildModes(const ModeLayers& layers) {
  for (const auto build : {BuildDayMode, BuildInfinityMode, BuildBossHud, BuildPortalPanel, BuildWorldMap,
                           BuildStagePanel, BuildDungeonMode, BuildAwayBattle, BuildTownMode})
    build(layers);
}

namespace mode {

Button& StartButton(Object& layer, const char* name, Picture picture, kit::ButtonColour buttonColour) {
  Button& button = kit::TextButton(layer, name, place::At(place::BottomRight, {-kEdge, kEdge}, {264, 92}), "",
                                   buttonColour, 32);
  Widget::Of(*kit::LabelOf(button)->object).SetPlacement(place::Fill(70, 6, 14, 6));
  kit::Icon(*button.object, "Icon", place::At(place::Left, {16, 0}, {50, 50}), picture);
  return Translated(button, &Lang::BattleStart);
}

Object& Title(Object& overlay, const char* name, Picture picture, TranslatedText::Text text) {
  Object& title = DarkPlate(overlay, name, place::At(place::Middle, {0, 120}, {520, 88}));
  kit::Icon(title, "Icon", place::At(place::Left, {24, 0}, {56, 56}), picture, kit::palette::Gold);
  Translated(kit::Text(title, "Title", place::Fill(90, 8, 30, 8), "", 40, Align::Middle, kit::palette::Gold)
                 .Outlined(2),
             std::move(text));
  title.SetActive(false);
  return title;
}

Object& TopPlate(Object& overlay, const char* name, Colour top, Colour bottom) {
  Object& plate = kit::Group(overlay, name, place::At(place::Top, {0, -kEdge}, {220, 52}));
  plate.Add<Image>(BoxStyle{top, bottom, /*corner=*/14, /*border=*/2, kit::palette::Frame, /*shadow=*/5})
      .Untouchable();
  return plate;
}

Label& TopPlateNumber(Object& plate, float leftMargin) {
  return kit::Text(plate, "Number", place::Fill(leftMargin, 4, 12, 4), "", text_size::Title).Outlined(2);
}

Label& ClockLabel(Object& overlay, const char* name) {
  Object& clock = DarkPlate(overlay, name, place::At(place::Top, {0, -kEdge}, {200, 52}));
  kit::Icon(clock, "Icon", place::At(place::Left, {14, 0}, {32, 32}), "stopwatch", kit::palette::Gold);
  clock.SetActive(false);
  return kit::Text(clock, "Time", place::Fill(52, 4, 12, 4), "", text_size::Title).Outlined(2);
}

}  // namespace mode
}  // namespace drask
