#include "game/battle/enemies/EnemyCatapultMoveController.h"

#include "game/battle/enemies/EnemyHpController.h"
#include "game/battle/units/StatController.h"
#include "game/battle/units/TimedEffects.h"
#include "game/core/GameFlow.h"

namespace drask {

void EnemyCatapultMoveController::OnStep() {
  const bool isFree = effects->MayStrike() && !flow->isGameOver;
  if (enemyHpController->currentHp == 0 || !isFree || heroState != HeroState::Idle)
    return EnemyMoveController::OnStep();
  if (!StormsWall()) return;  // elsewhere it has nothing to shoot at
  if (HasLeftField()) return enemyHpController->ForceDeath();
  MoveToCastle();
}

void EnemyCatapultMoveController::MoveToCastle() {
  if (flow->isGameOver) return EnemyMoveController::MoveToCastle();  // the gate stands open
  SetMoving(true);
  LeaveForWall();  // straight on, whoever is in the way
}

}  // namespace drask
