// Slides its widget out of sight while one of the animator's bools has the given value, and back in when none
// has. It moves in real time, also while the game is paused. The animator is on this object or on a parent.
#pragma once

#include "engine/animation/Animator.h"
#include "engine/ui/Widget.h"

namespace engine {

class SlideAway : public Component {
 public:
  struct Switch {
    Tag name;
    bool value = true;
  };
  SlideAway(std::vector<Switch> switches, glm::vec2 offset, float seconds = 0.25f)
      : switches_(std::move(switches)), offset_(offset), seconds_(seconds) {}

  bool IsAway() const;
  void OnEnable() override;  // takes its place without a slide
  void OnFrame() override;

 private:
  void Show();

  std::vector<Switch> switches_;
  glm::vec2 offset_;
  float seconds_;
  float away_ = 0;
};

}  // namespace engine
