// How a healer heals: it shoots a ball of light at a wounded ally.
#pragma once

#include "engine/animation/Animator.h"
#include "engine/object/Template.h"

namespace drask {

class HeroInfo;
class StatController;

class HealAttack : public engine::Component {
 public:
  const engine::Template* Bullet = nullptr;
  int healAmount = 0;
  float attackDelay = 0.3f;
  // Copied from the hero's items, but without effect: only attacks on enemies earn these.
  float hitMithril = 0, hitExp = 0;
  int hitHp = 0, hitHpCastle = 0, hitMpCastle = 0;

  void OnCreate() override;
  engine::Routine _Fire(engine::Ref<engine::Object> target);
  void SetDamage();  // the amount of the next heal
  void SetAttackSpeed(float speed);

 private:
  engine::Animator* animator_ = nullptr;
  StatController* stat_ = nullptr;
  HeroInfo* heroInfo_ = nullptr;
};

}  // namespace drask
