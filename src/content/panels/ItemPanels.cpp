// The panels of a hero's equipment, of the smith and of the guardian stones.
#include "content/panels/Captions.h"
#include "content/panels/CardKit.h"
#include "content/panels/Panels.h"
#include "engine/ui/PopIn.h"
#include "game/core/Inventory.h"
#include "game/core/OwnedBuildings.h"
#include "game/items/BagPanel.h"
#include "game/items/ItemTables.h"
#include "game/items/ItemTexts.h"
#include "game/items/Smith.h"
#include "game/items/SmithPanel.h"
#include "game/items/StonePanel.h"
#include "game/text/Lang.h"
#include "game/text/TextRef.h"
#include "game/ui/BalanceText.h"
#include "game/ui/EdgeButtons.h"
#include "game/ui/PriceIndicator.h"

namespace drask {

using namespace engine;

namespace {

using kit::kTitleHeight;

constexpr TextRef kExtras{"ExtraOptions"}, kEquip{"Equip"}, kTakeOff{"TakeOff"}, kEquipped{"Equipped"};
constexpr const char *kMithrilIcon = "crystal-shine", *kGemIcon = "cut-diamond";

// ---- What the panels share

ItemDetails::Plate BuildItemPlate(Object& parent, const Placement& placement) {
  Object& plate = kit::Group(parent, "Plate", placement);
  auto& box = plate.Add<Image>(BoxStyle{kCardTop, kCardBottom, 8, 1.5f, kDefaultBorderColour});
  return {&box, &kit::Text(plate, "Text", place::Fill(6, 1, 6, 1), "", text_size::Small)};
}

ItemDetails::Option BuildItemOption(Object& parent, const Placement& placement) {
  Object& row = kit::SunkenBox(parent, placement);
  ItemDetails::Option option{.row = &row};
  option.picture =
      &kit::Icon(row, "Icon", place::At(place::Left, {8, 0}, {26, 26}), kMithrilIcon, kit::palette::Gold);
  constexpr float kNameSize = 15;  // two lines fit into the row
  option.name =
      &kit::Text(row, "Name", place::Fill(42, 1, 112, 1), "", kNameSize, Align::Left).ExpectSeveralLines();
  // {anchorMin, anchorMax, pivot, position, size}: on the right, almost as high as the row.
  option.value = &kit::Text(row, "Value", {{1, 0}, {1, 1}, {1, 0.5f}, {-10, 0}, {100, -4}}, "",
                            text_size::Normal, Align::Right, kit::palette::Good);
  return option;
}

constexpr float kDetailsHeight = 338;

// As wide as the parent, and kDetailsHeight high.
ItemDetails& BuildItemDetails(Object& parent) {
  Object& root = kit::Group(parent, "Sheet", {{0, 1}, {1, 1}, {0.5f, 1}, {0, 0}, {0, kDetailsHeight}});
  auto& details = root.Add<ItemDetails>();
  details.card = &BuildItemCard(kit::Group(root, "Card", place::Box(14, 14, 104, 116)));
  const auto besideCard = [](float y, float height) {
    return Placement{{0, 1}, {1, 1}, {0, 1}, {132, -y}, {-146, height}};
  };
  details.name = &kit::Text(root, "Name", besideCard(6, 44), "", 24, Align::Left).Outlined();
  details.rareness = BuildItemPlate(root, place::Box(132, 56, 116, 26));
  details.heroClass = BuildItemPlate(root, place::Box(254, 56, 104, 26));
  details.level = &kit::Text(root, "Level", place::Box(132, 85, 96, 24), "", text_size::Normal, Align::Left,
                             kit::palette::Gold);
  Object& wearer = kit::Group(root, "Wearer", besideCard(109, 24));
  kit::Icon(wearer, "Icon", place::At(place::Left, {0, 0}, {20, 20}), "swordman", kit::palette::Sky);
  details.wearer = &kit::Text(wearer, "Name", place::Fill(26, 0, 0, 0), "", text_size::Small, Align::Left,
                              kit::palette::Sky);
  details.description = &kit::Text(root, "Description", {{0, 1}, {1, 1}, {0.5f, 1}, {0, -134}, {-32, 50}}, "",
                                   text_size::Small, Align::Left, kit::palette::Muted)
                             .ExpectSeveralLines();
  // The item's main option, then its random extra options under a heading of their own: an extra option can
  // raise the same stat as the main one.
  const auto optionPlacement = [](float y, float height) {
    return Placement{{0, 1}, {1, 1}, {0.5f, 1}, {0, -y}, {-28, height}};
  };
  constexpr std::array kRows{186.0f, 250.0f, 294.0f};
  for (size_t i = 0; i < kRows.size(); ++i)
    details.options[i] = BuildItemOption(root, optionPlacement(kRows[i], 40));
  for (const size_t extra : {1, 2}) details.options[extra].value->SetColour(kit::palette::Sky);
  details.extraOptionsHeading = &Translated(kit::Text(root, "Extras", optionPlacement(228, 20), "",
                                                      text_size::Small, Align::Left, kit::palette::Sky),
                                            kExtras);
  return details;
}

// A tab for all items, then one for each rareness; the last one is for relics.
std::vector<CardList::Tab> RarenessTabs() {
  std::vector<CardList::Tab> tabs{{.caption = [] { return Lang::Get().All(); }}};
  for (int rareness = 0; rareness <= kRelicRareness; ++rareness)
    tabs.push_back({.caption = [rareness] { return GetRareness(rareness); }});
  return tabs;
}

// A button that shows a price, with a caption above it.
Button& BuildPriceButton(Object& parent, const char* name, const Placement& placement,
                         const char* currencyIcon, TranslatedText::Text caption,
                         kit::ButtonColour buttonColour) {
  Button& button = kit::IconTextButton(parent, name, placement, currencyIcon, "0", buttonColour);
  Translated(kit::Text(*button.object, "Caption", {{0, 1}, {1, 1}, {0.5f, 0}, {0, 3}, {0, 22}}, "",
                       text_size::Small, Align::Middle, kit::palette::Muted),
             std::move(caption));
  return button;
}

// The player's mithril and gems, beside the title. `gemsX` is the x position of the gems.
void BuildCurrencyPlates(Object& body, float gemsX = 198) {
  for (const Currency currency : {Currency::Mithril, Currency::Gem}) {
    Object& plate = kit::SunkenBox(body, place::Box(currency == Currency::Gem ? gemsX : 24, 14, 166, 36));
    kit::Icon(plate, "Icon", place::At(place::Left, {8, 0}, {24, 24}), PictureOf(currency),
              currency == Currency::Gem ? Colour(0xff8fc4) : Colour(0x8fd4f5));
    kit::Text(plate, "Amount", place::Fill(38, 2, 12, 2), "", text_size::Normal, Align::Right)
        .object->Add<BalanceText>(currency);
  }
}

// ---- The bag

constexpr glm::vec2 kRowSize{302, 104};

// The item's card on the left, its options on the right.
void BuildBagRow(Object& cell) {
  Card& card = BuildCard(cell);
  Widget::Of(*card.picture->object).SetPlacement(place::Box(15, 10, 60, 50));
  Widget::Of(*card.text->object).SetPlacement(place::Box(8, 80, 74, 20));
  Widget::Of(*card.stars->object).SetPlacement(place::Box(8, 62, 74, 18));
  auto& row = cell.Add<BagRow>();
  row.name =
      &kit::Text(cell, "Name", place::Box(92, 6, 202, 24), "", text_size::Small, Align::Left).Outlined();
  row.wearer = &kit::Text(cell, "Wearer", place::Box(92, 78, 202, 22), "", text_size::Small, Align::Left,
                          kit::palette::Sky);
  float x = 92;
  for (ItemOptionIcon& option : row.options) {
    option.picture = &kit::Icon(cell, "Option", place::Box(x, 34, 22, 22), kMithrilIcon, kit::palette::Gold);
    option.value =
        &kit::Text(cell, "Value", place::Box(x - 4, 56, 68, 20), "", text_size::Small, Align::Left);
    if (&option != &row.options.front()) option.value->SetColour(kit::palette::Sky);  // an extra option
    x += 68;
  }
}

BagPanel::StatChange BuildStatChange(Object& parent, const Placement& placement) {
  Object& row = kit::Group(parent, "Number", placement);
  BagPanel::StatChange statChange;
  statChange.name = &kit::Text(row, "Name", place::Fill(0, 0, 196, 0), "", text_size::Small, Align::Left,
                               kit::palette::Muted);
  const auto column = [](float right, float width) {
    return Placement{{1, 0}, {1, 1}, {1, 0.5f}, {-right, 0}, {width, 0}};
  };
  statChange.currentValue = &kit::Text(row, "Now", column(112, 84), "", text_size::Small, Align::Right);
  statChange.arrow =
      &kit::Text(row, "Way", place::At(place::Right, {-84, 0}, {26, 26}), "\u2192", text_size::Small);
  statChange.newValue = &kit::Text(row, "Then", column(0, 80), "", text_size::Small, Align::Left);
  return statChange;
}

void BuildBag(Object& canvas) {
  const kit::PanelParts parts = kit::Panel(canvas, "Bag", {1220, 676}, " ");  // placeholder for the title
  Object& body = *parts.body;
  auto& bag = parts.root->Add<BagPanel>();
  bag.closeBtn = parts.close;
  Translated(*parts.title, &Lang::Inventory);

  Object& heroColumn = kit::RaisedBox(body, place::Box(20, kTitleHeight, 124, 592));
  bag.heroCard = &BuildCard(kit::Group(heroColumn, "Hero", place::Box(17, 14, 90, 102)));
  bag.heroName =
      &kit::Text(heroColumn, "Name", place::Box(6, 120, 112, 40), "", text_size::Small).ExpectSeveralLines();
  const std::array<TranslatedText::Text, 3> captions{&Lang::Weapon, &Lang::Accessory, &Lang::GuardianStone};
  for (int slot = 0; slot < 3; ++slot) {
    const float y = 172 + 138 * static_cast<float>(slot);
    bag.wornCards[slot] =
        &BuildItemCard(kit::Group(heroColumn, fmt::format("Worn{}", slot), place::Box(20, y, 84, 96)));
    Translated(kit::Text(heroColumn, "Caption", place::Box(4, y + 98, 116, 34), "", text_size::Small,
                         Align::Middle, kit::palette::Muted),
               captions[slot]);
    bag.slotButtons[slot] =
        &kit::TextButton(body, fmt::format("Kind{}", slot),
                         place::Box(156 + 210 * static_cast<float>(slot), kTitleHeight, 204, 42), "",
                         kit::ButtonColour::Quiet);
    bag.slotButtons[slot]->isTab = true;
    Translated(*bag.slotButtons[slot], captions[slot]);
  }
  bag.list = &BuildCardList(body, "Items", place::Box(156, kTitleHeight + 48, 632, 544), RarenessTabs(),
                            {.columns = 2, .card = kRowSize});
  bag.list->makeCard = BuildBagRow;

  Object& rightColumn = kit::RaisedBox(body, place::Box(800, kTitleHeight, 400, 592));
  bag.details = &BuildItemDetails(rightColumn);
  float y = kDetailsHeight + 4;
  for (BagPanel::StatChange& statChange : bag.statChanges) {
    statChange = BuildStatChange(rightColumn, {{0, 1}, {1, 1}, {0.5f, 1}, {0, -y}, {-36, 26}});
    y += 27;
  }
  const Placement buttonPlacement = place::At(place::Bottom, {0, 14}, {260, 60});
  bag.wear = &Translated(kit::TextButton(rightColumn, "Wear", buttonPlacement, "", kit::ButtonColour::Go, 24),
                         kEquip);
  bag.takeOff = &Translated(
      kit::TextButton(rightColumn, "TakeOff", buttonPlacement, "", kit::ButtonColour::Stop, 24), kTakeOff);
}

// ---- The smith

void BuildFusion(Object& rightColumn, SmithPanel& smith) {
  SmithPanel::Fusion& fusion = smith.fusion;
  fusion.page = &kit::Group(rightColumn, "Fusion", place::Fill());
  Object& page = *fusion.page;
  fusion.info = &kit::Text(page, "Info", place::Box(20, 16, 360, 170), "", text_size::Small, Align::Left,
                           kit::palette::Muted)
                     .ExpectSeveralLines();
  Object& cards = kit::Group(page, "Places", place::Fill(0, 0, 0, /*top=*/200));
  fusion.itemCard = &BuildItemCard(kit::Group(cards, "From", place::Box(40, 60, 104, 116)));
  kit::Text(cards, "Arrow", place::Box(160, 88, 80, 60), "\u2192", 52, Align::Middle, kit::palette::Gold);
  fusion.resultCard = &BuildItemCard(kit::Group(cards, "To", place::Box(256, 60, 104, 116)));
  fusion.chooseHint =
      &kit::Text(cards, "Hint", place::Box(40, 196, 320, 60), "", text_size::Normal).ExpectSeveralLines();
  fusion.preview = &kit::Group(page, "Offer", place::Fill(0, 0, 0, /*top=*/200));
  Object& preview = *fusion.preview;
  fusion.name = &kit::Text(preview, "Name", place::Box(20, 14, 360, 34), "", 24).Outlined();
  fusion.resultRareness =
      &kit::Text(preview, "Rareness", place::Box(236, 180, 144, 26), "", text_size::Normal);
  fusion.bar = &kit::Bar(preview, "Bar", place::Box(40, 214, 320, 30), kit::palette::Good);
  fusion.equalCount =
      &kit::Text(preview, "Amount", place::Box(40, 214, 320, 30), "", text_size::Normal).Outlined();
  fusion.fuse = &BuildPriceButton(preview, "Fuse", place::Box(100, 286, 200, 60), kGemIcon, &Lang::Transmute,
                                  kit::ButtonColour::Go);
  GreyUnlessPayable(*fusion.fuse, [&smith] { return smith.FusionPrice(); }).isAllowed = [&smith] {
    return smith.HasEnoughEqualItems();
  };
}

void BuildSmithResult(Object& root, SmithPanel::Result& result) {
  result.page = &kit::Group(root, "Result", place::Fill());
  result.page->Add<Image>(BoxStyle{Colour(0x0b0814, 0.72f), Colour(0x0b0814, 0.72f)});
  result.animation = &kit::Group(*result.page, "Melting", place::Fill());
  for (Card*& meltingCard : result.meltingCards)
    meltingCard =
        &BuildItemCard(kit::Group(*result.animation, "Melted", place::At(place::Middle, {0, 0}, {104, 116})));
  Object& popup = kit::RaisedBox(*result.page, place::At(place::Middle, {0, 0}, {460, 500}));
  result.detailsPopup = &popup;
  popup.Add<PopIn>();
  Translated(kit::Text(popup, "Title", place::Box(20, 14, 420, 40), "", text_size::Large, Align::Middle,
                       kit::palette::Gold)
                 .Outlined(),
             &Lang::TransmutedComment);
  result.details = &BuildItemDetails(kit::Group(popup, "Item", place::Fill(20, /*bottom=*/90, 20, 64)));
  result.close = &Translated(kit::TextButton(popup, "Accept", place::At(place::Bottom, {0, 18}, {220, 58}),
                                             "", kit::ButtonColour::Go, 24),
                             &Lang::OK);
  result.page->SetActive(false);
}

void BuildSmith(Object& canvas) {
  const kit::PanelParts parts = kit::Panel(canvas, "Smith", {1220, 676}, " ");  // placeholder for the title
  Object& body = *parts.body;
  auto& smith = parts.root->Add<SmithPanel>();
  smith.closeBtn = parts.close;
  smith.title = parts.title;
  BuildCurrencyPlates(body);

  const std::array<TranslatedText::Text, SmithPanel::kFilterCount> captions{
      &Lang::All, &Lang::Tanker, &Lang::Archer, &Lang::Mage, kEquipped};
  for (int filter = 0; filter < SmithPanel::kFilterCount; ++filter) {
    const float width = filter == SmithPanel::kWorn ? 150.0f : 106.0f;
    smith.filterButtons[filter] = &Translated(
        kit::TextButton(body, fmt::format("Kind{}", filter),
                        place::Box(20 + 110 * static_cast<float>(filter), kTitleHeight, width, 42), "",
                        kit::ButtonColour::Quiet),
        captions[filter]);
    smith.filterButtons[filter]->isTab = true;
  }
  smith.modeButton = &kit::TextButton(body, "Mode", place::Box(632, kTitleHeight - 2, 156, 46), "");
  smith.list = &BuildCardList(body, "Items", place::Box(20, kTitleHeight + 48, 768, 544), RarenessTabs(),
                              {.columns = 8, .card = {87, 100}, .gap = {6, 6}});

  smith.list->makeCard = [](Object& cell) { BuildItemCard(cell); };

  Object& rightColumn = kit::RaisedBox(body, place::Box(800, kTitleHeight, 400, 592));
  smith.page = &kit::Group(rightColumn, "Item", place::Fill());
  smith.details = &BuildItemDetails(*smith.page);
  smith.upgrade = &BuildPriceButton(*smith.page, "Upgrade", place::Box(20, 408, 174, 60), kMithrilIcon,
                                    &Lang::Upgrade, kit::ButtonColour::Go);
  GreyUnlessPayable(*smith.upgrade, [&smith] { return smith.UpgradePrice(); });
  smith.sell = &BuildPriceButton(*smith.page, "Sell", place::Box(206, 408, 174, 60), kMithrilIcon,
                                 &Lang::Sell, kit::ButtonColour::Buy);
  Button& upgradeTen = BuildPriceButton(*smith.page, "UpgradeTen", place::Box(20, 510, 174, 60), kMithrilIcon,
                                        &Lang::Upgrade, kit::ButtonColour::Go);
  kit::Text(*upgradeTen.object, "Times", place::At(place::TopRight, {8, 10}, {52, 26}), "x10",
            text_size::Normal, Align::Middle, kit::palette::Gold)
      .Outlined(2);
  Smith::Instance().ItemLevelupBtn10 = MakeTenLevelButton(upgradeTen);
  smith.buySmithBuildingButton =
      &kit::IconTextButton(rightColumn, "NeedsSmith", place::At(place::Bottom, {0, 24}, {300, 60}), "anvil",
                           "", kit::ButtonColour::Plain);
  Translated(*smith.buySmithBuildingButton,
             [](const Lang& lang) { return lang.BuildingName(building::Smith); });

  BuildFusion(rightColumn, smith);
  Button& readyToFuseFilter = kit::TextButton(body, "OnlyComplete", place::Box(20, kTitleHeight, 250, 42), "",
                                              kit::ButtonColour::Quiet);
  smith.fusion.readyToFuseFilter = &readyToFuseFilter;
  kit::LabelOf(readyToFuseFilter)->SetText(fmt::format("{0} / {0}", Smith::kItemsToFuse));
  smith.fusion.readyToFuseMark =
      &kit::Icon(*readyToFuseFilter.object, "Mark", place::At(place::Left, {12, 0}, {26, 26}), "check-mark",
                 kit::palette::Good);
  BuildSmithResult(*parts.root, smith.result);
}

// ---- The guardian stones

void BuildStones(Object& canvas) {
  const kit::PanelParts parts = kit::Panel(canvas, "Stones", {1060, 676}, " ");  // placeholder for the title
  Object& body = *parts.body;
  auto& stones = parts.root->Add<StonePanel>();
  stones.closeBtn = parts.close;
  BuildCurrencyPlates(body, 776);
  Translated(*parts.title, &Lang::GuardianStone);

  constexpr glm::vec2 kCellSpacing{94, 93}, kCellSize{88, 88};
  Object& grid = kit::SunkenBox(body, place::Box(20, kTitleHeight, 676, 592));
  for (int grade = 0; grade < kStoneGrades; ++grade)
    kit::Text(grid, "Grade", place::Box(10 + kCellSpacing.x * static_cast<float>(grade), 4, kCellSize.x, 26),
              GetStoneGrade(grade), text_size::Normal, Align::Middle, StoneRareColor(grade))
        .Outlined();
  for (int kind = 0; kind < kStoneKinds; ++kind)
    for (int grade = 0; grade < kStoneGrades; ++grade) {
      const glm::vec2 position = glm::vec2(10, 32) + kCellSpacing * glm::vec2(grade, kind);
      Object& slot = kit::Group(grid, fmt::format("Stone{}-{}", kind, grade),
                                place::Box(position.x, position.y, kCellSize.x, kCellSize.y));
      StonePanel::Cell& cell = stones.cells[kind][grade];
      cell.card = &BuildCard(slot);
      Widget::Of(*cell.card->picture->object).SetPlacement(place::Fill(14, /*bottom=*/24, 14, 4));
      cell.bar = &kit::Bar(slot, "Bar", {{0, 0}, {1, 0}, {0.5f, 0}, {0, 4}, {-12, 6}}, kit::palette::Good);
      Widget::Of(*cell.card->text->object).SetPlacement({{0, 0}, {1, 0}, {0.5f, 0}, {0, 9}, {-6, 20}});
    }
  // Highlights the new stone for a second after a fusion.
  stones.effect = &kit::Group(grid, "Effect", place::Box(0, 0, kCellSize.x, kCellSize.y));
  stones.effect->Add<Image>(BoxStyle{Colour(0xfff0a0, 0.35f), Colour(0xfff0a0, 0.35f), 10, 4, kChosenColour})
      .Untouchable();

  Object& rightColumn = kit::RaisedBox(body, place::Box(708, kTitleHeight, 332, 592));
  stones.stone = &BuildCard(kit::Group(rightColumn, "Stone", place::Box(101, 18, 130, 144)));
  stones.value = &kit::Text(rightColumn, "Value", place::Box(16, 168, 300, 44), "", text_size::Title,
                            Align::Middle, kit::palette::Good)
                      .Outlined();
  stones.option = &kit::Text(rightColumn, "Option", place::Box(16, 212, 300, 30), "", text_size::Normal);
  const auto addRow = [&](float y, TranslatedText::Text caption) {
    Object& row = kit::SunkenBox(rightColumn, place::Box(16, y, 300, 38));
    Translated(kit::Text(row, "Caption", place::Fill(12, 2, 100, 2), "", text_size::Small, Align::Left,
                         kit::palette::Muted),
               std::move(caption));
    return &kit::Text(row, "Amount", place::Fill(170, 2, 12, 2), "", text_size::Normal, Align::Right);
  };
  stones.totalCount = addRow(254, &Lang::StoneTotalAmount);
  stones.unwornCount = addRow(296, &Lang::UpgradeAmount);
  stones.heroesTitle = &kit::Text(rightColumn, "Heroes", place::Box(20, 340, 292, 24), "", text_size::Small,
                                  Align::Left, kit::palette::Muted);
  Translated(*stones.heroesTitle, &Lang::UsingHero);
  stones.heroes = &kit::Text(rightColumn, "HeroNames", place::Box(20, 364, 292, 64), "", text_size::Small,
                             Align::Left, kit::palette::Sky)
                       .ExpectSeveralLines();
  // Fuses ten equal stones into one of the next grade.
  stones.upgrade = &BuildPriceButton(rightColumn, "Upgrade", place::Box(20, 510, 140, 60), kGemIcon,
                                     &Lang::Fusion, kit::ButtonColour::Go);
  GreyUnlessPayable(*stones.upgrade, [&stones] { return stones.FusionPrice(); }).isAllowed = [&stones] {
    return stones.CanFuse();
  };
  stones.sell = &BuildPriceButton(rightColumn, "Sell", place::Box(172, 510, 140, 60), kMithrilIcon,
                                  &Lang::Sell, kit::ButtonColour::Buy);
}

}  // namespace

void BuildItemPanels(Object& canvas) {
  BuildBag(canvas);
  BuildSmith(canvas);
  BuildStones(canvas);
  // This button opens SmithPanel, which lists all items. BagPanel is also titled "Inventory", but opens from
  // a hero.
  AddEdgeButton({.name = "BagEntry",
                 .picture = "knapsack",
                 .caption = &Lang::Inventory,
                 .neededFeature = Feature::Bag,
                 .open = [] { PanelOf<SmithPanel>()->Open(); }});
  AddEdgeButton({.name = "StonesEntry",
                 .picture = "gems",
                 .caption = &Lang::GuardianStone,
                 .neededFeature = Feature::Bag,
                 .open = [] { PanelOf<StonePanel>()->Open(); },
                 .hasContent = [] { return !Inventory::Instance()->stoneDatas.empty(); }});
}

}  // namespace drask
