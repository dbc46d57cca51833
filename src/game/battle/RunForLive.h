// A Drask that escapes after a won day: it runs across the field until it is out of sight.
#pragma once

#include "engine/animation/Animator.h"

namespace drask {

class RunForLive : public engine::Component {
 public:
  void OnCreate() override;
  void OnEnable() override;
  void OnStep() override;

 private:
  glm::vec3 InitPos{0};
  bool hasWon_ = false;  // the player has won the day, but not left the battle yet
};

}  // namespace drask
