#include "game/battle/Battles.h"

#include "engine/navigation/Navigation.h"
#include "game/battle/defenders/TankerMoveController.h"
#include "game/battle/defenders/TroopOrders.h"
#include "game/battle/units/HPController.h"
#include "game/battle/waves/EnemySpawner.h"
#include "game/battle/waves/StatisticsManager.h"
#include "game/battle/waves/TargetLists.h"
#include "game/core/Effects.h"
#include "game/core/Formations.h"
#include "game/core/GameSignals.h"
#include "game/core/PlayerProgress.h"
#include "game/ui/CameraViews.h"

namespace drask {

using namespace engine;

namespace {

// Deactivates the children first: otherwise units could still strike until the end of the frame.
void DestroyChildren(Object* parent) {
  if (!parent) return;
  for (Object* child : parent->Children()) {
    child->SetActive(false);
    World::Current().Destroy(child);
  }
}

template <class F>
void ForFieldUnits(F&& callback) {
  TroopOrders& orders = TroopOrders::Instance();
  for (const auto* group :
       {&orders.TankHeroes1, &orders.TankHeroes2, &orders.TankHeroes3, &orders.TankHeroes4})
    for (const Ref<Object>& unit : *group)
      if (unit) callback(*unit);
}

}  // namespace

const Battlefield Battles::kCastleField;

Object& Battles::AddBattleObject() {
  // Drops hits that were counted after the last battle. A dungeon floor can have several battles: if one
  // still runs, the new battle is the next one on that floor, and the statistics continue.
  if (!running_) StatisticsManager::Instance()->CloseStat();
  Discard();
  return World::Current().Root().AddChild("Battle");
}

void Battles::SetUpField(Battle& battle) {
  running_ = battle;
  battle.playerLevelBefore = PlayerProgress::Instance().userLevel;
  field_ = &battle.field;
  const Battlefield& field = *field_;
  Formations::Instance().frontTroopCase = field.isAwayFromCastleAndTown ? kAwayFromCastle : kAtCastle;
  EnemySpawner& spawner = EnemySpawner::Instance();
  spawner.NumDeathEnemy = spawner.NumBossEnemy = spawner.numOfSpawn = 0;
  TargetLists::Instance().MobListClear();
  World& world = World::Current();
  if (!field.ground.empty()) world.navigation->ReplaceField(field.ground);
  if (field.land)
    world.pool.Spawn(*field.land, BackbuildContainer, [&](Object& o) { o.SetPosition(field.landOrigin); });
  GameSignals::Instance().castleHpEmpty.Add(battle.object, [this] { GameOver(); });
  battle.SetUpField();
}

Battle* Battles::ClearRunningBattle() {
  Battle* battle = std::exchange(running_, {});
  field_ = &kCastleField;
  if (!battle) return nullptr;
  battle->object->SetActive(false);  // ends its listeners and routines now, not at the end of the frame
  Formations::Instance().frontTroopCase = kAtCastle;
  World::Current().navigation->RestoreField();
  DestroyChildren(BackbuildContainer);
  return battle;
}

void Battles::Discard() {
  if (running_) {
    running_->TreatAsLostUnlessOver();
    CameraViews::Instance().StopTrackingTroop();
  }
  if (const Battle* battle = ClearRunningBattle()) World::Current().Destroy(battle->object);
}

void Battles::QuitWave() {
  if (running_) running_->Quit();
}

void Battles::GameOver() {
  if (running_) running_->GameOver();
}

void Battles::Restart() {
  if (running_) running_->GoHome();
}

void Battles::DestroyEnemyFunc() {
  if (SummonedContainer)
    for (const Object* unit : SummonedContainer->Children())
      if (const auto* health = unit->Get<HPController>(); health && unit->IsActive())
        ShowEffect(health->MirrorDieEffect, unit->Position());
  DestroyChildren(EnemySpawner::Instance().EnemyContainer);
  DestroyChildren(SummonedContainer);
}

void Battles::SetPositionTroop() {
  ForFieldUnits([](Object& unit) {
    unit.SetActive(true);
    if (auto* mover = unit.Get<TankerMoveController>(); mover && !mover->IsTakingPosition()) {
      mover->UserCommand(TroopOrder::Stop);
      mover->ResetHero();
    }
    if (auto* health = unit.Get<HPController>()) health->HPreset();
  });
}

void Battles::SavePositionTroop() {
  ForFieldUnits([](Object& unit) {
    if (auto* mover = unit.Get<TankerMoveController>()) mover->AttackPosCal();
  });
}

}  // namespace drask
