// Ray tests against things as they are drawn at this moment, triangle by triangle: exact but slow, for a tap
// and not for every unit's step.
#pragma once

#include "engine/look/Visible.h"
#include "engine/physics/Physics.h"

namespace engine {

class Sight {
 public:
  Sight(const World& world, const Ray& ray);

  // How far away the ray meets it; none where it passes by. Light, smoke and lines stop no ray.
  std::optional<float> DistanceTo(Visible& thing);

 private:
  Ray ray_;
  Visible::Moment moment_;
  DrawList drawn_;
};

}  // namespace engine
