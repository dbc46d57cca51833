#include "game/battle/units/EnemyCatapultMoveController.h"

#include "game/battle/units/EnemyHpController.h"
#include "game/core/GameManager.h"
#include "game/skills/StatController.h"

namespace drask {

void EnemyCatapultMoveController::OnStep() {
  if (enemyHpController->currentHp == 0 || isSkillCasting) return;
  if (instanceGM->isGameOver) return WalkOnAfterDefeat();
  if (heroState != HeroState::Idle) return EnemyMoveController::OnStep();
  if (!IsHomeBattle()) return;  // away from home it has nothing to shoot at
  if (HasLeftField()) return enemyHpController->ForceDeath();
  if (canMove) MoveToCastle();
}

void EnemyCatapultMoveController::MoveToCastle() {
  Face(GameManager::castleFakePosition);
  LeaveMesh();
  Face(object->Position() - glm::vec3(0, 0, 1));  // straight on, whoever is in the way
  heroState = HeroState::AttackCastle;
}

void EnemyCatapultMoveController::AttackCastle() {
  if (object->Position().z > statController->finalAttackRange)
    object->SetPosition(object->Position() +
                        object->Forward() * (statController->finalMoveSpeed * object->world.clock.delta));
  else if (isReadyAttack && instanceGM->Castle) Strike(*instanceGM->Castle);
}

}  // namespace drask
