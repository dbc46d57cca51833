#include "game/battle/modes/AwayBattle.h"

#include "game/battle/units/HPController.h"
#include "game/battle/units/HeroBase.h"
#include "game/battle/units/TankerMoveController.h"
#include "game/battle/waves/WaveManager.h"
#include "game/core/GameManager.h"
#include "game/roster/TroopManager.h"
#include "game/stats/StatController.h"
#include "game/ui/UIManager.h"

namespace drask {

using namespace engine;

namespace {

constexpr int kHome = 0;  // TroopManager::frontTroopCase
constexpr float kHomeRange = 15;

GameManager& Game() { return *GameManager::Instance(); }
UIManager& Ui() { return *UIManager::Instance(); }
TroopManager& Troops() { return *TroopManager::Instance(); }

void ReturnToTheWall(Object& hero) {
  hero.tag = UnitNames::TAG_CASTLE_HERO;
  if (auto* stats = hero.Get<StatController>()) stats->statControllerUpdate();
  if (auto* health = hero.Get<HPController>()) health->SetEnabled(false);
  if (auto* mover = hero.Get<TankerMoveController>()) mover->SetEnabled(false);
  if (auto* agent = hero.Get<NavAgent>()) agent->SetEnabled(false);
  if (auto* defender = hero.Get<HeroBase>()) defender->SetEnabled(true);
}

void SetLayout(std::initializer_list<std::pair<const char*, bool>> switches) {
  if (Animator* layout = Ui().CanvasDefaultUIAnim)
    for (const auto& [name, on] : switches) layout->SetBool(name, on);
}

}  // namespace

void AwayBattle::Lost() {
  Ui().SkillPanelSet(0);
  Hide(Ui().RaidBossHealth, Ui().RaidTimeFrame);
}

void AwayBattle::ShowDefeat() {
  Battle::ShowDefeat();
  if (!kind.isTD) Show(Ui().GoTownBtn);
}

void AwayBattle::Return() {
  Game().castleAttackRange = kHomeRange;
  for (const Ref<Object>& hero : Game().TempCastleHeroes)
    if (hero) ReturnToTheWall(*hero);
  if (Object* rubble = WaveManager::Instance()->BackbuildContainer)
    for (Object* building : rubble->Children()) World::Current().Destroy(building);

  if (kind.isTD) {
    ReturnToTown();
  } else {
    Troops().frontTroopCase = kHome;
    Ui().MoveToTownDirect();
    SetLayout({{"box", true}, {"conquer", false}});
    Show(Ui().Portal);
  }
  Ui().convertingFrontTroops();
  Game().CallResetPositionTroop();
}

void AwayBattle::ReturnToTown() {
  SetLayout({{"defense", false}, {"box", false}, {"conquer", false}});
  Ui().MoveToTown();
  Troops().DespawnTownGuarder();
  Troops().DespawnTownHeroes();
  Game().SwitchJoystick(1);
}

}  // namespace drask
