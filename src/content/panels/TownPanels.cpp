// The sign that offers a building, and the offer of days to skip.
#include "content/panels/Captions.h"
#include "content/panels/Panels.h"
#include "game/battle/waves/WaveManager.h"

namespace drask {

using namespace engine;

void BuildTownPanels(Object& canvas, UIManager& ui) {
  const kit::PanelParts parts = kit::Panel(canvas, "Purchase", {640, 440}, " ");
  Object& body = *parts.body;
  ui.PurchaseBuildingPanel = parts.root;
  ui.BuildingTitle = parts.title;
  Object& frame = kit::Well(body, place::Box(28, 58, 150, 150));
  ui.BuildingPicture = kit::Icon(frame, "Picture", place::Fill(22, 22, 22, 22), "village", kit::hue::Gold);
  ui.BuildingTooltip =
      kit::Text(body, "Text", place::Box(200, 58, 412, 190), "", text_size::Normal, Align::Left).Wrapped();

  Object& price = kit::Group(body, "Price", place::Box(28, 258, 584, 44));
  ui.BuildingPriceIcon = kit::Icon(price, "Icon", place::At(place::Left, {0, 0}, {34, 34}), "crystal-shine",
                                   Colour(0x8fd4f5)).object;
  ui.BuildingPrice = kit::Text(price, "Amount", place::Fill(44, 2, 0, 2), "", text_size::Large, Align::Left).Outlined();

  Object& missing = kit::Group(body, "Missing", place::Box(28, 304, 584, 34));
  kit::Icon(missing, "Icon", place::At(place::Left, {0, 0}, {28, 28}), "padlock", kit::hue::Bad);
  ui.BuildingRequirementText =
      kit::Text(missing, "Text", place::Fill(44, 0, 0, 0), "", text_size::Normal, Align::Left, kit::hue::Bad);
  ui.BuildingRequirement = missing;

  const auto button = [](float x) { return Placement{place::Bottom, place::Bottom, place::Bottom, {x, 24}, {220, 64}}; };
  ui.BuyBuildingBtn = Translated(kit::TextButton(body, "Buy", button(122), "", kit::Tone::Go, 24), &Lang::Build);
  ui.BuildingCancelBtn =
      Translated(kit::TextButton(body, "Cancel", button(-122), "", kit::Tone::Stop, 24), &Lang::Cancel);
  parts.close->object->SetActive(false);
}

void BuildSkipPanel(Object& canvas) {
  WaveManager* wave = WaveManager::Instance();
  const kit::PanelParts parts = kit::Panel(canvas, "SkipDays", {560, 400}, " ");
  wave->WaveSkipPanel = parts.root;
  wave->SkipDayTitleText = parts.title;
  wave->SkipCancelBtn = parts.close;

  struct Offer {
    Ref<Button> WaveManager::*button;
    Ref<Label> WaveManager::*days;
    const char* gems;
  };
  const Offer offers[] = {{&WaveManager::Skip1Btn, &WaveManager::Day1, "25"},
                          {&WaveManager::Skip2Btn, &WaveManager::Day2, "45"},
                          {&WaveManager::Skip3Btn, &WaveManager::Day3, "80"}};
  float y = 64;
  for (const Offer& offer : offers) {
    Object& row = kit::Well(*parts.body, place::Box(28, y, 504, 92));
    wave->*offer.days = kit::Text(row, "Days", place::Box(24, 10, 240, 72), "", text_size::Large, Align::Left).Outlined();
    wave->*offer.button = kit::PriceButton(row, "Buy", place::At(place::Right, {-16, 0}, {190, 62}), "cut-diamond",
                                           offer.gems);
    y += 104;
  }
}

}  // namespace drask
