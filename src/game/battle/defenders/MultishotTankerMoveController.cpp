#include "game/battle/defenders/MultishotTankerMoveController.h"

#include "game/battle/Battles.h"
#include "game/battle/blows/Volley.h"
#include "game/battle/units/StatController.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kSquaredVolleyRange = 500;

}  // namespace

void MultishotTankerMoveController::OnEnable() {
  TankerMoveController::OnEnable();
  targets.clear();
}

void MultishotTankerMoveController::FindTargetDG() {
  if (battles->isWaiting()) return;
  const TargetLists& lists = TargetLists::Instance();
  TargetPicker::FillUp(targets, NUM_MULTISHOT,
                       {&lists.spawnedBossMobList, &lists.spawnedFlyMobList, &lists.spawnedMobList},
                       object->Position(), kSquaredVolleyRange);
  if (!targets.empty()) heroState = HeroState::Attacking;
}

void MultishotTankerMoveController::TraceTarget(bool ignoresOrders) {
  if (!ignoresOrders) return TankerMoveController::TraceTarget(false);  // outside dungeons
  if (!isReadyAttack) return;
  TargetPicker::RemoveDead(targets);
  if (targets.empty()) {
    DropTarget();
    heroState = HeroState::Idle;
    return;
  }
  // The unit follows the first target, and doesn't shoot while that is out of range.
  target = targets.front().object;
  const glm::vec3 targetPosition = target->Position();
  if (SquaredDistanceTo(targetPosition) > statController->powFinalAttackRange) return ChaseTo(targetPosition);
  StopToStrike(targetPosition);
  FireVolley(*attack, targets, Attack::kFieldUnitAttackTag);
  StartCooldown("AttackCoolDown");
}

}  // namespace drask
