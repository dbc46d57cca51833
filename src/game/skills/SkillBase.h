// One active skill of a hero in the battle: its cost and cool-down, whether it is ready, and its button.
#pragma once

#include "game/skills/ActiveSkill.h"

namespace drask {

class HeroSkills;
class SkillButtonBase;

class SkillBase {
 public:
  SkillBase(HeroSkills& owner, const ActiveSkill& skill) : skill_(&skill), owner_(&owner) {}

  const ActiveSkill& Definition() const { return *skill_; }
  HeroSkills& Owner() const { return *owner_; }
  float Range() const { return numbers_.range; }

  int manaCost = 0;
  float coolTime = 0;  // seconds
  bool isReady = true;
  bool isCool = false;  // still cooling down

  void CastSkill();                     // the button's action: casts the skill, or starts or cancels aiming
  bool CastAt(const glm::vec3& point);  // pays and casts the skill; false if that isn't possible now
  // Casts without the player, an aimed skill at the hero's target. False if that isn't possible now, or if
  // the skill waits for enemies (see `targetKinds`).
  bool AutoCast();
  bool CheckMpEnough();     // also shows the result on the button
  void UpdateSkillValue();  // reads the skill's numbers and the hero's stats again
  void ResetSkill();        // ends the cool-down

  void InitSkillButton();
  void OffSkillButton();      // removes the button
  void DisableSkillButton();  // shows that the hero is dead
  void CoolDown(float elapsed);
  void ShowState();  // updates the button

 private:
  bool CanCast();
  bool HasTarget(const glm::vec3& point) const;
  void CalculateCooltime();  // subtracts the bonuses from the cool-down and from the cost
  void StartCooldown();
  void Launch(const glm::vec3& point);

  const ActiveSkill* skill_;
  HeroSkills* owner_;
  SkillNumbers numbers_;
  CasterPower power_;
  bool isInit_ = false;
  bool isMpEnough_ = true;
  float cooldownLeft_ = 0;
  engine::Ref<SkillButtonBase> button_;
  engine::RoutineHandle lastCast_;  // the routine of the last cast
};

}  // namespace drask
