#include "game/battle/defenders/HeroBase.h"

#include "game/battle/blows/Attack.h"
#include "game/battle/blows/HealAttack.h"
#include "game/battle/units/HPController.h"
#include "game/battle/units/StatController.h"
#include "game/core/GameFlow.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kSinkStep = 0.02f;  // distance per simulation step

}  // namespace

void HeroBase::OnCreate() {
  attack = object->Get<Attack>();
  healAttack = object->Get<HealAttack>();
  statController = object->Get<StatController>();
  flow = &GameFlow::Instance();
}

void HeroBase::OnEnable() {
  heroState = HeroState::Idle;
  isReadyAttack = true;
  object->SetRotation(glm::quat(1, 0, 0, 0));
  OriginPos = object->Position();
}

void HeroBase::OnStep() {
  if (!flow->isGameOver) return StepFighting();
  // The unit sinks with the castle.
  if (const glm::vec3 position = object->Position(); position.y > 0)
    object->SetPosition(position - glm::vec3(0, kSinkStep, 0));
}

void HeroBase::StepFighting() {
  if (heroState == HeroState::Attacking) return AttackTarget();
  if (heroState == HeroState::Idle) FindTarget();
}

void HeroBase::FindTarget() {
  if (target) return;
  const TargetLists& lists = TargetLists::Instance();
  const EnemyRef candidate = EnemyRef::Of(
      TargetPicker::PickRandom({&lists.spawnedMobList, &lists.spawnedBossMobList, &lists.spawnedFlyMobList}));
  if (!candidate.IsAlive()) return;
  // Measured from the castle and not from the unit: all units with the same range start to shoot at the same
  // distance.
  const glm::vec3 enemyPosition = candidate.object->Position();
  if (glm::dot(enemyPosition, enemyPosition) > statController->powFinalAttackRange) return;
  targetWithComponents_ = candidate;
  target = candidate.object;
  heroState = HeroState::Attacking;
}

void HeroBase::AttackTarget() {
  if (!target || !targetWithComponents_.IsAlive() || !IsInRange(*target)) return DropTarget();
  if (!isReadyAttack) return;
  Face(target->Position());
  Routines::Run(attack->_Fire(targetWithComponents_.object, targetWithComponents_.hpController),
                {.tag = Attack::kWallUnitAttackTag, .owner = object});
  StartCooldown();
}

void HeroBase::DropTarget() {
  target = nullptr;
  targetWithComponents_ = {};
  heroState = HeroState::Idle;
}

void HeroBase::Face(const glm::vec3& point) { object->LookAt({point.x, object->Position().y, point.z}); }

bool HeroBase::IsInRange(const Object& other) const {
  const glm::vec3 offset = other.Position() - object->Position();
  return glm::dot(offset, offset) <= statController->powFinalAttackRange;
}

void HeroBase::StartCooldown() {
  isReadyAttack = false;
  Routines::Run(Cooldown(statController, &isReadyAttack, &cooldownRoundingError_), {.owner = object});
}

}  // namespace drask
