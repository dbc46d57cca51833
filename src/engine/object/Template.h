// Named builder functions for objects, and the pool that reuses the objects that they built.
#pragma once

#include "engine/object/Object.h"

namespace engine {

// Must exist until the program ends: objects keep a pointer to the template that made them.
struct Template {
  std::string name;
  std::function<void(Object&)> build;
};

class Pool {
 public:
  explicit Pool(World& world) : world_(world) {}

  // `prepare` sets the object's position and values before it becomes active. Set the states of units and
  // animators only after Spawn, because activation resets them. Without a parent the object becomes a child
  // of the scene's root.
  Object& Spawn(const Template& source, Object* parent = nullptr,
                const std::function<void(Object&)>& prepare = {});
  // Removes the object from its parent at once and keeps it for reuse. Does nothing if the object is gone
  // already. An object that Spawn didn't return is destroyed.
  void Despawn(Ref<Object> object);
  void Despawn(Ref<Object> object, float delay);
  void DespawnChildren(Object& parent);

  // One object of the template, only for reading its values: it is never active, and its call-backs never
  // run.
  Object& Prototype(const Template& source);

  size_t IdleCount() const;

 private:
  friend class World;
  Object& ReuseOrBuild(const Template& source);

  World& world_;
  std::unordered_map<const Template*, std::vector<Object*>> idle_;
  std::unordered_map<const Template*, Object*> prototypes_;
};

}  // namespace engine
