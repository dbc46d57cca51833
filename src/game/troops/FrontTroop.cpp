#include "game/troops/FrontTroop.h"

#include "engine/look/Figure.h"
#include "game/battle/defenders/TankerMoveController.h"
#include "game/battle/units/HPController.h"
#include "game/castle/CastleManager.h"
#include "game/core/Levels.h"
#include "game/troops/ShapeData.h"
#include "game/troops/TroopUpgrades.h"

namespace drask {

using namespace engine;

namespace {

const Tag TroopGeneratorStr{"TroopGenerator"};
constexpr int kLastFrontLook = 2497;  // from this level on, upgrades only play effects

const Ref<Object>& Soldiers() { return FieldUnits::Instance().TroopContainer; }
bool IsAway() { return Formations::Instance().frontTroopCase == kAwayField; }

}  // namespace

void FrontTroop::UpgradeFrontTroop2(int frontTroopLevel) {
  if (frontTroopLevel >= kLastFrontLook && frontTroopLevel - 1 >= TroopUpgrades::Instance().FrontTroopLvLimit)
    return;
  for (const Growth& growth : FrontTroopGrowth().GrowthsAt(frontTroopLevel)) {
    const int row = growth.slot / kSoldierColumns, column = growth.slot % kSoldierColumns;
    if (growth.kind == Growth::Kind::Add) {
      FrontTroopArrange(row, column);
      continue;
    }
    Wear(frontTroop[row][column], growth);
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
    const FieldUnits::Unit& soldier = frontTroop[row][column];
    if (auto* shape = soldier ? soldier->Get<ShapeData>() : nullptr) shape->Wear(troop[slot].gear);
  }
}

void FrontTroop::PlaceBehindGate(Object& soldier) {
  Random& random = World::Current().random;
  if (!IsAway()) {
    soldier.SetPosition({0, 0, random.Int(-7, -3)});
    return;
  }
  const float x = static_cast<float>(random.Int(-3, 0)), z = static_cast<float>(random.Int(-3, 0));
  soldier.SetPosition(Formations::Instance().spawnPos + glm::vec3(x, 0.078f, z));
}

bool FrontTroop::IsComing(const Object& soldier) {
  const auto* mover = soldier.Get<TankerMoveController>();
  return mover && mover->IsComing();
}

void FrontTroop::FrontTroopArrange(int row, int column) {
  FieldUnits::Unit& soldier = frontTroop[row][column];
  const bool isAway = IsAway();
  const FieldUnits::TemplatePtr unitTemplate = troops[row][column];
  if (!soldier && (isAway || !unitTemplate)) return;

  ControlDoor();
  if (!soldier) {
    soldier = World::Current().pool.Spawn(*unitTemplate, Soldiers(), [&](Object& o) { PlaceBehindGate(o); });
  } else {
    if (!isAway) soldier->SetActive(true);  // dead soldiers are revived at home only
    if (auto* agent = soldier->Get<NavAgent>()) agent->SetEnabled(false);
    PlaceBehindGate(*soldier);
  }

  if (auto* mover = soldier->Get<TankerMoveController>()) {
    mover->isSetComplete = false;
    mover->originPos = Formations::Instance().Positions().soldiers[row][column];
    mover->CommandSet(Formations::Instance().frontTroopCase);
    mover->AttackPosCal();
  }
  if (auto* hp = soldier->Get<HPController>()) hp->HPreset();
}

void FrontTroop::FrontTroopRearrange(int row, int column) {
  FieldUnits::Unit& soldier = frontTroop[row][column];
  const glm::vec3 position = Formations::Instance().Positions().soldiers[row][column];
  if (!soldier && troops[row][column]) {
    soldier = World::Current().pool.Spawn(*troops[row][column], Soldiers());
    const auto troop = FrontTroopGrowth().TroopAt(Levels::Instance().frontTroopLevel);
    if (auto* shape = soldier->Get<ShapeData>()) shape->Wear(troop[row * kSoldierColumns + column].gear);
  }
  if (!soldier) return;
  auto* mover = soldier->Get<TankerMoveController>();
  const bool isNewPosition = mover && std::exchange(mover->originPos, position) != position;
  if (IsComing(*soldier))
    return isNewPosition ? mover->CommandSet(Formations::Instance().frontTroopCase) : void();
  soldier->SetPosition(position);
  if (soldier->IsActiveSelf()) return;
  soldier->SetActive(true);  // it was dead
  if (auto* figure = soldier->Get<Figure>()) figure->Appear();
}

void FrontTroop::SetTroop() {
  if (!Soldiers()) return;
  if (doorCor.IsRunning()) CastleManager::Instance()->OpenDoor(true);  // the battle's start has closed it
  for (Object* soldier : Soldiers()->Children()) {
    if (auto* hp = soldier->Get<HPController>()) hp->HPreset();
    if (IsComing(*soldier)) continue;  // the battle does not wait for it
    soldier->SetRotation({1, 0, 0, 0});
    if (auto* mover = soldier->Get<TankerMoveController>()) mover->isSetComplete = true;
  }
  Routines::Kill(TroopGeneratorStr);
  Routines::Run(TroopGenerator(), {.tag = TroopGeneratorStr, .owner = CastleManager::Instance()->object});
}

Routine FrontTroop::TroopGenerator() {
  co_await Seconds(0.1f);
  const auto troop = FrontTroopGrowth().TroopAt(Levels::Instance().frontTroopLevel);
  for (size_t slot = 0; slot < troop.size(); slot++)
    if (troop[slot].exists) FrontTroopRearrange(slot / kSoldierColumns, slot % kSoldierColumns);
}

void FrontTroop::ControlDoor() {
  Routines::Replace(doorCor, controlDoor(), {.owner = CastleManager::Instance()->object});
}

Routine FrontTroop::controlDoor() {
  CastleManager::Instance()->OpenDoor(true);
  co_await Seconds(3);
  while (IsAnySoldierInside()) co_await NextFrame();
  CastleManager::Instance()->OpenDoor(false);
}

bool FrontTroop::IsAnySoldierInside() const {
  constexpr float kBeforeGate = 3;
  return !IsAway() && Soldiers() && std::ranges::any_of(Soldiers()->Children(), [](const Object* soldier) {
    return IsComing(*soldier) && soldier->Position().z < kBeforeGate;
  });
}

void FrontTroop::ToggleTankerMoveScript(bool isEnable) {
  if (!Soldiers()) return;
  for (Object* soldier : Soldiers()->Children())
    if (auto* mover = soldier->Get<TankerMoveController>()) mover->SetEnabled(isEnable);
}

void FrontTroop::UpdateFrontTroopStat() { FieldUnits::UpdateStats(Soldiers()); }

}  // namespace drask
