// Aims a skill: after the tap on its button a finger goes down on the field, moves the mark, and lets the
// skill fall where it is lifted. Lifted over the interface or in the sky it casts nothing; neither does a
// second tap on the button. A mouse leads the mark before it is pressed. On an enemy's body the mark lies at
// his feet.
#pragma once

#include "engine/object/World.h"
#include "game/ui/DoubleClick.h"

namespace engine {
struct Finger;
}

namespace drask {

class SkillBase;

class SkillAiming : public engine::Component {
 public:
  static SkillAiming* Instance() { return engine::World::Single<SkillAiming>("SkillAiming"); }

  void Arm(SkillBase& skill);             // the field darkens; nothing is paid yet
  bool Cancel();                          // false when nothing was aimed
  void CancelOf(const SkillBase& skill);  // … if it is the one
  bool IsActivated() const { return skill_ && finger_ < 0; }
  bool IsLocked() const { return finger_ >= 0; }  // the mark follows a finger

  void OnCreate() override;
  void OnFrame() override;

 private:
  void HandleFingerDown(const engine::Finger& finger);
  void HandleFingerUp(const engine::Finger& finger);
  void ShowMark(glm::vec2 screen);

  SkillBase* skill_ = nullptr;  // cancelled before it goes
  int finger_ = -1;
  DoubleClick clicks_;
  std::optional<glm::vec3> point_;  // none in the sky
};

}  // namespace drask
