#include "game/battle/units/MoveBase.h"

#include "engine/clock/Clock.h"
#include "game/battle/Battles.h"
#include "game/battle/blows/Attack.h"
#include "game/battle/enemies/SuicideBomb.h"
#include "game/battle/units/HPController.h"
#include "game/battle/units/StatController.h"
#include "game/battle/units/TimedEffects.h"
#include "game/core/GameFlow.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kCrowdGap = 0.6f;         // the crowd simulation stops two bodies a little before they touch
constexpr float kMaxContactDistance = 6;  // at which two bodies can still touch each other

float RadiusOf(const NavAgent& agent) { return agent.radius * agent.crowdRadiusFactor; }

}  // namespace

void MoveBase::OnCreate() {
  statController = object->Get<StatController>();
  effects = &TimedEffects::Of(*object);
  attack = object->Get<Attack>();
  suicideBomb = object->Get<SuicideBomb>();
  agent = object->Get<NavAgent>();
  animator = object->Get<Animator>();
  hpController = object->Get<HPController>();
  flow = &GameFlow::Instance();
  battles = &Battles::Instance();
}

Routine Cooldown(const StatController* stat, bool* isReady, float* roundingError) {
  constexpr float kExtraPause = 0.105f;  // added to every pause
  const float speed = stat->finalAttackSpeed, step = Clock::kStepSeconds;
  const float pause = kExtraPause + (speed > 0 ? 1 / speed : 1) - *roundingError;
  const float roundedPause = std::round(pause / step) * step;
  *roundingError = roundedPause - pause;
  co_await Seconds(roundedPause);
  *isReady = true;
}

void MoveBase::StartCooldown(const Tag& routineTag) {
  isReadyAttack = false;
  Routines::Run(Cooldown(statController, &isReadyAttack, &cooldownRoundingError_),
                {.tag = routineTag, .owner = object});
}

void MoveBase::SetWalkAnimation(bool walks) {
  if (animator) animator->SetBool(UnitNames::ANIM_MOVE, walks);
}

void MoveBase::StandStill() {
  if (!agent) return;
  agent->SetEnabled(true);
  agent->isStopped = true;
}

void MoveBase::SwitchOffAgent() {
  if (!agent || !agent->enabled()) return;
  agent->isStopped = true;
  agent->SetEnabled(false);
}

void MoveBase::WalkTo(const glm::vec3& point, float speed) {
  SetWalkAnimation(true);
  if (!agent) return;
  agent->SetEnabled(true);
  agent->isStopped = false;
  agent->speed = speed;
  agent->SetDestination(point);
}

void MoveBase::PutAt(const glm::vec3& point) {
  object->SetPosition(point);
  if (agent) agent->Warp(point);
}

void MoveBase::Face(const glm::vec3& point) {
  const glm::vec3 here = object->Position();
  object->LookAt({point.x, here.y, point.z});
}

float MoveBase::SquaredDistanceTo(const glm::vec3& point) const {
  const glm::vec3 offset = point - object->Position();
  return glm::dot(offset, offset);
}

bool MoveBase::Reaches(const Object& victim, float range) const {
  const float squaredDistance = SquaredDistanceTo(victim.Position());
  if (squaredDistance <= range * range) return true;
  const auto* victimAgent =
      agent && squaredDistance < kMaxContactDistance * kMaxContactDistance ? victim.Get<NavAgent>() : nullptr;
  if (!victimAgent) return false;
  const float contactDistance = RadiusOf(*agent) + RadiusOf(*victimAgent) + kCrowdGap;
  return squaredDistance <= contactDistance * contactDistance;
}

}  // namespace drask
