// Turns an object all the time, such as a mill's sails or the light in a portal.
#pragma once

#include "engine/object/World.h"

namespace content {

// Turns its object about the z axis, once in `seconds`; backwards if negative.
class Turning : public engine::Component {
 public:
  explicit Turning(float seconds) : seconds_(seconds) {}
  void OnFrame() override {
    const auto share = static_cast<float>(std::fmod(object->world.clock.now / seconds_, 1));
    object->SetLocalRotation(glm::angleAxis(share * glm::two_pi<float>(), glm::vec3(0, 0, 1)));
  }

 private:
  float seconds_;
};

}  // namespace content
