// The tutorial lessons at the castle that come later in the game. Dialogs and tips are given by the numbers
// of their texts.
#include "game/battle/Battles.h"
#include "game/battle/defenders/HeroInfo.h"
#include "game/boxes/HeroCards.h"
#include "game/boxes/HeroCardsPanel.h"
#include "game/core/GameFlow.h"
#include "game/core/Inventory.h"
#include "game/core/PlayerProgress.h"
#include "game/core/Roster.h"
#include "game/intro/DialogManager.h"
#include "game/intro/TutorialManager.h"
#include "game/items/BagPanel.h"
#include "game/items/Wearing.h"
#include "game/roster/CastleDeck.h"
#include "game/roster/DeckPanel.h"
#include "game/roster/SetHeroDetail.h"
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"
#include "game/town/TownBuildings.h"
#include "game/town/TownPanels.h"
#include "game/ui/Hud.h"
#include "game/views/StartPanel.h"

namespace drask {

using namespace engine;

namespace {

constexpr int kZere = 7;  // index of a hero

// The itemIdx of a weapon that no hero wears and that `hero` can wear, or -1. Weapons have item slot 0.
int FreeWeaponFor(int hero) {
  for (const ItemData& item : Inventory::Instance()->itemDatas)
    if (item.heroIdx == -1 && BagPanel::Fits(item, hero, 0)) return item.itemIdx;
  return -1;
}

}  // namespace

bool TutorialManager::IsFirstHeroAtLevel1() {
  const auto& unit = CastleDeck::Instance().UnitOn(0);
  return unit && Roster::Instance().heroDatas[unit->Get<HeroInfo>()->m_heroIdx].level == 1;
}

// If the player quit the game after the hero's upgrade, this explains only the weapon.
Routine TutorialManager::HeroUpgradeTuto() {
  const auto& unit = CastleDeck::Instance().UnitOn(0);
  if (!unit) co_return;
  const int hero = unit->Get<HeroInfo>()->m_heroIdx;
  const bool isAtLevel1 = IsFirstHeroAtLevel1();
  if (!isAtLevel1 && (WornBy(hero, 0) || FreeWeaponFor(hero) < 0)) co_return;
  if (isAtLevel1) co_await Say(9);
  const std::vector<GuideStep> stepsToHero{
      ButtonStep(16, [] { return Hud::Instance().TroopArrangementBtn.Get(); }),
      ButtonStep(17, [] { return PanelOf<DeckPanel>()->slots[0]->button->object; })};
  if (isAtLevel1) {
    std::vector<GuideStep> steps = stepsToHero;
    steps.push_back(ButtonStep(18, [] { return PanelOf<DeckPanel>()->heroDetail->UpgradeBtn->object; }));
    co_await GuideThrough(std::move(steps));
  }
  co_await EquipHero(hero, stepsToHero);
  co_await Say(11);
}

Routine TutorialManager::EquipHero(int hero, std::vector<GuideStep> steps) {
  const int weapon = FreeWeaponFor(hero);
  if (WornBy(hero, 0) || weapon < 0) co_return;
  co_await Say(10);
  BagPanel& bag = *PanelOf<BagPanel>();
  steps.push_back({19,
                   WidgetTarget([] { return PanelOf<DeckPanel>()->heroDetail->items[0]->button->object; }),
                   [&bag, weapon] {
                     PanelOf<DeckPanel>()->heroDetail->items[0]->button->Click();
                     bag.list->Choose(weapon);
                     bag.list->onChoose(weapon);
                   }});
  steps.push_back(ButtonStep(20, [&bag] { return bag.wear->object; }));
  co_await GuideThrough(std::move(steps), [hero] { return WornBy(hero, 0) != nullptr; });
  bag.Close();
}

Routine TutorialManager::JumpDayTuto() {
  co_await Seconds(0.5f);
  co_await GuideToPress(50, [] { return Hud::Instance().TimeJumpBtn->object; });
  ShowHint(Lang::Get().TutorialTooltip(51),
           WidgetTarget([] { return Hud::Instance().DifficultySlider->object; }), /*delay=*/0, /*seconds=*/5);
}

Routine TutorialManager::InfinityTuto() {
  DialogManager& dialog = *DialogManager::Instance();
  const RoutineHandle talk = dialog.DialogStarter(23, DialogManager::kLesson);
  dialog.MoveToUpperEdge();
  while (talk.IsRunning() && dialog.line == 0) co_await NextFrame();
  ShowHint(Lang::Get().TutorialTooltip(30),
           WidgetTarget([] { return StartPanel::Instance()->DefenseModeBtn->object; }), /*delay=*/0);
  const RoutineHandle hint = hint_;
  while (talk.IsRunning()) co_await NextFrame();
  co_await Seconds(2);
  StopHint(hint);
}

Routine TutorialManager::UserStatTuto() {
  co_await Say(19);
  co_await GuideToPress(27, EdgeButtonNamed("StatEntry"));
}

Routine TutorialManager::RepeatTuto() {
  co_await Say(22);
  ShowHint(Lang::Get().TutorialTooltip(29),
           WidgetTarget([] { return Hud::Instance().RepeatDefenseBtn->object; }), /*delay=*/0, /*seconds=*/2);
}

Routine TutorialManager::AfterBoxOpenTuto() {
  co_await Say(21);
  ShowHint(Lang::Get().TutorialTooltip(28), WidgetTarget(EdgeButtonNamed("HeroCardsEntry")), /*delay=*/0);
  const RoutineHandle hint = hint_;
  const View startView = GameFlow::Instance().shownView;
  const auto isStillHere = [startView] {
    return GameFlow::Instance().shownView == startView && !PanelStack::Instance()->Top() &&
           !Battles::Instance().Running();
  };
  while (isStillHere() && waitingLessons_.empty()) co_await NextFrame();
  StopHint(hint);
}

Routine TutorialManager::TankerHeroTuto() {
  const HeroData& zere = Roster::Instance().heroDatas[kZere];
  // The lesson follows an upgrade of the front troop. After a crash, the lesson is still pending, but the
  // upgrade may be lost, since upgrades are saved later.
  if (zere.isHave || IsTroopLevelTooLowToSummon(zere)) co_return;
  co_await Say(12);
  auto& cards = *PanelOf<HeroCardsPanel>();
  std::vector<GuideStep> steps{ButtonStep(25, EdgeButtonNamed("HeroCardsEntry")), ButtonStep(26, [&cards] {
                                 return cards.list->ChosenItem() == kZere ? cards.UpgradeStarBtn->object
                                                                          : nullptr;
                               })};
  steps[0].press = [&cards] {
    SoundManager::Instance()->SPlayUI();
    cards.OpenForHero(kZere);
  };
  co_await GuideThrough(std::move(steps), [] { return Roster::Instance().heroDatas[kZere].isHave; });
  co_await Say(13);
}

Routine TutorialManager::TowerTuto() {
  if (TownBuildings::Instance().Owns(building::TowerShop)) co_return;
  // The lesson follows the upgrade that unlocks the first tower slot, which a crash may have undone. Slots
  // for towers are numbered after those for heroes.
  if (!CastleDeck::Instance().IsSlotUnlocked(kHeroSlots)) co_return;
  co_await Say(8);
  TownBuildings& town = TownBuildings::Instance();
  std::vector<GuideStep> steps{
      ButtonStep(23, [] { return Hud::Instance().GoTownBtn->object; }),
      {24, WorldTarget(town.Buildings[building::TowerShop], /*offset=*/{0, 2, 0}, /*size=*/{190, 170}),
       [&town] { town.SelectBuilding(building::TowerShop); }}};
  co_await GuideThrough(std::move(steps));
  while (PanelStack::Instance()->Top()) co_await NextFrame();
  co_await Say(14);
}

}  // namespace drask
