#include "content/panels/DetailPanels.h"

#include "content/panels/Captions.h"
#include "content/panels/CardKit.h"
#include "engine/ui/Pulse.h"
#include "game/roster/SetHeroDetail.h"
#include "game/roster/SetSoulDetail.h"
#include "game/roster/SetTowerDetail.h"
#include "game/text/Lang.h"
#include "game/text/TextRef.h"
#include "game/troops/SetUnitDetailPanel.h"
#include "game/ui/DespawnUpgradeBtn.h"
#include "game/ui/PriceIndicator.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kMargin = 14, kInnerWidth = kDetailSize.x - 2 * kMargin;
constexpr float kCaptionSize = 14;
constexpr float kButtonWidth = 192;

Button& BuildCloseButton(Object& parent) {
  return kit::TextButton(parent, "CloseSheet", place::At(place::TopRight, {-8, -8}, {40, 40}), "\u00d7",
                         kit::ButtonColour::Quiet, 32);
}

// Every detail panel has these two parts. The button buys a level.
void BuildNameAndUpgradeButton(Object& parent, DetailPanel& parts) {
  parts.Name = &kit::Text(parent, "Name", place::Box(kMargin, 8, 344, 36), "", text_size::Large, Align::Left)
                    .Outlined();
  parts.UpgradeBtn = &kit::IconTextButton(
      parent, "LevelUp", place::At(place::BottomLeft, {kMargin, kMargin}, {kButtonWidth, 56}),
      "crystal-shine", "0");
  parts.UpgradeCost = kit::LabelOf(*parts.UpgradeBtn);
  GreyUnlessPayable(*parts.UpgradeBtn, [&parts] { return parts.CurrentPrice(); }).isAllowed = [&parts] {
    return parts.CurrentPrice().amount > 0;  // 0 when the last level is reached
  };
  Widget::Of(*parts.UpgradeCost->object).SetPlacement(place::Fill(50, /*bottom=*/3, 10, 25));
  Translated(kit::Text(*parts.UpgradeBtn->object, "Caption", place::Fill(50, /*bottom=*/30, 10, 5), "",
                       text_size::Small)
                 .Outlined(),
             &Lang::Upgrade);
}

void BuildArrangeButton(Object& parent, DetailPanel& parts) {
  const Placement placement = place::At(place::BottomRight, {-kMargin, kMargin}, {kButtonWidth, 56});
  parts.ArrangeBtn = &kit::TextButton(parent, "Arrange", placement, "", kit::ButtonColour::Go, 24);
}

// The level, on a golden badge.
void BuildLevel(Object& parent, DetailPanel& parts, float width) {
  Object& badge = kit::Group(parent, "Level", place::Box(kMargin, 48, width, 28));
  badge.Add<Image>(BoxStyle{Colour(0xf7c552), Colour(0xc98427), 8, 2, Colour(0x5a3410)}).Untouchable();
  kit::Text(badge, "Lv", place::Fill(8, 3, width - 32, 3), "Lv", text_size::Small).Outlined();
  parts.Level = &kit::Text(badge, "Text", place::Fill(32, 2, 8, 2), "").Outlined();
}

// Numbers in cells, the value above its caption. The last column is the widest: it has the longest captions.
void BuildNumbers(Object& parent, DetailPanel& parts, float top, std::span<const char* const> pictures) {
  constexpr std::array kLeft{0.0f, 116.0f, 242.0f, kInnerWidth};
  constexpr size_t kColumns = kLeft.size() - 1;
  constexpr float kRowHeight = 50;
  for (size_t i = 0; i < pictures.size(); ++i) {
    const size_t column = i % kColumns;
    const float width = kLeft[column + 1] - kLeft[column], row = static_cast<float>(i / kColumns);
    Object& cell = kit::Group(parent, "Number",
                              place::Box(kMargin + kLeft[column], top + row * kRowHeight, width, kRowHeight));
    kit::Icon(cell, "Icon", place::Box(2, 4, 22, 22), pictures[i], kit::palette::Sky);
    DetailPanel::NumberLabels number;
    number.value =
        &kit::Text(cell, "Value", place::Box(30, 2, width - 34, 26), "", text_size::Normal, Align::Left)
             .Outlined();
    number.caption = &kit::Text(cell, "Caption", place::Box(2, 28, width - 8, 18), "", kCaptionSize,
                                Align::Left, kit::palette::Muted);
    parts.numbers.push_back(number);
  }
}

