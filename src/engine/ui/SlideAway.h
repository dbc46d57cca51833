// Slides its widget out of sight while one of the animator's switches stands as given, and back in when none
// does. It moves in real time, also while the game stands still. The animator stands on this object or on one
// above.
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
  SlideAway(std::vector<Switch> switches, glm::vec2 way, float seconds = 0.25f)
      : switches_(std::move(switches)), way_(way), seconds_(seconds) {}

  bool IsAway() const;
  void OnEnable() override;  // stands at once where it belongs
  void OnFrame() override;

 private:
  void Show();

  std::vector<Switch> switches_;
  glm::vec2 way_;
  float seconds_;
  float away_ = 0;
};

}  // namespace engine
