// Makes a scenery figure play its death animation: as soon as it appears if `isDirectAction` is set, else
// only in a battle away from castle and town, `dieDelay` seconds after the figure's first frame there.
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
