// Ray tests against objects as they are drawn at this moment, triangle by triangle: exact, but slow. For
// taps, not for every step of every unit.
#pragma once

#include "engine/look/Drawable.h"
#include "engine/physics/Physics.h"

namespace engine {

class RayTest {
 public:
  RayTest(const World& world, const Ray& ray);

  // The distance at which the ray hits the object, if it does. Light, smoke and lines are never hit.
  std::optional<float> DistanceTo(Drawable& drawable);

 private:
  Ray ray_;
  Drawable::DrawContext context_;
  DrawList drawList_;
};

}  // namespace engine