SetHeroDetail::Plate BuildPlate(Object& parent, const char* name, float x) {
  Object& plate = kit::Group(parent, name, place::Box(x, 48, 112, 28));
  SetHeroDetail::Plate parts;
  parts.plate = &plate.Add<Image>(BoxStyle{.corner = 8, .border = 2}).Untouchable();
  parts.text = &kit::Text(plate, "Text", place::Fill(8, 3, 8, 3), "", text_size::Small).Outlined();
  return parts;
}

SetHeroDetail::SkillWidgets BuildSkill(Object& parent) {
  SetHeroDetail::SkillWidgets skill;
  skill.row = &kit::SunkenBox(parent, place::Fill());
  skill.icon = &kit::Icon(*skill.row, "Icon", place::Box(10, 10, 40, 40), "magic-swirl", kit::palette::Gold);
  skill.name = &kit::Text(*skill.row, "Name", place::Box(62, 5, kInnerWidth - 72, 22), "", text_size::Small,
                          Align::Left, kit::palette::Gold);
  skill.description =
      &kit::Text(*skill.row, "Text", place::Fill(62, /*bottom=*/4, 10, 28), "", text_size::Small, Align::Left)
           .NotBold()
           .Aligned(Align::Left, Align::Top)
           .ExpectSeveralLines();
  return skill;
}

// The hero's stars, and how many cards the player has towards the next one.
void BuildStars(Object& parent, SetHeroDetail& hero) {
  hero.stars = &kit::Text(parent, "Stars", place::Box(kMargin, 82, 130, 28), "", text_size::Large,
                          Align::Left, kit::palette::Gold)
                    .Outlined();
  Object& cards = kit::Group(parent, "NextStar", place::Box(kDetailSize.x - kMargin - 232, 82, 232, 28));
  cards.Add<Image>(BoxStyle{});
  kit::Icon(cards, "Icon", place::At(place::Left, {0, 0}, {26, 26}), "card-pick", kit::palette::Cream);
  hero.AmountBar = &kit::Bar(cards, "Bar", place::Fill(34, 4, 0, 4), kit::palette::Good);
  hero.amount = &kit::Text(cards, "Amount", place::Fill(34, 3, 0, 3), "", text_size::Small).Outlined();
  hero.cards = &cards.Add<Button>();
  Image& fullIcon =
      kit::Icon(cards, "Full", place::At(place::Right, {-6, 0}, {26, 26}), "upgrade", kit::palette::Gold);
  fullIcon.Untouchable().object->Add<Pulse>();
  hero.cardsFull = fullIcon.object;
}

}  // namespace

DespawnUpgradeBtn& BuildTenLevelButton(Object& parent, const Placement& placement) {
  Button& button = kit::IconTextButton(parent, "TenLevels", placement, "upgrade", "0", kit::ButtonColour::Go);
  kit::Text(*button.object, "Ten", place::At(place::TopRight, {4, 8}, {40, 20}), "x10", text_size::Small)
      .Outlined();
  return MakeTenLevelButton(button);
}

