// Fires the shots of the player's towers, the enemies' towers and the town's guardian statues.
#pragma once

#include "engine/animation/Animator.h"
#include "engine/object/Template.h"
#include "game/battle/blows/Attack.h"

namespace drask {

class AttackTower : public engine::Component {
 public:
  enum class TowerAttackType { normalType, sunken };  // a sunken tower's thorn rises beside its target

  // Set by the template.
  const engine::Template* Bullet = nullptr;
  TowerAttackType towerAttackType = TowerAttackType::normalType;

  void OnCreate() override;

  Hit SetDamage(const engine::Object& target) const;  // what a shot deals to that target
  void Fire(engine::Object* target);

 private:
  StatController* stat_ = nullptr;
  engine::Animator* animator_ = nullptr;
};

}  // namespace drask
