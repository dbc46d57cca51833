#include "game/troops/FrontTroop.h"

#include "engine/look/Figure.h"
#include "game/battle/defenders/TankerMoveController.h"
#include "game/battle/units/HPController.h"
#include "game/castle/CastleManager.h"
#include "game/core/PlayerProgress.h"
#include "game/troops/ShapeData.h"
#include "game/troops/TroopUpgrades.h"

namespace drask {

using namespace engine;

namespace {

const Tag TroopGeneratorStr{"TroopGenerator"};
// From this level on, upgrades only play effects; above FrontTroopLvLimit, not even those.
constexpr int kFinalLookFrom = 2497;
// Away from the castle, soldiers have this much longer to reach their positions.
constexpr int kExtraSecondsAway = 1;

const Ref<Object>& SoldierContainer() { return FieldUnits::Instance().TroopContainer; }
bool IsArmyAway() { return Formations::Instance().frontTroopCase == kAwayFromCastle; }

}  // namespace

void FrontTroop::UpgradeFrontTroop2(int frontTroopLevel) {
  if (frontTroopLevel >= kFinalLookFrom && frontTroopLevel - 1 >= TroopUpgrades::Instance().FrontTroopLvLimit)
    return;
  for (const LevelUpAction& action : FrontTroopGrowth().ActionsOfNextLevelUp(frontTroopLevel)) {
    const int row = action.slot / kSoldierColumns, column = action.slot % kSoldierColumns;
    if (action.kind == LevelUpAction::Kind::Add) {
      FrontTroopArrange(row, column);
      continue;
    }
    UpgradeGear(frontTroop[row][column], action);
    FieldUnits::PlayAt(TroopUpEffect, frontTroop[row][column]);
  }
}

void FrontTroop::SetSavedFrontTroop2(int frontTroopLevel) {
  const auto troop = FrontTroopGrowth().TroopAt(frontTroopLevel);
  for (size_t slot = 0; slot < troop.size(); slot++) {
    if (!troop[slot].exists) continue;
    const int row = static_cast<int>(slot) / kSoldierColumns,
              column = static_cast<int>(slot) % kSoldierColumns;
    FrontTroopArrange(row, column);
    const FieldUnits::ObjectRef& soldier = frontTroop[row][column];
    if (auto* shape = soldier ? soldier->Get<ShapeData>() : nullptr) shape->Wear(troop[slot].gear);
  }
}

void FrontTroop::PlaceAtSpawnPoint(Object& soldier) {
  Random& random = World::Current().random;
  if (!IsArmyAway()) {
    soldier.SetPosition({0, 0, random.Int(-7, -3)});
    return;
  }
  const float x = static_cast<float>(random.Int(-3, 0)), z = static_cast<float>(random.Int(-3, 0));
  soldier.SetPosition(Formations::Instance().spawnPos + glm::vec3(x, 0.078f, z));
}

bool FrontTroop::IsTakingPosition(const Object& soldier) {
  const auto* mover = soldier.Get<TankerMoveController>();
  return mover && mover->IsTakingPosition();
}

void FrontTroop::FrontTroopArrange(int row, int column) {
  FieldUnits::ObjectRef& soldier = frontTroop[row][column];
  const bool isArmyAway = IsArmyAway();
  const FieldUnits::TemplatePtr unitTemplate = troops[row][column];
  if (!soldier && (isArmyAway || !unitTemplate)) return;

  ControlDoor();
  if (!soldier) {
    soldier = World::Current().pool.Spawn(*unitTemplate, SoldierContainer(),
                                          [&](Object& o) { PlaceAtSpawnPoint(o); });
  } else {
    if (!isArmyAway) soldier->SetActive(true);  // revives a dead soldier
    if (auto* agent = soldier->Get<NavAgent>()) agent->SetEnabled(false);
    PlaceAtSpawnPoint(*soldier);
  }

  if (auto* mover = soldier->Get<TankerMoveController>()) {
    mover->isSetComplete = false;
    mover->originPos = Formations::Instance().Positions().soldiers[row][column];
    mover->CommandSet(isArmyAway ? kExtraSecondsAway : 0);
    mover->AttackPosCal();
  }
  if (auto* hp = soldier->Get<HPController>()) hp->HPreset();
}

void FrontTroop::FrontTroopRearrange(int row, int column) {
  FieldUnits::ObjectRef& soldier = frontTroop[row][column];
  const glm::vec3 position = Formations::Instance().Positions().soldiers[row][column];
  if (!soldier && troops[row][column]) {
    soldier = World::Current().pool.Spawn(*troops[row][column], SoldierContainer());
    const auto troop = FrontTroopGrowth().TroopAt(PlayerProgress::Instance().frontTroopLevel);
    if (auto* shape = soldier->Get<ShapeData>()) shape->Wear(troop[row * kSoldierColumns + column].gear);
  }
  if (!soldier) return;
  auto* mover = soldier->Get<TankerMoveController>();
  const bool isNewPosition = mover && std::exchange(mover->originPos, position) != position;
  if (IsTakingPosition(*soldier))
    return isNewPosition ? mover->CommandSet(IsArmyAway() ? kExtraSecondsAway : 0) : void();
  soldier->SetPosition(position);
  if (soldier->IsActiveSelf()) return;
  soldier->SetActive(true);  // the soldier was dead
  if (auto* figure = soldier->Get<Figure>()) figure->Appear();
}

void FrontTroop::SetTroop() {
  if (!SoldierContainer()) return;
  if (doorCor.IsRunning())
    CastleManager::Instance()->SetGateOpen(true);  // the start of the battle has closed it
  for (Object* soldier : SoldierContainer()->Children()) {
    if (auto* hp = soldier->Get<HPController>()) hp->HPreset();
    if (IsTakingPosition(*soldier)) continue;  // the battle starts without waiting for this soldier
    soldier->SetRotation({1, 0, 0, 0});
    if (auto* mover = soldier->Get<TankerMoveController>()) mover->isSetComplete = true;
  }
  Routines::Kill(TroopGeneratorStr);
  Routines::Run(TroopGenerator(), {.tag = TroopGeneratorStr, .owner = CastleManager::Instance()->object});
}

Routine FrontTroop::TroopGenerator() {
  co_await Seconds(0.1f);
  const auto troop = FrontTroopGrowth().TroopAt(PlayerProgress::Instance().frontTroopLevel);
  for (size_t slot = 0; slot < troop.size(); slot++)
    if (troop[slot].exists) FrontTroopRearrange(slot / kSoldierColumns, slot % kSoldierColumns);
}

void FrontTroop::ControlDoor() {
  Routines::Replace(doorCor, controlDoor(), {.owner = CastleManager::Instance()->object});
}

Routine FrontTroop::controlDoor() {
  CastleManager::Instance()->SetGateOpen(true);
  co_await Seconds(3);
  while (IsAnySoldierInside()) co_await NextFrame();
  CastleManager::Instance()->SetGateOpen(false);
}

bool FrontTroop::IsAnySoldierInside() const {
  constexpr float kGateZ = 3;
  return !IsArmyAway() && SoldierContainer() &&
         std::ranges::any_of(SoldierContainer()->Children(), [](const Object* soldier) {
           return IsTakingPosition(*soldier) && soldier->Position().z < kGateZ;
         });
}

void FrontTroop::ToggleTankerMoveScript(bool isEnable) {
  if (!SoldierContainer()) return;
  for (Object* soldier : SoldierContainer()->Children())
    if (auto* mover = soldier->Get<TankerMoveController>()) mover->SetEnabled(isEnable);
}

void FrontTroop::UpdateFrontTroopStat() { FieldUnits::UpdateStats(SoldierContainer()); }

}  // namespace drask
