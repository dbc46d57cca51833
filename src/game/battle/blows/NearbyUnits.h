// Everyone of a kind within a circle: whom an area hit reaches.
#pragma once

#include "engine/object/World.h"
#include "engine/physics/Physics.h"
#include "game/core/UnitNames.h"

namespace drask {

template <class T>
std::vector<T*> PartsOf(const std::vector<engine::Collider*>& bodies) {
  std::vector<T*> found;
  for (const engine::Collider* body : bodies)
    if (auto* part = body->object->Get<T>()) found.push_back(part);
  return found;
}

// The found stay valid through the blows that follow: whoever dies leaves the field later.
template <class T>
std::vector<T*> Nearby(const engine::World& world, const glm::vec3& middle, float reach, int mask) {
  std::vector<engine::Collider*> bodies;
  world.physics->OverlapSphere(middle, reach, mask, bodies);
  return PartsOf<T>(bodies);
}

// Around somebody's feet: a king who hovers above them is as near as one who stands there.
template <class T>
std::vector<T*> NearbyOnField(const engine::World& world, const glm::vec3& middle, float reach, int mask) {
  std::vector<engine::Collider*> bodies;
  world.physics->OverlapCircle(middle, reach, mask, bodies);
  return PartsOf<T>(bodies);
}

}  // namespace drask
