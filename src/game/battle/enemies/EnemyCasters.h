// Large enemies that stop from time to time and cast a skill that hits all defenders around them.
#pragma once

#include "engine/animation/Animator.h"
#include "engine/object/Template.h"

namespace drask {

class EnemyMoveController;

class EnemyCaster : public engine::Component {
 public:
  float castingDelay = 4;  // seconds that a cast holds the enemy still
  float clapRange = 0;
  float clapDamage = 0;  // ignores armor

  void OnCreate() override;
  void OnEnable() override;  // starts the casts
  void Damage();             // called at the hit frame of the cast's animation

 protected:
  EnemyCaster(float range, float damage) : clapRange(range), clapDamage(damage) {}

  virtual void FireBullet() {}

 private:
  engine::Routine _SkillHandler();
  EnemyMoveController* enemyMoveController_ = nullptr;
  engine::Animator* animator_ = nullptr;
};

// Claps its hands: the ground shakes.
class EnemyClap : public EnemyCaster {
 public:
  EnemyClap() : EnemyCaster(23, 1'000'000) {}
};

// Slams the ground and sends a bullet in each of six directions.
class EnemySixWayFire : public EnemyCaster {
 public:
  EnemySixWayFire() : EnemyCaster(15, 3'000'000) {}
  float BulletDamage = 2'400'000;
  const engine::Template* Bullet = nullptr;

 protected:
  void FireBullet() override;
};

// Hits only heroes on the field. An object with the tag "Wall" would stop it, too, but the game has none.
class EnemySixWayFireBullet : public engine::Component {
 public:
  float startSpeed = 40;
  const engine::Template* HitEffect = nullptr;

  void InitBullet(const glm::vec3& direction, float damage);
  void OnTriggerEnter(engine::Object& other) override;

 private:
  float damage_ = 0;
};

}  // namespace drask