BuiltDetail<SetHeroDetail> BuildHeroDetail(Object& parent, const Placement& placement) {
  const float extraHeight = placement.size.y - kDetailSize.y;  // room for the skills
  Object& panel = kit::RaisedBox(parent, placement);
  panel.name = "HeroSheet";
  Object& content = kit::Group(panel, "Content", place::Fill());
  auto& hero = panel.Add<SetHeroDetail>();
  hero.content = &content;
  hero.EmptyText = &kit::Text(panel, "Empty", place::Fill(30, 60, 30, 60), "", text_size::Large).Outlined();
  BuildNameAndUpgradeButton(content, hero);
  BuildArrangeButton(content, hero);
  BuildLevel(content, hero, 76);
  hero.Rareness = BuildPlate(content, "Rareness", kMargin + 84);
  hero.Class = BuildPlate(content, "Class", kMargin + 204);
  BuildStars(content, hero);
  constexpr std::array kPictures{"crossed-swords", "wingfoot",        "hearts",
                                 "checked-shield", "broadhead-arrow", "bullseye"};
  BuildNumbers(content, hero, 114, kPictures);
  hero.skillArea = &kit::Group(content, "Skills", place::Box(kMargin, 214, kInnerWidth, 180 + extraHeight));
  hero.skills = {BuildSkill(*hero.skillArea), BuildSkill(*hero.skillArea)};
  for (int slot = 0; slot < 3; ++slot)
    hero.items[slot] = &BuildCard(
        kit::Group(content, fmt::format("Item{}", slot),
                   place::Box(kMargin + 52 * static_cast<float>(slot), 400 + extraHeight, 46, 46)));
  DespawnUpgradeBtn& tenLevelButton = BuildTenLevelButton(
      content, place::Box(kDetailSize.x - kMargin - kButtonWidth, 400 + extraHeight, kButtonWidth, 46));
  return {hero, BuildCloseButton(panel), &tenLevelButton};
}

BuiltDetail<SetTowerDetail> BuildTowerDetail(Object& parent, const Placement& placement) {
  Object& panel = kit::RaisedBox(parent, placement);
  panel.name = "TowerSheet";
  auto& tower = panel.Add<SetTowerDetail>();
  BuildNameAndUpgradeButton(panel, tower);
  BuildArrangeButton(panel, tower);
  BuildLevel(panel, tower, 76);
  Object& frame = kit::SunkenBox(panel, place::Box(kMargin, 88, kInnerWidth, 160));
  tower.TowerImage =
      &kit::Icon(frame, "Picture", place::At(place::Middle, {0, 0}, {150, 150}), "white-tower");
  tower.TowerImage->InOwnColours();
  tower.TowerDescription = &kit::Text(panel, "Description", place::Box(kMargin, 256, kInnerWidth, 84), "",
                                      text_size::Normal, Align::Left)
                                .ExpectSeveralLines();
  constexpr std::array kPictures{"crossed-swords", "wingfoot"};
  BuildNumbers(panel, tower, 344, kPictures);
  tower.PriorityBtn = &kit::IconTextButton(
      panel, "Priority", place::Box(kDetailSize.x - kMargin - kButtonWidth, 398, kButtonWidth, 46),
      "archery-target", "", kit::ButtonColour::Plain);
  tower.PriorityCaption =
      &Translated(kit::Text(panel, "PriorityCaption", place::Box(kMargin, 398, kButtonWidth, 46), "",
                            text_size::Small, Align::Left, kit::palette::Muted),
                  &Lang::TargetPriority);
  return {tower, BuildCloseButton(panel)};
}

