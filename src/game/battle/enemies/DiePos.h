// A figure of the scenery that plays its death when it shows, or some time after an away battle has begun.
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
