// The panel that offers a building, the panels of owned buildings, and the offer to skip days.
#include "game/town/TownPanels.h"

#include "content/panels/Captions.h"
#include "content/panels/Panels.h"
#include "content/panels/Tooltips.h"
#include "engine/ui/Layout.h"
#include "game/core/OwnedBuildings.h"
#include "game/modes/DaySkipOffer.h"
#include "game/text/Lang.h"
#include "game/text/TextRef.h"
#include "game/town/BuildingOptions.h"
#include "game/town/BuildingPanel.h"
#include "game/town/Vault.h"
#include "game/ui/PriceIndicator.h"
#include "game/views/Views.h"

namespace drask {

using namespace engine;

namespace {

constexpr TextRef kSkipRisk{"SkipRisk"};

BuildingPanel::OptionRow BuildOptionRow(Object& body, const BuildingOption& option, float y) {
  Object& row = kit::SunkenBox(body, place::Box(24, y, 632, 66));
  kit::Icon(row, "Icon", place::At(place::Left, {14, 0}, {42, 42}), option.picture, kit::palette::Gold);
  const char* priceIcon = option.IsStoreProduct() ? "shopping-bag"
                          : option.CostsGems()    ? "cut-diamond"
                                                  : "crystal-shine";
  BuildingPanel::OptionRow parts{.option = &option};
  parts.description =
      &kit::Text(row, "Text", place::Fill(70, /*bottom=*/8, 176, 26), "", text_size::Normal, Align::Left);
  parts.level = &kit::Text(row, "Level", place::Fill(70, /*bottom=*/38, 176, 6), "", text_size::Small,
                           Align::Left, kit::palette::Muted);
  const Placement buttonPlacement = place::At(place::Right, {-12, 0}, {150, 48});
  parts.buy = &kit::IconTextButton(row, "Buy", buttonPlacement, priceIcon, "0");
  GreyUnlessPayable(*parts.buy, [&option] { return option.CurrentPrice(); }).isAllowed = [&option] {
    return !option.IsStoreProduct() || option.StoreAvailability().IsAvailableNow();
  };
  Object& lockedState = kit::Group(row, "Locked", buttonPlacement);
  kit::Icon(lockedState, "Icon", place::At(place::Left, {34, 0}, {26, 26}), "padlock", kit::palette::Muted);
  parts.requiredLevel = &kit::Text(lockedState, "Level", place::Fill(66, 4, 4, 4), "", text_size::Normal,
                                   Align::Left, kit::palette::Muted);
  return parts;
}

// For the mine: its income, and the advice to build a vault. For the mine and the vault: a help button.
void AddMineAndVaultWidgets(Object& root, Object& body, BuildingPanel& panel) {
  // Above the building's level, whose text can be too long for a button beside it.
  const Placement helpPlacement = place::Box(24, 8, 44, 44);
  if (panel.building == building::Vault)
    BuildHelpButton(body, helpPlacement, {480, 170},
                    [](const Lang& lang) { return lang.VaultTip1() + "\n\n" + lang.VaultTip2(); });
  if (panel.building != building::Mine) return;
  BuildHelpButton(body, helpPlacement, {480, 140},
                  [](const Lang& lang) { return lang.MineToolTip1() + "\n" + lang.MineToolTip2(); });
  Object& income = kit::SunkenBox(body, place::Box(24, 152, 632, 48));
  Translated(kit::Text(income, "Caption", place::Fill(18, 4, 200, 4), "", text_size::Normal, Align::Left),
             &Lang::MithrilOutput);
  kit::Icon(income, "Icon", place::At(place::Right, {-130, 0}, {28, 28}), "crystal-shine", Colour(0x8fd4f5));
  panel.income = &kit::Text(income, "Amount", place::Fill(500, 4, 18, 4), "", text_size::Normal, Align::Right)
                      .Outlined();

  panel.vaultAdvice = &kit::Group(root, "Advice", place::At(place::Left, {90, 150}, {360, 96}));
  panel.vaultAdvice
      ->Add<Image>(BoxStyle{kit::palette::Cream, Colour(0xe8d8b8), /*corner=*/18, /*border=*/2,
                            kit::palette::Ink, /*shadow=*/5})
      .Untouchable();
  Translated(kit::Text(*panel.vaultAdvice, "Text", place::Fill(14, 8, 14, 8), "", text_size::Normal,
                       Align::Middle, kit::palette::Ink)
                 .ExpectSeveralLines(),
             &Lang::MineBubble);
}

void BuildOwnedBuildingPanel(Object& canvas, TownPanels& ui, int building) {
  const float rowsTop = building == drask::building::Mine ? 210 : 152;  // the mine has its income above
  constexpr float kRowHeight = 74;
  const auto options = OptionsOf(building);
  if (options.empty()) return;
  const float height = rowsTop + kRowHeight * static_cast<float>(options.size()) + 20;
  const kit::PanelParts parts = kit::Panel(canvas, fmt::format("OwnedBuilding{}", building), {680, height},
                                           " ");  // placeholder for the title
  auto& panel = parts.root->Add<BuildingPanel>();
  ui.BuildingPanels[building] = panel;
  panel.building = building;
  if (building == drask::building::Vault)
    Vault::Instance();  // created now, because it begins to fill at once
  panel.title = parts.title;
  panel.closeBtn = parts.close;
  // At the right edge, so that the building stays visible and shows each upgrade.
  Widget::Of(*parts.body).SetPlacement(place::At(place::Right, {-44, 0}, {680, height}));
  DimWorldBehind(parts, /*fractionOfUsualShade=*/0.25f);

  Object& frame = kit::SunkenBox(*parts.body, place::Box(24, 60, 78, 78));
  kit::Icon(frame, "Picture", place::Fill(12, 12, 12, 12), TownPanels::PictureOf(building),
            kit::palette::Gold);
  panel.level =
      &kit::Text(*parts.body, "Level", place::Box(120, 76, 536, 46), "", text_size::Title, Align::Left)
           .Outlined();
  Object& nextLevel = kit::Group(*parts.body, "Next", place::Box(300, 74, 356, 52));
  Translated(kit::Text(nextLevel, "Caption", place::Fill(0, 0, 176, 0), "", text_size::Normal, Align::Right),
             &Lang::Upgrade);
  panel.upgrade = &kit::IconTextButton(nextLevel, "Upgrade", place::At(place::Right, {0, 0}, {162, 52}),
                                       "crystal-shine", "0", kit::ButtonColour::Go);
  GreyUnlessPayable(*panel.upgrade, [&panel] { return panel.UpgradePrice(); });
  for (const BuildingOption& option : options)
    panel.rows.push_back(
        BuildOptionRow(*parts.body, option, rowsTop + kRowHeight * static_cast<float>(panel.rows.size())));
  AddMineAndVaultWidgets(*parts.root, *parts.body, panel);
}

}  // namespace

void BuildTownPanels(Object& canvas) {
  TownPanels& ui = TownPanels::Instance();
  const kit::PanelParts parts = kit::Panel(canvas, "Purchase", {640, 440}, " ");  // placeholder for the title
  Object& body = *parts.body;
  ui.PurchaseBuildingPanel = parts.root;
  ui.BuildingTitle = parts.title;
  Object& frame = kit::SunkenBox(body, place::Box(28, 58, 150, 150));
  ui.BuildingPicture =
      kit::Icon(frame, "Picture", place::Fill(22, 22, 22, 22), "village", kit::palette::Gold);
  ui.BuildingTooltip =
      kit::Text(body, "Text", place::Box(200, 58, 412, 190), "", text_size::Normal, Align::Left)
          .ExpectSeveralLines();

  Object& price = kit::Group(body, "Price", place::Box(28, 258, 584, 44));
  ui.BuildingPriceIcon =
      kit::Icon(price, "Icon", place::At(place::Left, {0, 0}, {34, 34}), "crystal-shine", Colour(0x8fd4f5))
          .object;
  ui.BuildingPrice =
      kit::Text(price, "Amount", place::Fill(44, 2, 0, 2), "", text_size::Large, Align::Left).Outlined();

  Object& requirement = kit::Group(body, "Missing", place::Box(28, 304, 584, 34));
  kit::Icon(requirement, "Icon", place::At(place::Left, {0, 0}, {28, 28}), "padlock", kit::palette::Bad);
  ui.BuildingRequirementText = kit::Text(requirement, "Text", place::Fill(44, 0, 0, 0), "", text_size::Normal,
                                         Align::Left, kit::palette::Bad);
  ui.BuildingRequirement = requirement;

  // If only one button is visible, it stands in the middle.
  Object& answers = kit::Group(body, "Answers", place::At(place::Bottom, {0, 24}, {464, 64}));
  answers.Add<Layout>(Layout::Plan{.gap = 24});
  const Placement buttonPlacement = place::At(place::Middle, {0, 0}, {220, 64});
  ui.BuildingCancelBtn = Translated(
      kit::TextButton(answers, "Cancel", buttonPlacement, "", kit::ButtonColour::Stop, 24), &Lang::Cancel);
  ui.BuyBuildingBtn = Translated(
      kit::TextButton(answers, "Buy", buttonPlacement, "", kit::ButtonColour::Go, 24), &Lang::Build);
  GreyUnlessPayable(*ui.BuyBuildingBtn, *ui.BuildingPrice, [&ui] { return ui.offeredPrice; });
  parts.close->object->SetActive(false);
  SetEscapeButton(parts, *ui.BuildingCancelBtn);
  for (int building = 0; building < kTownBuildings; ++building) BuildOwnedBuildingPanel(canvas, ui, building);
}

void BuildDaySkipPanel(Object& canvas) {
  DaySkipOffer& offer = DaySkipOffer::Instance();
  const kit::PanelParts parts = kit::Panel(canvas, "SkipDays", {560, 450}, " ");  // placeholder for the title
  offer.WaveSkipPanel = parts.root;
  offer.SkipDayTitleText = parts.title;
  offer.SkipCancelBtn = parts.close;
  SetEscapeButton(parts, *parts.close);
  AddVisibilityRule({parts.root, in_view::OnDemand});  // hidden when the view changes

  Ref<Button>* const buttons[] = {&offer.Skip1Btn, &offer.Skip2Btn, &offer.Skip3Btn};
  Ref<Label>* const days[] = {&offer.Day1, &offer.Day2, &offer.Day3};
  float y = 64;
  for (size_t i = 0; i < std::size(DaySkipOffer::kOffers); ++i) {
    const Price price{Currency::Gem, DaySkipOffer::kOffers[i].gems};
    Object& row = kit::SunkenBox(*parts.body, place::Box(28, y, 504, 92));
    *days[i] =
        kit::Text(row, "Days", place::Box(24, 10, 240, 72), "", text_size::Large, Align::Left).Outlined();
    Button& buy = kit::IconTextButton(row, "Buy", place::At(place::Right, {-16, 0}, {190, 62}), "cut-diamond",
                                      std::to_string(price.amount));
    GreyUnlessPayable(buy, [price] { return price; });
    *buttons[i] = buy;
    y += 104;
  }
  Translated(kit::Text(*parts.body, "Risk", place::Box(28, y, 504, 56), "", text_size::Normal, Align::Middle,
                       kit::palette::Muted)
                 .ExpectSeveralLines(),
             kSkipRisk);
}

}  // namespace drask
