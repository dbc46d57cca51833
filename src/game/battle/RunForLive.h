// The one of the Drask who gets away: after a won day he runs across the field for his life, until nobody
// sees him any more.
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
  bool hasWon_ = false;  // the battle that ends
};

}  // namespace drask
