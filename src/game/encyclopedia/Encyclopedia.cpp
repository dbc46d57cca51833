#include "game/encyclopedia/Encyclopedia.h"

#include "engine/object/Show.h"
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"
#include "game/text/TextRef.h"

namespace drask {

using namespace engine;

namespace {

constexpr int kChapterSize = 1000;  // an item of the list is chapter * kChapterSize + index of the entry

constexpr TextRef kGrades[]{&Lang::Lowclass, &Lang::Normal, &Lang::Unique, &Lang::Legendary, &Lang::Mythic};
constexpr TextRef kCombatRoles[]{&Lang::Tanker,     &Lang::Archer,      &Lang::Mage,    &Lang::MeleeType,
                                 &Lang::RangedType, &Lang::SuicideType, &Lang::AirUnit, &Lang::SiegeEngine};

Colour ColourOfGrade(int grade) { return grade == 0 ? Colour(0xa99fc0) : ColourOfRareness(grade - 1); }

std::string NameOf(const EncyclopediaEntry& entry) {
  return entry.name ? entry.name(Lang::Get())
                    : UnitRegistry::Instance()->NameOf(entry.category, entry.number);
}

// The value at level 1, and what each further level adds.
template <class Value, class PerLevel>
std::string GrowthText(const Value& value, const PerLevel& perLevel) {
  return fmt::format("{}\n( +{} X {} )", value, perLevel, Lang::Get().Level());
}

}  // namespace

void Encyclopedia::OnCreate() {
  Panel::OnCreate();
  for (int tab = 0; tab < Tabs; ++tab)
    tabs[tab]->Bind([this, tab] {
      SoundManager::Instance()->SPlayUI();
      PanelCont(static_cast<Tab>(tab));
    });
  list->items = [this] {
    std::vector<int> items(chapters[ListedChapter()].size());
    std::iota(items.begin(), items.end(), kChapterSize * ListedChapter());
    return items;
  };
  list->face = [this](int item) {
    const EncyclopediaEntry& entry = chapters[item / kChapterSize][static_cast<size_t>(item % kChapterSize)];
    return CardFace{.picture = UnitRegistry::Instance()->PortraitOf(entry.category, entry.number),
                    .frameColour = ColourOfGrade(entry.grade)};
  };
  list->onChoose = [this](int item) {
    Display(static_cast<Chapter>(item / kChapterSize), item % kChapterSize);
  };
}

// The second row of tabs, in the list, has the chapters Normal, Dungeon and Boss in this order.
Encyclopedia::Chapter Encyclopedia::ListedChapter() const {
  return tab_ == SummonedUnits ? Summoned : static_cast<Chapter>(list->ShownTab());
}

// The chosen entry stays, unless the new tab lists other chapters.
void Encyclopedia::PanelCont(Tab tab) {
  tab_ = tab;
  if (tab != Rewards && (tab == SummonedUnits) != (chosenChapter_ == Summoned)) {
    chosenChapter_ = ListedChapter();
    entryIndex_ = 0;
  }
  Refresh();
}

void Encyclopedia::Display(Chapter chapter, int entryIndex) {
  chosenChapter_ = chapter;
  entryIndex_ = entryIndex;
  Refresh();
}

void Encyclopedia::Refresh() {
  tabs[tab_]->Select();
  Show(MonsterInfoPanel, tab_ != Rewards);
  Show(RewardInfoPanel, tab_ == Rewards);
  if (tab_ == Rewards) return;
  list->ShowTabs(tab_ == Monsters);
  list->DataChanged();
  list->Choose(kChapterSize * chosenChapter_ + entryIndex_);

  const Lang& lang = Lang::Get();
  const EncyclopediaEntry& entry = ChosenEntry();
  MonsterName->SetText(NameOf(entry));
  MonThumDetail->SetSprite(UnitRegistry::Instance()->PortraitOf(entry.category, entry.number));
  BoxStyle box = frame->Box();
  box.borderColour = ColourOfGrade(entry.grade);
  frame->SetBox(box);
  Class[0]->SetText(kGrades[entry.grade]());
  Class[0]->SetColour(ColourOfGrade(entry.grade));
  Class[1]->SetText(kCombatRoles[static_cast<size_t>(entry.combatRole)]());
  Class[2]->SetText(lang.Boss());
  Show(Class[2], entry.isBoss);
  MonDes->SetText(entry.description(lang));
  ShowValues(entry);
}

void Encyclopedia::ShowValues(const EncyclopediaEntry& entry) {
  const UnitStats stats = entry.statsTemplate
                              ? UnitRegistry::StatsOf(*entry.statsTemplate)
                              : UnitRegistry::Instance()->StatsOf(entry.category, entry.number);
  AsValue->SetText(GrowthText(stats.baseAttackSpeed, stats.termAttckSpeed));
  ArValue->SetText(fmt::to_string(stats.baseAttackRange));
  ArmorValue->SetText(GrowthText(stats.baseArmor, stats.termArmor));
  const auto hp = static_cast<int64_t>(stats.baseHp);
  // Some bosses have the same stats at every level: there is no growth to show.
  if (chosenChapter_ == Boss && stats.termDamage == 0) {
    AtkValue->SetText(GroupedNumber(stats.baseDamage));
    HpValue->SetText(GroupedNumber(entry.shownHp > 0 ? entry.shownHp : hp));
    return;
  }
  AtkValue->SetText(GrowthText(stats.baseDamage, stats.termDamage));
  HpValue->SetText(GrowthText(GroupedNumber(hp), stats.termHp));
}

}  // namespace drask
