// Slides its widget out of sight while one of the animator's bools has the given value, and back in when none
// has. It moves in real time, also while the game is paused. The animator is on this object or on a parent.
#pragma once

#include "engine/animation/Animator.h"
#include "engine/ui/Widget.h"

namespace engine {

class SlideAway : public Component {
 public:
  struct Condition {
    Tag name;
    bool value = true;
  };
  SlideAway(std::vector<Condition> conditions, glm::vec2 offset, float seconds = 0.25f)
      : conditions_(std::move(conditions)), offset_(offset), seconds_(seconds) {}

  bool IsAway() const;
  void OnEnable() override;  // moves at once, without a slide
  void OnFrame() override;

 private:
  void ApplyMotion();

  std::vector<Condition> conditions_;
  glm::vec2 offset_;
  float seconds_;
  float slideProgress_ = 0;  // 0: in its normal position, 1: out of sight
};

}  // namespace engine
