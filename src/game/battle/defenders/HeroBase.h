// A defender on the castle wall. It stands still and shoots at one enemy at a time.
#pragma once

#include "game/battle/blows/TargetPicker.h"
#include "game/battle/units/MoveBase.h"

namespace drask {

class HealAttack;

class HeroBase : public engine::Component {
 public:
  using HeroState = MoveBase::HeroState;  // only Idle and Attacking here

  engine::Ref<engine::Object> target;
  HeroState heroState = HeroState::Idle;
  glm::vec3 OriginPos{0};  // the unit's place on the wall

  void OnCreate() override;
  void OnEnable() override;
  void OnReuse() override { DropTarget(); }
  void OnStep() override;

 protected:
  virtual void FindTarget();
  virtual void AttackTarget();
  // Called each step, except after a defeat.
  virtual void StepFighting();

  void DropTarget();
  void Face(const glm::vec3& point);
  bool IsInRange(const engine::Object& other) const;
  void StartCooldown();

  bool isReadyAttack = true;
  Attack* attack = nullptr;
  HealAttack* healAttack = nullptr;
  StatController* statController = nullptr;
  const GameFlow* flow = nullptr;

 private:
  EnemyRef targetWithComponents_;    // the enemy in `target`, with its components looked up once
  float cooldownRoundingError_ = 0;  // seconds by which rounding made the last pause too long
};

// Unused: heroes of the type "tanker" (see HeroInfo) stand only on the field.
class TankerBase : public HeroBase {};

}  // namespace drask
