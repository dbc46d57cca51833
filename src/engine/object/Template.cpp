#include "engine/object/Template.h"

#include "engine/object/World.h"

namespace engine {

Object& Pool::ReuseOrBuild(const Template& source) {
  auto& idle = idle_[&source];
  if (!idle.empty()) {
    Object& object = *idle.back();
    idle.pop_back();
    object.RestoreInitialValues();
    return object;
  }
  auto* object = new Object(world_, source.name);
  object->template_ = &source;
  object->isKeptByPool_ = true;
  ++world_.buildDepth_;
  source.build(*object);
  --world_.buildDepth_;
  world_.CallPendingOnCreate();
  object->StoreInitialValues();
  return *object;
}

Object& Pool::Spawn(const Template& source, Object* parent, const std::function<void(Object&)>& prepare) {
  Object& object = ReuseOrBuild(source);
  Object& newParent = parent ? *parent : world_.Root();
  object.parent_ = &newParent;
  newParent.children_.push_back(&object);
  if (prepare) prepare(object);
  object.isKeptByPool_ = false;
  object.RefreshActive();
  return object;
}

void Pool::Despawn(Ref<Object> reference) {
  Object* object = reference;
  if (!object || object->isKeptByPool_ || object->isDying_) return;
  if (!object->template_) return world_.Destroy(reference);
  object->isKeptByPool_ = true;
  // Children from the pool go back to it, too; the others stay parts of this object.
  for (size_t i = object->children_.size(); i-- > 0;)
    if (i < object->children_.size() && object->children_[i]->template_) Despawn(object->children_[i]);
  object->DetachFromParent();
  object->RefreshActive();
  object->InvalidateReferences();
  idle_[object->template_].push_back(object);
}

void Pool::Despawn(Ref<Object> object, float delay) {
  Routines::After(delay, object, [this, object] { Despawn(object); });
}

void Pool::DespawnChildren(Object& parent) {
  const std::vector<Object*> children = parent.Children();
  for (Object* child : children) Despawn(child);
}

Object& Pool::Prototype(const Template& source) {
  Object*& prototype = prototypes_[&source];
  if (prototype) return *prototype;
  auto* object = new Object(world_, source.name);
  object->isKeptByPool_ = true;
  // The prototype only exists so that the template's values can be read: its OnCreate must not run. It would
  // run for all components in componentsAwaitingOnCreate_, so that list is put aside meanwhile.
  std::vector<Component*> uncreated = std::exchange(world_.componentsAwaitingOnCreate_, {});
  ++world_.buildDepth_;
  source.build(*object);
  --world_.buildDepth_;
  world_.componentsAwaitingOnCreate_ = std::move(uncreated);
  return *(prototypes_[&source] = object);
}

size_t Pool::IdleCount() const {
  size_t count = 0;
  for (const auto& [source, idle] : idle_) count += idle.size();
  return count;
}

}  // namespace engine
