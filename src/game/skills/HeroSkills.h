// The castable skills of one hero, made from the list in his record when he takes his place.
#pragma once

#include "game/skills/SkillBase.h"

namespace drask {

class HeroInfo;
class TankerMoveController;
class HPController;
class ItemHandler;

// Holds a unit on foot where it stands, while it casts. Pinned, nobody pushes it aside.
void HoldForSkill(TankerMoveController& mover, float duration, bool isPinned);

class HeroSkills : public engine::Component {
 public:
  void TakePlace();                      // learns what his record lists, and shows its buttons
  void LeavePlace();                     // the buttons go
  void Learn(const ActiveSkill& skill);  // one more

  void UpdateSkillValues();
  const std::vector<std::unique_ptr<SkillBase>>& Skills() const { return skills_; }
  SkillBase* Find(const ActiveSkill& skill) const;

  // Whom he fights now, or none.
  engine::Object* Target() const;
  void StopInSkillMotion(float duration, bool isPinned);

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
  bool HasFallen() const;  // and has not left the field yet

  std::vector<std::unique_ptr<SkillBase>> skills_;
};

}  // namespace drask
