// A scenery figure that plays its death animation when it appears, or some seconds after the start of a
// battle away from the castle.
#pragma once

#include "engine/animation/Animator.h"

namespace drask {

class DiePos : public engine::Component {
 public:
  float dieDelay = 0;
  bool isDirectAction = false;

  void OnEnable() override { isTriggered_ = false; }
  void OnFrame() override;

 private:
  void DieAction();
  bool isTriggered_ = false;
};

}  // namespace drask
