// Turns an object all the time, such as a mill's sails or the light in a portal.
#pragma once

#include "engine/object/World.h"

namespace content {

// Turns its object about the z axis; backwards if `secondsPerRevolution` is negative.
class Rotator : public engine::Component {
 public:
  explicit Rotator(float secondsPerRevolution) : secondsPerRevolution_(secondsPerRevolution) {}
  void OnFrame() override {
    const auto turnFraction =
        static_cast<float>(std::fmod(object->world.clock.now / secondsPerRevolution_, 1));
    object->SetLocalRotation(glm::angleAxis(turnFraction * glm::two_pi<float>(), glm::vec3(0, 0, 1)));
  }

 private:
  float secondsPerRevolution_;
};

}  // namespace content
