// A node of the scene's tree: it has a pose, a tag, a layer, and components that give it its behaviour.
#pragma once

#include "engine/object/Component.h"
#include "engine/object/Tag.h"

namespace engine {

struct Template;

class Object {
 public:
  Object(World& world, std::string name);
  ~Object();
  Object(const Object&) = delete;
  Object& operator=(const Object&) = delete;

  std::string name;
  Tag tag;
  int layer = 0;
  World& world;

  // The tree. Child order and child numbers count inactive children.
  Object* Parent() const { return parent_; }
  size_t ChildCount() const { return children_.size(); }
  Object* Child(size_t index) const { return index < children_.size() ? children_[index] : nullptr; }
  const std::vector<Object*>& Children() const { return children_; }
  Object& AddChild(std::string childName);
  // With `keepPose`, the object stays where it is in the world.
  void SetParent(Object* parent, bool keepPose = true);
  void SetSiblingIndex(int index);
  Object* FindChild(std::string_view childName) const;  // at any depth, inactive ones too

  // The object's own switch, and whether it and all its parents are on.
  bool IsActiveSelf() const { return isActiveSelf_; }
  bool IsActive() const { return isActive_; }
  void SetActive(bool isActive);

  const glm::vec3& LocalPosition() const { return position_; }
  const glm::quat& LocalRotation() const { return rotation_; }
  const glm::vec3& LocalScale() const { return scale_; }
  void SetLocalPosition(const glm::vec3& position);
  void SetLocalRotation(const glm::quat& rotation);  // all zero means no rotation
  void SetLocalScale(const glm::vec3& scale);
  void SetLocalScale(float scale) { SetLocalScale(glm::vec3(scale)); }

  glm::vec3 Position() const;
  glm::quat Rotation() const;
  glm::mat4 WorldMatrix() const;
  void SetPosition(const glm::vec3& position);
  void SetRotation(const glm::quat& rotation);
  glm::vec3 Forward() const { return Rotation() * glm::vec3(0, 0, 1); }
  glm::vec3 Right() const { return Rotation() * glm::vec3(1, 0, 0); }
  glm::vec3 Up() const { return Rotation() * glm::vec3(0, 1, 0); }
  void LookAt(const glm::vec3& point);  // does nothing if the object stands at that point

  template <class T, class... Args>
  T& Add(Args&&... args) {
    auto* item = new T(std::forward<Args>(args)...);
    AttachComponent(std::unique_ptr<Component>(item));
    return *item;
  }
  // Caches the result: units look up the same few components at every step.
  template <class T>
  T* Get() const {
    static constexpr char kKind = 0;  // its address identifies the class T
    for (const CachedComponent& cached : cache_)
      if (cached.kind == &kKind) return static_cast<T*>(cached.component);
    T* match = Search<T>();
    cache_.push_back({&kKind, match});
    return match;
  }
  // Searches this object first, then its children, depth first, inactive ones too.
  template <class T>
  T* GetInChildren() const {
    if (T* component = Search<T>()) return component;
    for (Object* child : children_)
      if (T* match = child->GetInChildren<T>()) return match;
    return nullptr;
  }
  template <class T>
  void CollectInChildren(std::vector<T*>& results) const {
    for (const auto& item : components_)
      if (auto* match = dynamic_cast<T*>(item.get())) results.push_back(match);
    for (Object* child : children_) child->CollectInChildren(results);
  }
  template <class T>
  T* GetInParents() const {
    for (const Object* node = this; node; node = node->parent_)
      if (T* match = node->Get<T>()) return match;
    return nullptr;
  }
  const std::vector<std::unique_ptr<Component>>& Components() const { return components_; }

  uint32_t LifeSlot() const { return slot_; }                // its index in ObjectSlots, for references
  const Template* SpawnedFrom() const { return template_; }  // null unless Pool::Spawn returned this object

 private:
  friend class Component;
  friend class World;
  friend class Pool;
  friend class Routines;
  friend class Collider;

  // The object's values after it was built. They are restored when the pool reuses it.
  struct InitialValues {
    Tag tag;
    int layer = 0;
    bool activeSelf = true;
    glm::vec3 position{0}, scale{1};
    glm::quat rotation{1, 0, 0, 0};
  };

  struct CachedComponent {
    const void* kind;
    void* component;  // null if the object has none of that kind
  };

  template <class T>
  T* Search() const {
    for (const auto& item : components_)
      if (auto* match = dynamic_cast<T*>(item.get())) return match;
    return nullptr;
  }
  void AttachComponent(std::unique_ptr<Component> component);
  void RefreshActive();
  void DetachFromParent();
  void MarkContainsCollider();  // marks all parents, too, and makes the physics grid invalid
  glm::vec3 ToLocalSpace(const glm::vec3& point) const;
  void StoreInitialValues();
  void RestoreInitialValues();
  void InvalidateReferences();
  template <class F>
  void ForEachInTree(F&& visit) {
    visit(*this);
    for (size_t i = 0; i < children_.size(); ++i) children_[i]->ForEachInTree(visit);
  }

  uint32_t slot_;
  Object* parent_ = nullptr;
  std::vector<Object*> children_;
  std::vector<std::unique_ptr<Component>> components_;
  mutable std::vector<CachedComponent> cache_;
  glm::vec3 position_{0}, scale_{1};
  glm::quat rotation_{1, 0, 0, 0};
  bool isIdentity_ = true;  // its transform changes nothing, and is skipped: true for most containers
  bool isActiveSelf_ = true;
  bool isActive_ = false;
  bool isKeptByPool_ = false;  // idle, not yet spawned, or a prototype: kept inactive
  bool isDying_ = false;
  bool survivesScenes_ = false;
  bool hasRoutines_ = false;
  bool containsCollider_ = false;  // on itself or a child: if it moves far, the physics grid becomes outdated
  const Template* template_ = nullptr;
  InitialValues initialValues_;
};

}  // namespace engine
