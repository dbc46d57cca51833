#include "game/battle/enemies/EnemyCatapultMoveController.h"

#include "game/battle/enemies/EnemyHpController.h"
#include "game/battle/units/StatController.h"
#include "game/battle/units/TimedEffects.h"
#include "game/core/GameFlow.h"

namespace drask {

void EnemyCatapultMoveController::OnStep() {
  const bool canAct = effects->MayStrike() && !flow->isGameOver;
  if (enemyHpController->currentHp == 0 || !canAct || heroState != HeroState::Idle)
    return EnemyMoveController::OnStep();
  if (!IsWallTheGoal()) return;  // without a castle to attack, it does nothing
  if (IsOutOfBounds()) return enemyHpController->ForceDeath();
  MoveToCastle();
}

void EnemyCatapultMoveController::MoveToCastle() {
  if (flow->isGameOver) return EnemyMoveController::MoveToCastle();  // into the fallen castle
  SetWalkAnimation(true);
  BeginStraightWalkToWall();  // without avoiding other units
}

}  // namespace drask
