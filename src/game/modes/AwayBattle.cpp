#include "game/modes/AwayBattle.h"

#include "game/battle/defenders/HeroBase.h"
#include "game/battle/defenders/TankerMoveController.h"
#include "game/battle/defenders/TroopOrders.h"
#include "game/battle/units/HPController.h"
#include "game/battle/units/StatController.h"
#include "game/core/Formations.h"
#include "game/core/GameFlow.h"
#include "game/modes/BattlePanels.h"
#include "game/modes/WaveManager.h"
#include "game/roster/SideParties.h"
#include "game/roster/TroopLayout.h"
#include "game/skills/SkillPanels.h"
#include "game/ui/Hud.h"
#include "game/ui/ModeScreens.h"
#include "game/views/ViewChanges.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kHomeRange = 15;

void ReturnToTheWall(Object& hero) {
  hero.tag = UnitNames::TAG_CASTLE_HERO;
  if (auto* stats = hero.Get<StatController>()) stats->statControllerUpdate();
  if (auto* health = hero.Get<HPController>()) health->SetEnabled(false);
  if (auto* mover = hero.Get<TankerMoveController>()) mover->SetEnabled(false);
  if (auto* agent = hero.Get<NavAgent>()) agent->SetEnabled(false);
  if (auto* defender = hero.Get<HeroBase>()) defender->SetEnabled(true);
}

void SetLayout(std::initializer_list<std::pair<const char*, bool>> switches) {
  if (Animator* layout = Hud::Instance().CanvasDefaultUIAnim)
    for (const auto& [name, on] : switches) layout->SetBool(name, on);
}

}  // namespace

void AwayBattle::Lost() {
  SkillPanels::Instance().SkillPanelSet(0);
  Hide(SkillPanels::Instance().SkillIconContainer);
  Hide(ModeScreens::Instance().RaidBossHealth, ModeScreens::Instance().RaidTimeFrame);
}

void AwayBattle::ShowDefeat() {
  BattlePanels::Instance().OpenDefeat();
  if (!kind.isTD) Show(Hud::Instance().GoTownBtn);
}

void AwayBattle::Return() {
  GameFlow::Instance().castleAttackRange = kHomeRange;
  for (const Ref<Object>& hero : TroopOrders::Instance().TempCastleHeroes)
    if (hero) ReturnToTheWall(*hero);
  if (Object* rubble = WaveManager::Instance()->BackbuildContainer)
    for (Object* building : rubble->Children()) World::Current().Destroy(building);

  if (kind.isTD) {
    ReturnToTown();
  } else {
    Formations::Instance().frontTroopCase = kHomeField;
    ViewChanges::Instance().MoveToTownDirect();
    SetLayout({{"box", true}, {"conquer", false}});
    Show(ModeScreens::Instance().Portal);
  }
  TroopLayout::Instance().convertingFrontTroops();
  TroopOrders::Instance().CallResetPositionTroop();
}

void AwayBattle::ReturnToTown() {
  SetLayout({{"defense", false}, {"box", false}, {"conquer", false}});
  ViewChanges::Instance().MoveToTown();
  SideParties::Instance().DespawnTownGuarder();
  SideParties::Instance().DespawnTownHeroes();
  SkillPanels::Instance().SwitchJoystick(1);
}

}  // namespace drask