BuiltDetail<SetSoulDetail> BuildSoulDetail(Object& parent, const Placement& placement) {
  Object& panel = kit::RaisedBox(parent, placement);
  panel.name = "SoulSheet";
  auto& soul = panel.Add<SetSoulDetail>();
  BuildNameAndUpgradeButton(panel, soul);
  BuildLevel(panel, soul, 190);
  Object& frame = kit::SunkenBox(panel, place::Box(kMargin, 88, kInnerWidth, 130));
  soul.portrait = &kit::Icon(frame, "Picture", place::At(place::Middle, {0, 0}, {122, 122}), "rock-golem");
  soul.portrait->InOwnColours();
  constexpr std::array kPictures{"crossed-swords", "wingfoot",        "hearts",
                                 "checked-shield", "broadhead-arrow", "sprint"};
  BuildNumbers(panel, soul, 226, kPictures);

  Object& fusion = kit::SunkenBox(panel, place::Box(kMargin, 334, kInnerWidth, 106));
  soul.SoulStoneUp = &fusion;
  Translated(kit::Text(fusion, "Caption", place::Box(14, 8, 180, 26), "", text_size::Normal, Align::Left,
                       kit::palette::Gold),
             &Lang::Fusion);
  kit::Icon(fusion, "Stone", place::Box(14, 46, 44, 44), "rock-golem", kit::palette::Gold);
  soul.stoneRatio = &kit::Bar(fusion, "Ratio", place::Box(68, 58, 130, 22), kit::palette::Good);
  soul.stoneNum = &kit::Text(fusion, "Stones", place::Box(68, 58, 130, 22), "", text_size::Small).Outlined();
  soul.fusionBtn =
      &kit::IconTextButton(fusion, "Fuse", place::Box(kInnerWidth - 176, 42, 162, 52), "cut-diamond", "0");
  soul.fusionCostText = kit::LabelOf(*soul.fusionBtn);
  GreyUnlessPayable(*soul.fusionBtn, [&soul] { return soul.FusionPrice(); }).isAllowed = [&soul] {
    return soul.HasStones();
  };
  DespawnUpgradeBtn& tenLevelButton =
      BuildTenLevelButton(panel, place::At(place::BottomRight, {-kMargin, kMargin}, {kButtonWidth, 56}));
  return {soul, BuildCloseButton(panel), &tenLevelButton};
}

SetUnitDetailPanel& BuildSoldierTable(Object& parent, const Placement& placement) {
  constexpr struct {
    const char* picture;
    TextRef caption;
    float left, width;  // at the highest levels, health has seven digits
  } kColumns[]{{"crossed-swords", &Lang::AttackDamage, 134, 70},
               {"wingfoot", &Lang::AttackSpeed, 204, 64},
               {"hearts", &Lang::Health, 268, 80},
               {"checked-shield", &Lang::Armor, 348, 82}};
  constexpr float kEdge = 8, kRowHeight = 50, kHeaderHeight = 108;
  Object& panel = kit::RaisedBox(parent, placement);
  panel.name = "Soldiers";
  auto& table = panel.Add<SetUnitDetailPanel>();
  table.headerHeight = kHeaderHeight + 8, table.rowHeight = kRowHeight;
  Translated(kit::Text(panel, "Title", place::Box(kMargin, 10, kSoldierTableSize.x - 2 * kMargin, 34), "",
                       text_size::Large)
                 .Outlined(),
             &Lang::NormalUnitStatTitle);
  for (const auto& [picture, caption, left, width] : kColumns) {
    const float x = kEdge + left;
    kit::Icon(panel, "Icon", place::Box(x + width / 2 - 13, 46, 26, 26), picture, kit::palette::Sky);
    Translated(kit::Text(panel, "Caption", place::Box(x + 1, 73, width - 2, 32), "", kCaptionSize,
                         Align::Middle, kit::palette::Muted),
               caption);
  }
  for (int kind = 0; kind < 5; ++kind) {
    SetUnitDetailPanel::Row row;
    Object& line =
        kit::SunkenBox(panel, place::Box(kEdge, kHeaderHeight + static_cast<float>(kind) * kRowHeight,
                                         kSoldierTableSize.x - 2 * kEdge, 46));
    row.row = &line;
    row.picture = &kit::Icon(line, "Icon", place::Box(8, 9, 28, 28), "swordman", kit::palette::Cream);
    row.kind = &kit::Text(line, "Kind", place::Box(40, 8, 90, 30), "", text_size::Small, Align::Left);
    for (size_t i = 0; i < std::size(kColumns); ++i)
      row.values[i] = &kit::Text(line, "Value", place::Box(kColumns[i].left, 8, kColumns[i].width, 30), "",
                                 text_size::Small)
                           .Outlined();
    table.rows.push_back(row);
  }
  return table;
}

}  // namespace drask
