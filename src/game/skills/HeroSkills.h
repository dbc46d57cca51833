// The active skills of one hero, created from his save record when he is placed in a slot.
#pragma once

#include "game/skills/SkillBase.h"

namespace drask {

class HeroInfo;
class TankerMoveController;
class HPController;
class ItemHandler;

// Makes a unit on the field stand still for `duration` seconds, for example while it casts. If
// `cantBePushed`, other units can't push it aside meanwhile.
void StandStillFor(TankerMoveController& mover, float duration, bool cantBePushed);

class HeroSkills : public engine::Component {
 public:
  void LoadSkills();                     // creates the skills of his record and their buttons
  void UnloadSkills();                   // removes the skills and their buttons
  void Learn(const ActiveSkill& skill);  // adds one skill and its button

  void UpdateSkillValues();  // called when SkillController has updated the hero's stats
  const std::vector<std::unique_ptr<SkillBase>>& Skills() const { return skills_; }
  SkillBase* Find(const ActiveSkill& skill) const;

  // The hero's current target, or none.
  engine::Object* Target() const;
  // Makes this hero stand still, as StandStillFor does. Does nothing if he is on the castle's wall.
  void StopInSkillMotion(float duration, bool cantBePushed);

  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;
  void OnStep() override;
  void OnFrame() override;
  void OnReuse() override;

  HeroInfo* heroInfo = nullptr;
  HPController* hpController = nullptr;
  StatController* stat = nullptr;
  ItemHandler* itemHandler = nullptr;

 private:
  bool HasFallen() const;  // dead, but still on the field

  std::vector<std::unique_ptr<SkillBase>> skills_;
};

}  // namespace drask
