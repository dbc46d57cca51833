#include "game/encyclopedia/Encyclopedia.h"

#include "engine/object/Show.h"
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"
#include "game/text/Words.h"

namespace drask {

using namespace engine;

namespace {

constexpr int kInAChapter = 1000;  // an item of the list is chapter * kInAChapter + number

constexpr Words kGrades[]{&Lang::Lowclass, &Lang::Normal, &Lang::Unique, &Lang::Legendary, &Lang::Mythic};
constexpr Words kCallings[]{&Lang::Tanker,     &Lang::Archer,      &Lang::Mage,    &Lang::MeleeType,
                            &Lang::RangedType, &Lang::SuicideType, &Lang::AirUnit, &Lang::SiegeEngine};

Colour HueOfGrade(int grade) { return grade == 0 ? Colour(0xa99fc0) : HueOfRareness(grade - 1); }

std::string NameOf(const Being& being) {
  return being.name ? being.name(Lang::Get()) : UnitBook::Instance()->NameOf(being.folk, being.number);
}

// The value at level 1, and what each further level adds.
template <class Value, class Term>
std::string Growth(const Value& value, const Term& term) {
  return fmt::format("{}\n( +{} X {} )", value, term, Lang::Get().Level());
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
    std::vector<int> items(chapters[ShownChapter()].size());
    std::iota(items.begin(), items.end(), kInAChapter * ShownChapter());
    return items;
  };
  list->face = [this](int item) {
    const Being& being = chapters[item / kInAChapter][static_cast<size_t>(item % kInAChapter)];
    return CardFace{.picture = UnitBook::Instance()->PortraitOf(being.folk, being.number),
                    .hue = HueOfGrade(being.grade)};
  };
  list->onChoose = [this](int item) {
    Display(static_cast<Chapter>(item / kInAChapter), item % kInAChapter);
  };
}

Encyclopedia::Chapter Encyclopedia::ShownChapter() const {
  return tab_ == SummonedUnits ? Summoned : static_cast<Chapter>(list->ShownTab());
}

// The entry on display stays, unless the tab doesn't have its chapter.
void Encyclopedia::PanelCont(Tab tab) {
  tab_ = tab;
  if (tab != Rewards && (tab == SummonedUnits) != (chapter_ == Summoned)) {
    chapter_ = ShownChapter();
    number_ = 0;
  }
  Refresh();
}

void Encyclopedia::Display(Chapter chapter, int number) {
  chapter_ = chapter;
  number_ = number;
  Refresh();
}

void Encyclopedia::Refresh() {
  tabs[tab_]->Select();
  Show(MonsterInfoPanel, tab_ != Rewards);
  Show(RewardInfoPanel, tab_ == Rewards);
  if (tab_ == Rewards) return;
  list->ShowTabs(tab_ == Monsters);
  list->DataChanged();
  list->Choose(kInAChapter * chapter_ + number_);

  const Lang& lang = Lang::Get();
  const Being& being = Chosen();
  MonsterName->SetText(NameOf(being));
  MonThumDetail->SetSprite(UnitBook::Instance()->PortraitOf(being.folk, being.number));
  BoxStyle box = frame->Box();
  box.borderColour = HueOfGrade(being.grade);
  frame->SetBox(box);
  Class[0]->SetText(kGrades[being.grade]());
  Class[0]->SetColour(HueOfGrade(being.grade));
  Class[1]->SetText(kCallings[static_cast<size_t>(being.calling)]());
  Class[2]->SetText(lang.Boss());
  Show(Class[2], being.isBoss);
  MonDes->SetText(being.about(lang));
  ShowValues(being);
}

void Encyclopedia::ShowValues(const Being& being) {
  const UnitStats stats = being.fights ? UnitBook::StatsOf(*being.fights)
                                       : UnitBook::Instance()->StatsOf(being.folk, being.number);
  AsValue->SetText(Growth(stats.baseAttackSpeed, stats.termAttckSpeed));
  ArValue->SetText(fmt::to_string(stats.baseAttackRange));
  ArmorValue->SetText(Growth(stats.baseArmor, stats.termArmor));
  const auto hp = static_cast<int64_t>(stats.baseHp);
  // These bosses don't grow with a level: their numbers are shown alone.
  if (chapter_ == Boss && stats.termDamage == 0) {
    AtkValue->SetText(GroupedNumber(stats.baseDamage));
    HpValue->SetText(GroupedNumber(being.knownHp > 0 ? being.knownHp : hp));
    return;
  }
  AtkValue->SetText(Growth(stats.baseDamage, stats.termDamage));
  HpValue->SetText(Growth(GroupedNumber(hp), stats.termHp));
}

}  // namespace drask
