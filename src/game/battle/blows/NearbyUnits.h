// Finds the units with a certain component in a sphere or circle, for area hits.
#pragma once

#include "engine/object/World.h"
#include "engine/physics/Physics.h"
#include "game/core/UnitNames.h"

namespace drask {

template <class T>
std::vector<T*> ComponentsOf(const std::vector<engine::Collider*>& colliders) {
  std::vector<T*> components;
  for (const engine::Collider* collider : colliders)
    if (auto* component = collider->object->Get<T>()) components.push_back(component);
  return components;
}

// The pointers stay valid while the caller deals damage: dead units are removed later.
template <class T>
std::vector<T*> Nearby(const engine::World& world, const glm::vec3& centre, float radius, int mask) {
  std::vector<engine::Collider*> colliders;
  world.physics->OverlapSphere(centre, radius, mask, colliders);
  return ComponentsOf<T>(colliders);
}

// Measured on the ground: the height of flyers doesn't count.
template <class T>
std::vector<T*> NearbyIgnoringHeight(const engine::World& world, const glm::vec3& centre, float radius,
                                     int mask) {
  std::vector<engine::Collider*> colliders;
  world.physics->OverlapCircle(centre, radius, mask, colliders);
  return ComponentsOf<T>(colliders);
}

}  // namespace drask
