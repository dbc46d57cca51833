#include "game/modes/HomeBattle.h"

#include "game/battle/Battles.h"
#include "game/battle/defenders/TroopOrders.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/waves/EnemySpawner.h"
#include "game/castle/CastleManager.h"
#include "game/core/GameFlow.h"
#include "game/core/GameSignals.h"
#include "game/core/UnitNames.h"
#include "game/modes/BattlePanels.h"
#include "game/roster/CastleDeck.h"
#include "game/skills/SkillPanels.h"
#include "game/sound/SoundManager.h"
#include "game/troops/CastleTroop.h"
#include "game/troops/FrontTroop.h"
#include "game/ui/CamShake.h"
#include "game/ui/Hud.h"
#include "game/views/ViewChanges.h"

namespace drask {

using namespace engine;

void HomeBattle::ShowBattleInterface() {
  CastleManager::Instance()->SetGateOpen(false);
  CastleManager::Instance()->RegenerateHpMp();
  ViewChanges::Instance().WaveStartSettingUI();
  ShowUntilEnd(EnemySpawner::Instance().EnemyLv);
}

// Revives the soldiers and souls, and lets all units fight.
void HomeBattle::StartFight() {
  FrontTroop::Instance().SetTroop();
  CastleDeck::Instance().ResetSoulTroop();
  TroopOrders::Instance().UnitIndexing();
  FieldUnits::Instance().ToggleMoveScript(true);
}

void HomeBattle::ShowDefeat() { BattlePanels::Instance().OpenDefeat(); }

void HomeBattle::OnLost() {
  SkillPanels::Instance().HideAll();
  for (const Ref<Object>& obstacle : Battles::Instance().gateObstacles) Hide(obstacle);
  SoundManager::Instance()->SPlayGameOver();
  Hud::Instance().SetDefenseLayout(false);
  for (const auto* group : {&TroopOrders::Instance().ArcherTroop, &TroopOrders::Instance().MageTroop,
                            &TroopOrders::Instance().CastleHeroes})
    for (const Ref<Object>& unit : *group) Routines::Run(DieDelayAction(unit), {.owner = unit.Get()});
  CastleManager::Instance()->SinkCastle();
  CamShake::Instance()->ShakeGameOverShot(10, 0.5f);
}

Routine HomeBattle::DieDelayAction(Ref<Object> unit) {
  co_await Seconds(World::Current().random.Float(0.2f, 1.5f));
  if (!unit || !GameFlow::Instance().isGameOver) co_return;
  SoundManager::Instance()->SPlayAllyDeath1();
  if (auto* animator = unit->Get<Animator>()) animator->SetBool(UnitNames::ANIM_DIE, true);
}

void HomeBattle::RestoreAfterBattle() {
  ViewChanges::Instance().FightFinishMoveToCastle(CastleManager::Instance()->castleCameraLevel);
  Battles::Instance().SetPositionTroop();
  CastleDeck::Instance().ResetSoulTroop();               // also brings back dead souls
  GameSignals::Instance().deployedHeroesChanged.Call();  // also brings back the golem of a passive skill
  // After the battle, the units neither move nor fight.
  FieldUnits::Instance().ToggleHeroesScript(false);
  CastleTroop::Instance().ToggleHeroBaseScript(false);
  if (state != State::Die) return;
  TroopOrders::Instance().CallResetPositionTroop();
  GameSignals::Instance().returnedAfterDefeat.Call();
}

}  // namespace drask
