// Named builder functions for objects, and the pool that reuses what they built.
#pragma once

#include "engine/object/Object.h"

namespace engine {

// Lives as long as the program: objects remember which template made them.
struct Template {
  std::string name;
  std::function<void(Object&)> build;
};

class Pool {
 public:
  explicit Pool(World& world) : world_(world) {}

  // The object is placed and filled by `prepare` before it becomes active; state, orders and listeners follow
  // activation, which resets them. Without a parent it stands at the scene's root.
  Object& Spawn(const Template& source, Object* parent = nullptr,
                const std::function<void(Object&)>& prepare = {});
  // Leaves its parent at once. A late or second return does nothing; what never came from here is destroyed.
  void Despawn(Ref<Object> object);
  void Despawn(Ref<Object> object, float delay);
  void DespawnChildren(Object& parent);

  // The one copy that rules read a template's values from. Never active, no call-back ever runs on it.
  Object& Prototype(const Template& source);

  size_t IdleCount() const;

 private:
  friend class World;
  Object& Take(const Template& source);

  World& world_;
  std::unordered_map<const Template*, std::vector<Object*>> idle_;
  std::unordered_map<const Template*, Object*> prototypes_;
};

}  // namespace engine
