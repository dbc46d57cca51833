#include "game/battle/enemies/EnemyCasters.h"

#include "game/battle/Battles.h"
#include "game/battle/blows/HitEffects.h"
#include "game/battle/blows/NearbyUnits.h"
#include "game/battle/enemies/EnemyMoveController.h"
#include "game/battle/units/HPController.h"
#include "game/battle/units/TimedEffects.h"
#include "game/core/Effects.h"
#include "game/core/UnitNames.h"
#include "game/ui/CamShake.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kFirstCast = 10;           // seconds that the enemy fights before its first cast
constexpr glm::vec2 kCastInterval{5, 10};  // seconds, chosen at random between these limits
constexpr float kSideFactor = 1.725f;      // makes the six directions about 60 degrees apart
constexpr float kBulletHeight = 4;
const Tag kCasting{"Casting"};
const Tag kWall{"Wall"}, kHitFrame{"strike"};

}  // namespace

void EnemyCaster::OnCreate() {
  enemyMoveController_ = object->Get<EnemyMoveController>();
  animator_ = object->Get<Animator>();
  if (animator_)
    animator_->onEvent.push_back([this](const Tag& event) {
      if (event == kHitFrame) Damage();
    });
}

void EnemyCaster::OnEnable() { Start(_SkillHandler()); }

Routine EnemyCaster::_SkillHandler() {
  while (Battles::Instance().isWaiting()) co_await NextStep();
  co_await Seconds(kFirstCast);
  EnemyMoveController& mover = *enemyMoveController_;
  while (mover.heroState != MoveBase::HeroState::Dead) {
    while (!mover.effects->MayCast()) co_await NextStep();
    mover.effects->Give({.kind = kCasting,
                         .seconds = castingDelay,
                         .preventedActions = TimedEffects::MoveAction | TimedEffects::StrikeAction});
    mover.DropTarget();
    mover.heroState = MoveBase::HeroState::Idle;
    if (mover.agent) mover.agent->SetEnabled(false);
    co_await NextStep();
    if (animator_) {
      animator_->SetBool(UnitNames::ANIM_MOVE, false);
      animator_->SetBool(UnitNames::ANIM_SKILL, true);
    }
    co_await Seconds(castingDelay);
    if (mover.heroState == MoveBase::HeroState::Dead) co_return;
    if (mover.agent) {
      mover.agent->SetEnabled(true);
      mover.agent->isStopped = false;
    }
    co_await Seconds(object->world.random.Float(kCastInterval.x, kCastInterval.y));
  }
}

void EnemyCaster::Damage() {
  FireBullet();
  HitEffects::Instance().ShowQuake(object->Position(), clapRange);
  CamShake::Instance()->ShakeShot(/*duration=*/0.4f, /*magnitude=*/0.16f);
  for (HPController* defender :
       Nearby<HPController>(object->world, object->Position(), clapRange, kPlayerUnitMask))
    defender->GetTrueDamage(clapDamage);
}

void EnemySixWayFire::FireBullet() {
  if (!Bullet) return;
  const glm::vec3 forward = object->Forward(), right = object->Right() * kSideFactor;
  for (const glm::vec3& direction :
       {forward, forward + right, forward - right, -forward, -forward + right, -forward - right})
    object->world.pool.Spawn(*Bullet, Battles::Instance().SkillEffectContainer, [&](Object& bullet) {
      bullet.SetPosition(object->Position() + glm::normalize(direction) + glm::vec3(0, kBulletHeight, 0));
      bullet.Get<EnemySixWayFireBullet>()->InitBullet(direction, BulletDamage);
    });
}

void EnemySixWayFireBullet::InitBullet(const glm::vec3& direction, float damage) {
  damage_ = damage;
  if (auto* body = object->Get<Body>()) body->velocity = glm::normalize(direction) * startSpeed;
  object->LookAt(object->Position() + direction);
}

void EnemySixWayFireBullet::OnTriggerEnter(Object& other) {
  const bool isHero = other.tag == UnitNames::TAG_TANKER_HERO;
  if (!isHero && other.tag != kWall) return;
  if (auto* defender = isHero ? other.Get<HPController>() : nullptr) defender->GetTrueDamage(damage_);
  ShowEffect(HitEffect, object->Position() - glm::vec3(0, kBulletHeight - 1, 0));
  object->world.pool.Despawn(object);
}

}  // namespace drask
