#include "game/battle/defenders/MultiShotHeroBase.h"

#include "game/battle/blows/Volley.h"
#include "game/battle/units/StatController.h"

namespace drask {

using namespace engine;

void MultiShotHeroBase::StepFighting() {
  if (!isReadyAttack) return;
  AttackTarget();
}

void MultiShotHeroBase::AttackTarget() {
  const TargetLists& lists = TargetLists::Instance();
  TargetPicker::RemoveDead(targets);
  TargetPicker::FillUp(targets, NUM_MULTISHOT,
                       {&lists.spawnedBossMobList, &lists.spawnedFlyMobList, &lists.spawnedMobList},
                       object->Position(), statController->powFinalAttackRange);
  if (targets.empty()) return DropTarget();

  target = targets.front().object;
  heroState = HeroState::Attacking;
  Face(target->Position());
  FireVolley(*attack, targets, Attack::kWallUnitAttackTag);
  StartCooldown();
}

}  // namespace drask
