#include "content/panels/CurrencyPlates.h"

#include "content/panels/HudPlate.h"
#include "game/market/MarketPanel.h"
#include "game/market/TimedRewards.h"
#include "game/views/Views.h"

namespace drask {

using namespace engine;

Label& BuildCurrencyPlate(Object& parent, std::string_view name, const Placement& placement,
                          Currency currency) {
  const bool isGems = currency == Currency::Gem;
  Object& plate = kit::Group(parent, name, placement);
  plate.Add<Image>(kPlate).Untouchable();
  kit::Icon(plate, "Icon", place::At(place::Left, {8, 0}, {30, 30}), PictureOf(currency),
            ColourOf({isGems ? RewardKind::Gem : RewardKind::Mithril}));
  Label& amount =
      kit::Text(plate, "Amount", place::Fill(44, 4, 12, 4), "0", text_size::Normal, Align::Right).Outlined();
  AddMarketButton(plate, isGems ? "BuyDiaPageBtn" : "BuyMithrilPageBtn", currency);
  return amount;
}

void BuildEnergyPlate(Object& parent, const Placement& placement) {
  Object& plate = DarkPlate(parent, "Energy", placement);
  kit::Icon(plate, "Icon", place::At(place::Left, {6, 0}, {34, 34}), PictureOf(Currency::RaidEnergy),
            kit::palette::Gold);
  auto& energy = plate.Add<TimedRewardsInterface2>();
  energy.energyStatus = &kit::Text(plate, "Amount", place::Box(42, 2, 94, 25), "").Outlined();
  energy.timerText = &kit::Text(plate, "Time", place::Box(42, 26, 94, 20), "", text_size::Small,
                                Align::Middle, kit::palette::Muted);
  AddMarketButton(plate, "BuyEnergyPageBtn", Currency::RaidEnergy);
}

void AddMarketButton(Object& plate, const char* name, Currency currency) {
  Object& button = kit::Group(plate, name, place::Fill());
  button.SetSiblingIndex(0);  // behind the plate's text
  button.Add<Image>(kit::StyleOf(kit::ButtonColour::Navigate));
  button.Add<Button>().Bind([currency] { PanelOf<MarketPanel>()->OpenFor(currency); });
  Label& plusSign = kit::Text(plate, "More", place::At(place::Left, {21, -10}, {22, 22}), "+",
                              text_size::Large, Align::Middle, kit::palette::Good)
                        .Outlined(2);
  for (Object* element : {&button, plusSign.object})
    AddVisibilityRule(
        {.object = *element, .views = in_view::CastleAndTown, .neededFeature = Feature::Market});
}

}  // namespace drask
