// Aims a skill: after a tap on its button, a finger on the field moves the mark, and lifting the finger casts
// the skill there. Lifting it over the interface or the sky cancels, and so does a later tap on the button.
// A mouse moves the mark even while no mouse button is pressed. If the player points at an enemy that the
// skill affects, the mark is on the ground below it; buildings don't count.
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

  // Starts to aim the skill: the field darkens, nothing is paid yet. If the skill is being aimed already,
  // cancels the aiming.
  void ToggleAiming(SkillBase& skill);
  bool Cancel();                                                     // false if no skill was being aimed
  void CancelIfAiming(const SkillBase& skill);                       // only if this skill is being aimed
  bool IsWaitingForFinger() const { return skill_ && finger_ < 0; }  // no finger is on the field yet
  bool IsFingerAiming() const { return finger_ >= 0; }               // the mark follows a finger
  bool IsAiming(const SkillBase& skill) const { return skill_ == &skill; }

  void OnCreate() override;
  void OnFrame() override;

 private:
  void HandleFingerDown(const engine::Finger& finger);
  void HandleFingerUp(const engine::Finger& finger);
  void AimAt(glm::vec2 screen);  // sets `point_`, and shows the mark there

  SkillBase* skill_ = nullptr;  // the aiming is cancelled before the skill is destroyed
  int finger_ = -1;
  DoubleClickBlocker doubleClickBlocker_;
  std::optional<glm::vec3> point_;  // on the ground; none if the player points at the sky
};

}  // namespace drask
