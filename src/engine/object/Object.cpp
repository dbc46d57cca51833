#include "engine/object/Object.h"

#include <glm/gtc/matrix_transform.hpp>

#include "engine/object/World.h"
#include "engine/physics/Physics.h"

namespace engine {

Object::Object(World& world, std::string name)
    : name(std::move(name)), world(world), slot_(ObjectSlots::NewSlot()) {}

Object::~Object() {
  for (Object* child : children_) {
    child->parent_ = nullptr;
    delete child;
  }
  components_.clear();
  ObjectSlots::FreeSlot(slot_);
}

Object& Object::AddChild(std::string childName) {
  auto* child = new Object(world, std::move(childName));
  child->parent_ = this;
  children_.push_back(child);
  child->isActive_ = isActive_;
  return *child;
}

void Object::AttachComponent(std::unique_ptr<Component> component) {
  component->object = this;
  components_.push_back(std::move(component));
  cache_.clear();
  world.ScheduleOnCreate(*components_.back());
}

void Object::DetachFromParent() {
  if (!parent_) return;
  std::erase(parent_->children_, this);
  parent_ = nullptr;
}

void Object::SetParent(Object* parent, bool keepPose) {
  if (!parent) parent = &world.Root();
  if (parent == parent_) return;
  const glm::vec3 position = Position();
  const glm::quat rotation = Rotation();
  DetachFromParent();
  parent_ = parent;
  parent->children_.push_back(this);
  if (containsCollider_) MarkContainsCollider();
  if (keepPose) {
    SetPosition(position);
    SetRotation(rotation);
  }
  RefreshActive();
}

void Object::SetSiblingIndex(int index) {
  if (!parent_) return;
  auto& siblings = parent_->children_;
  std::erase(siblings, this);
  siblings.insert(siblings.begin() + std::clamp<int>(index, 0, static_cast<int>(siblings.size())), this);
}

Object* Object::FindChild(std::string_view childName) const {
  for (Object* child : children_) {
    if (child->name == childName) return child;
    if (Object* descendant = child->FindChild(childName)) return descendant;
  }
  return nullptr;
}

void Object::SetActive(bool isActive) {
  if (isActiveSelf_ == isActive) return;
  isActiveSelf_ = isActive;
  RefreshActive();
}

void Object::RefreshActive() {
  const bool shouldBeActive = isActiveSelf_ && !isKeptByPool_ && parent_ && parent_->isActive_;
  if (shouldBeActive == isActive_) return;
  isActive_ = shouldBeActive;
  // A call-back may activate or deactivate this object again. That inner call has then handled all
  // components.
  for (size_t i = 0; i < components_.size() && isActive_ == shouldBeActive; ++i) {
    Component& component = *components_[i];
    if (!component.isCreated_ || !component.enabled_) continue;
    shouldBeActive ? world.Enable(component) : world.Disable(component);
  }
  for (size_t i = 0; i < children_.size() && isActive_ == shouldBeActive;) {
    Object* child = children_[i];
    child->RefreshActive();
    if (i < children_.size() && children_[i] == child) ++i;
  }
  if (!shouldBeActive && isActive_ == shouldBeActive && hasRoutines_) world.routines.EndOwnedBy(*this);
}

void Object::MarkContainsCollider() {
  for (Object* node = this; node; node = node->parent_) node->containsCollider_ = true;
  world.physics->InvalidateGrid();
}

void Object::SetLocalPosition(const glm::vec3& position) {
  if (containsCollider_ && PhysicsSpace::IsFarMove(position - position_)) world.physics->InvalidateGrid();
  position_ = position;
  isIdentity_ = false;
}

void Object::SetLocalRotation(const glm::quat& rotation) {
  const float length = glm::length(rotation);
  rotation_ = length > 1e-6f ? rotation / length : glm::quat(1, 0, 0, 0);
  isIdentity_ = false;
}

void Object::SetLocalScale(const glm::vec3& scale) {
  scale_ = scale;
  isIdentity_ = false;
}

glm::vec3 Object::Position() const {
  glm::vec3 point = position_;
  for (const Object* node = parent_; node; node = node->parent_)
    if (!node->isIdentity_) point = node->position_ + node->rotation_ * (node->scale_ * point);
  return point;
}

glm::quat Object::Rotation() const {
  glm::quat rotation = rotation_;
  for (const Object* node = parent_; node; node = node->parent_)
    if (!node->isIdentity_) rotation = node->rotation_ * rotation;
  return rotation;
}

glm::mat4 Object::WorldMatrix() const {
  glm::mat4 matrix(1);
  for (const Object* node = this; node; node = node->parent_) {
    if (node->isIdentity_) continue;
    const glm::mat4 nodeMatrix = glm::scale(
        glm::translate(glm::mat4(1), node->position_) * glm::mat4_cast(node->rotation_), node->scale_);
    matrix = nodeMatrix * matrix;
  }
  return matrix;
}

// A point of the world in this object's local space.
glm::vec3 Object::ToLocalSpace(const glm::vec3& point) const {
  const glm::vec3 inParentSpace = parent_ ? parent_->ToLocalSpace(point) : point;
  if (isIdentity_) return inParentSpace;
  glm::vec3 local = glm::inverse(rotation_) * (inParentSpace - position_);
  for (int axis = 0; axis < 3; ++axis) local[axis] = scale_[axis] != 0 ? local[axis] / scale_[axis] : 0;
  return local;
}

void Object::SetPosition(const glm::vec3& position) {
  SetLocalPosition(parent_ ? parent_->ToLocalSpace(position) : position);
}

void Object::SetRotation(const glm::quat& rotation) {
  if (glm::length(rotation) < 1e-6f) return SetRotation(glm::quat(1, 0, 0, 0));
  SetLocalRotation(parent_ ? glm::inverse(parent_->Rotation()) * rotation : rotation);
}

void Object::LookAt(const glm::vec3& point) {
  const glm::vec3 offset = point - Position();
  const float length = glm::length(offset);
  if (length < 1e-5f) return;
  const glm::vec3 forward = offset / length;
  const glm::vec3 up = std::abs(forward.y) > 0.999f ? glm::vec3(0, 0, 1) : glm::vec3(0, 1, 0);
  const glm::vec3 right = glm::normalize(glm::cross(up, forward));
  SetRotation(glm::quat_cast(glm::mat3(right, glm::cross(forward, right), forward)));
}

void Object::StoreInitialValues() {
  ForEachInTree([](Object& node) {
    node.initialValues_ = {node.tag,       node.layer,  node.isActiveSelf_,
                           node.position_, node.scale_, node.rotation_};
    for (auto& component : node.components_) {
      component->initiallyEnabled_ = component->enabled_;
      component->OnStoreInitialValues();
    }
  });
}

void Object::RestoreInitialValues() {
  ForEachInTree([](Object& node) {
    const InitialValues& initial = node.initialValues_;
    node.tag = initial.tag;
    node.layer = initial.layer;
    node.isActiveSelf_ = initial.activeSelf;
    node.position_ = initial.position;
    node.scale_ = initial.scale;
    node.rotation_ = initial.rotation;
    for (auto& component : node.components_) {
      component->enabled_ = component->initiallyEnabled_;
      component->OnReuse();
    }
  });
}

void Object::InvalidateReferences() {
  ForEachInTree([](Object& node) { ObjectSlots::Invalidate(node.slot_); });
}

}  // namespace engine
