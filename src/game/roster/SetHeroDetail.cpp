#include "game/roster/SetHeroDetail.h"

#include "engine/object/Show.h"
#include "game/boxes/HeroCardsPanel.h"  // upwards: opens from here
#include "game/core/Inventory.h"
#include "game/core/Roster.h"
#include "game/items/BagPanel.h"   // upwards: opens from here
#include "game/items/ItemTexts.h"  // upwards: the cards of worn items
#include "game/roster/LevelUps.h"
#include "game/skills/SkillPanels.h"
#include "game/skills/SkillPictures.h"
#include "game/sound/SoundManager.h"
#include "game/stats/SkillTable.h"
#include "game/text/Lang.h"

namespace drask {

using namespace engine;

namespace {

constexpr const char* kHighlightColour = "#00ABFF";

void FillPlate(const SetHeroDetail::Plate& plate, Colour colour, std::string_view text) {
  BoxStyle box = plate.plate->Box();
  box.top = colour.Darker(0.25f), box.bottom = colour.Darker(0.45f), box.borderColour = colour;
  plate.plate->SetBox(box);
  plate.text->SetText(text);
}

// The item that a hero wears in a slot; null if there is none, or if the item no longer exists.
const ItemData* WornItem(const HeroData& hero, int slot) {
  return hero.items[slot] == -1 ? nullptr : Inventory::Instance()->Find(slot, hero.items[slot]);
}

}  // namespace

void SetHeroDetail::OnCreate() {
  UpgradeBtn->Bind([this] { LevelUp(); });
  ArrangeBtn->Bind([this] { PlaceOrRemoveHero(); });
  cards->Bind([this] { OpenCardsPanel(); });
  for (int slot = 0; slot < 3; ++slot)
    items[slot]->button->Bind([this, slot] {
      SoundManager::Instance()->SPlayUI();
      OpenInventory(hero_, slot, *party);
    });
}

void SetHeroDetail::OpenCardsPanel() {
  SoundManager::Instance()->SPlayUI();
  PanelOf<HeroCardsPanel>()->OpenForHero(hero_);
}

void SetHeroDetail::ResetDetailPanel(bool hasHero) {
  if (!hasHero) hero_ = -1;
  Show(content, hasHero);
  Show(EmptyText, !hasHero);
  EmptyText->SetText(Lang::Get().SelectHero());
}

void SetHeroDetail::UpdateDetailPanel(int heroIdx) {
  Fill(heroIdx, /*minHighlightedHpBonus=*/1, /*highlightsCriticalChance=*/party != &kCastleParty);
}

void SetHeroDetail::UpdateDetailPanel2(int heroIdx) {
  Fill(heroIdx, /*minHighlightedHpBonus=*/party == &kCastleParty ? 2 : 1, /*highlightsCriticalChance=*/true);
}

void SetHeroDetail::Fill(int heroIdx, uint64_t minHighlightedHpBonus, bool highlightsCriticalChance) {
  hero_ = heroIdx;
  ResetDetailPanel(/*hasHero=*/true);
  const HeroData& hero = HeroRecord(heroIdx);
  ShowNameAndClass(hero);
  ShowSkills(hero);
  ShowCards(hero);
  ShowItems(hero);
  ShowLevel(hero);
  ShowPlaced(party->IsInSelectedSlot(hero));
  ShowStats(minHighlightedHpBonus, highlightsCriticalChance);
}

void SetHeroDetail::ShowNameAndClass(const HeroData& hero) {
  Name->SetText(Lang::Get().HeroName(hero.heroIdx));
  FillPlate(Rareness, ColourOfRareness(hero.rareness), GetRareness(hero.rareness));
  FillPlate(Class, kDefaultBorderColour, GetClass(hero.heroType));
}

void SetHeroDetail::ShowSkills(const HeroData& hero) {
  for (size_t i = 0; i < skills.size(); ++i) {
    const SkillWidgets& row = skills[i];
    Show(row.row, i < hero.skills.size());
    if (i >= hero.skills.size()) continue;
    const int skill = hero.skills[i];
    row.icon->SetSprite(PictureOfSkill(skill));
    row.name->SetText(SkillPanels::GetSkillname(skill));
    row.description->SetText(Lang::Get().SkillDescription(skill, hero.heroIdx));
  }
  LayOutSkills();
}

// Takes the largest text size at which both descriptions fit.
void SetHeroDetail::LayOutSkills() {
  constexpr float kGap = 4, kIconWidth = 72,
                  kNameHeight = 36;  // canvas units that a row needs besides its description
  constexpr float kMinTextSize = 10;
  const glm::vec2 area = Widget::Of(*skillArea).Bounds().Size();
  std::vector<std::pair<const SkillWidgets*, float>> rows;
  float neededHeight = 0, availableHeight = 0;
  for (float size = text_size::Small; size >= kMinTextSize; size -= 0.5f) {
    rows.clear(), neededHeight = 0, availableHeight = area.y + kGap;
    for (const SkillWidgets& skill : skills)
      if (skill.row->IsActiveSelf()) {
        skill.description->SetSize(size);
        rows.emplace_back(&skill, kNameHeight + skill.description->PreferredHeight(area.x - kIconWidth));
        neededHeight += rows.back().second;
        availableHeight -= kGap;
      }
    if (neededHeight <= availableHeight) break;
  }
  float y = 0;
  for (const auto& [skill, height] : rows) {
    const float rowHeight = height * availableHeight / neededHeight;
    Widget::Of(*skill->row).SetPlacement(place::Box(0, y, area.x, rowHeight));
    y += rowHeight + kGap;
  }
}

void SetHeroDetail::ShowCards(const HeroData& hero) {
  stars->SetText(StarText(hero.star));
  const int neededCards = (hero.star + 1) * (hero.star + 1);
  Show(cards, hero.star < kMaxStar);
  amount->SetText(fmt::format("{} / {}", hero.amountCard, neededCards));
  Show(cardsFull, hero.amountCard >= neededCards);
  AmountBar->SetValue(std::min(1.0f, static_cast<float>(hero.amountCard) / static_cast<float>(neededCards)));
}

void SetHeroDetail::ShowItems(const HeroData& hero) {
  constexpr std::array kEmptySlotPictures{"broadsword", "ring", "gems"};
  for (int slot = 0; slot < 3; ++slot) {
    const ItemData* item = WornItem(hero, slot);
    // Removes an item that no longer exists. `items` is a SharedList: this changes the saved hero.
    if (!item && slot != kStoneSlot) hero.items[slot] = -1;
    CardFace face = item ? CardFaceOf(*item)
                         : CardFace{.picture = kEmptySlotPictures[slot],
                                    .frameColour = kDefaultBorderColour,
                                    .isSingleColourIcon = true};
    if (BagPanel::CanFillItemSlot(hero.heroIdx, slot)) face.mark = CardFace::Mark::Plus;
    face.stars = 0, face.badge = {};  // the card is too small for stars and a badge
    items[slot]->Show(face);
  }
}

void SetHeroDetail::ShowLevel(const HeroData& hero) {
  const bool isMaxLevel = hero.level >= Roster::HERO_MAX_LEVEL;
  Level->SetText(isMaxLevel ? Lang::Get().Max() : std::to_string(hero.level));
  ShowPrice(LevelUps::Instance().HeroUpgradeCost(hero.heroIdx, 1), isMaxLevel);
}

void SetHeroDetail::ShowStats(uint64_t minHighlightedHpBonus, bool highlightsCriticalChance) {
  const Lang& lang = Lang::Get();
  const UnitStats stat = party->StatsOf(hero_);
  const auto showStat = [&](size_t index, const std::string& caption, std::string value, bool isHighlighted) {
    ShowNumber(index, caption, std::move(value), isHighlighted, kHighlightColour);
  };
  const auto isHighlighted = [](float result, float baseValue, float itemBonus) {
    return result - (baseValue + itemBonus) > kMinHighlightedBonus;
  };
  showStat(0, lang.AttackDamage(), WholeNumber(stat.finalDamage),
           isHighlighted(stat.finalDamage, stat.defaultDamage, stat.finalItemNormalDamage));
  showStat(1, lang.AttackSpeed(), DisplayNumber(stat.finalAttackSpeed),
           isHighlighted(stat.finalAttackSpeed, stat.defaultAttackSpeed, stat.finalItemAttackSpeed));
  showStat(2, lang.Health(), WholeNumber(static_cast<double>(stat.finalHp)),
           stat.finalHp >= stat.defaultHp + stat.finalItemHp + minHighlightedHpBonus);
  showStat(3, lang.Armor(), WholeNumber(stat.finalArmor),
           isHighlighted(stat.finalArmor, stat.defaultArmor, stat.finalItemArmor));
  showStat(4, lang.Penetration(), WholeNumber(stat.finalAp),
           isHighlighted(stat.finalAp, stat.defaultAp, stat.finalItemAp));
  showStat(5, lang.ItemOptionNameNew(1), DisplayNumber(stat.criticalProbability),
           highlightsCriticalChance && stat.itemCriticalProb > kMinHighlightedBonus);
}

void SetHeroDetail::PlaceOrRemoveHero() {
  if (hero_ == -1 || !arrangeDoubleClickBlocker_.AcceptsClick(hero_)) return;
  if (party->IsInSelectedSlot(HeroRecord(hero_))) {
    party->removeHero(hero_);
  } else {
    party->placeHero(hero_);
    SoundManager::Instance()->SPlayHeroArrange();
  }
  if (hero_ != -1) UpdateDetailPanel2(hero_);  // at the castle, this panel closes when its hero is removed
}

void SetHeroDetail::LevelUp() {
  if (hero_ == -1) return;
  LevelUps::Instance().UpgradeHeroLevel(hero_);
  UpdateDetailPanel2(hero_);
}

}  // namespace drask
