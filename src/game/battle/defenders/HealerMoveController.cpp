#include "game/battle/defenders/HealerMoveController.h"

#include "game/battle/Battles.h"
#include "game/battle/blows/HealAttack.h"
#include "game/battle/defenders/Wounded.h"
#include "game/battle/units/StatController.h"
#include "game/core/UnitNames.h"

namespace drask {

using namespace engine;

void HealerMoveController::OnCreate() {
  TankerMoveController::OnCreate();
  healAttack_ = object->Get<HealAttack>();
}

void HealerMoveController::OnEnable() {
  TankerMoveController::OnEnable();
  if (object->tag == UnitNames::TAG_SUMMONED) isSetComplete = true;
  SetAtkPos();
}

void HealerMoveController::OnStep() {
  if (battles->state() == Battle::State::Wait) return;
  // In the state Revival a unit attacks an enemy nearby; a healer doesn't.
  if (heroState == HeroState::Revival) heroState = HeroState::Idle;
  TankerMoveController::OnStep();
}

// Finds a wounded ally at any distance. With a target already, it only drops that one; the next call
// searches.
void HealerMoveController::FindTarget() {
  if (battles->isWaiting()) return;
  if (target) {
    DropTarget();
    heroState = HeroState::Idle;
    return;
  }
  target = FirstWoundedAlly(AllyKinds::HeroesSoldiersSoulsAndGuards);
  if (target) heroState = HeroState::Attacking;
}

void HealerMoveController::TraceTarget(bool) {
  if (!target) return EndChase();
  // A heal that has started is never interrupted.
  if (animator &&
      (animator->IsInState(UnitNames::ANIM_ATTACK_A) || animator->IsInState(UnitNames::ANIM_ATTACK_B)))
    return;
  if (!IsWounded(*target)) {
    DropTarget();
    return EndChase();
  }
  const glm::vec3 targetPosition = target->Position();
  if (SquaredDistanceTo(targetPosition) > statController->powFinalAttackRange)
    return WalkTo(targetPosition, statController->finalMoveSpeed);
  StopToStrike(targetPosition);
  HealTarget();
}

void HealerMoveController::HealTarget() {
  if (!isReadyAttack || !target) return;
  Routines::Run(healAttack_->_Fire(target), {.owner = object});
  StartCooldown("AttackCoolDown");
}

void HealerMoveController::CommandGo() {
  heroState = HeroState::Go;
  SetAtkPos();
  TankerMoveController::CommandGo();
}

}  // namespace drask
