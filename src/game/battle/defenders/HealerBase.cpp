#include "game/battle/defenders/HealerBase.h"

#include "game/battle/blows/HealAttack.h"
#include "game/battle/defenders/Wounded.h"

namespace drask {

using namespace engine;

void HealerBase::FindTarget() {
  target = FirstWoundedAlly(AllyKinds::HeroesAndSoldiers);
  if (target) heroState = HeroState::Attacking;
}

void HealerBase::AttackTarget() {
  if (!target || !IsWounded(*target) || !IsInRange(*target)) return DropTarget();
  if (!isReadyAttack) return;
  Face(target->Position());
  Routines::Run(healAttack->_Fire(target), {.owner = object});
  StartCooldown();
}

}  // namespace drask
