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
  child->active_ = active_;
  return *child;
}

void Object::Adopt(std::unique_ptr<Component> component) {
  component->object = this;
  components_.push_back(std::move(component));
  cache_.clear();
  world.ScheduleCreation(*components_.back());
}

void Object::Detach() {
  if (!parent_) return;
  std::erase(parent_->children_, this);
  parent_ = nullptr;
}

void Object::SetParent(Object* parent, bool keepPose) {
  if (!parent) parent = &world.Root();
  if (parent == parent_) return;
  const glm::vec3 position = Position();
  const glm::quat rotation = Rotation();
  Detach();
  parent_ = parent;
  parent->children_.push_back(this);
  if (containsCollider_) MarkCollider();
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
    if (Object* found = child->FindChild(childName)) return found;
  }
  return nullptr;
}

void Object::SetActive(bool on) {
  if (activeSelf_ == on) return;
  activeSelf_ = on;
  RefreshActive();
}

void Object::RefreshActive() {
  const bool active = activeSelf_ && !pooled_ && parent_ && parent_->active_;
  if (active == active_) return;
  active_ = active;
  // A call-back may switch this object again; then the inner change has done the rest.
  for (size_t i = 0; i < components_.size() && active_ == active; ++i) {
    Component& component = *components_[i];
    if (!component.isCreated_ || !component.enabled_) continue;
    active ? world.Enable(component) : world.Disable(component);
  }
  for (size_t i = 0; i < children_.size() && active_ == active;) {
    Object* child = children_[i];
    child->RefreshActive();
    if (i < children_.size() && children_[i] == child) ++i;
  }
  if (!active && active_ == active && hasRoutines_) world.routines.EndOwnedBy(*this);
}

void Object::MarkCollider() {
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
    const glm::mat4 own = glm::scale(
        glm::translate(glm::mat4(1), node->position_) * glm::mat4_cast(node->rotation_), node->scale_);
    matrix = own * matrix;
  }
  return matrix;
}

// A point of the world in this object's local space.
glm::vec3 Object::ToOwnSpace(const glm::vec3& point) const {
  const glm::vec3 outside = parent_ ? parent_->ToOwnSpace(point) : point;
  if (isIdentity_) return outside;
  glm::vec3 own = glm::inverse(rotation_) * (outside - position_);
  for (int axis = 0; axis < 3; ++axis) own[axis] = scale_[axis] != 0 ? own[axis] / scale_[axis] : 0;
  return own;
}

void Object::SetPosition(const glm::vec3& position) {
  SetLocalPosition(parent_ ? parent_->ToOwnSpace(position) : position);
}

void Object::SetRotation(const glm::quat& rotation) {
  if (glm::length(rotation) < 1e-6f) return SetRotation(glm::quat(1, 0, 0, 0));
  SetLocalRotation(parent_ ? glm::inverse(parent_->Rotation()) * rotation : rotation);
}

void Object::LookAt(const glm::vec3& point) {
  const glm::vec3 offset = point - Position();
  const float length = glm::length(offset);
  if (length < 1e-5f) return;
  const glm::vec3 ahead = offset / length;
  const glm::vec3 up = std::abs(ahead.y) > 0.999f ? glm::vec3(0, 0, 1) : glm::vec3(0, 1, 0);
  const glm::vec3 right = glm::normalize(glm::cross(up, ahead));
  SetRotation(glm::quat_cast(glm::mat3(right, glm::cross(ahead, right), ahead)));
}

void Object::Remember() {
  Walk([](Object& node) {
    node.templateValues_ = {node.parent_,   node.tag,    node.layer,    node.activeSelf_,
                            node.position_, node.scale_, node.rotation_};
    for (auto& component : node.components_) {
      component->templateEnabled_ = component->enabled_;
      component->OnRemember();
    }
  });
}

void Object::Restore() {
  Walk([](Object& node) {
    const TemplateValues& authored = node.templateValues_;
    node.tag = authored.tag;
    node.layer = authored.layer;
    node.activeSelf_ = authored.activeSelf;
    node.position_ = authored.position;
    node.scale_ = authored.scale;
    node.rotation_ = authored.rotation;
    for (auto& component : node.components_) {
      component->enabled_ = component->templateEnabled_;
      component->OnReuse();
    }
  });
}

void Object::EndLife() {
  Walk([](Object& node) { ObjectSlots::Invalidate(node.slot_); });
}

}  // namespace engine
