// Sphere and box queries and rays by layer, triggers, and bodies that fly with a velocity. Collisions push
// nothing.
#pragma once

#include "engine/object/Object.h"

namespace engine {

constexpr int LayerMask(int layer) { return 1 << layer; }
constexpr int kAllLayers = -1;

// The volume of an object. A unit has one, on the object that carries its tag and components. A trigger
// reports to its own object's components which objects enter and leave; an object that is deactivated inside
// it leaves without a report.
class Collider : public Component {
 public:
  enum class Shape { Sphere, Box };
  Shape shape = Shape::Box;
  glm::vec3 center{0};  // in the object's own space
  glm::vec3 size{1};    // a box's full edges
  float radius = 0.5f;  // a sphere's
  bool isTrigger = false;

  Collider& AsSphere(float newRadius, const glm::vec3& newCenter = glm::vec3(0));
  Collider& AsBox(const glm::vec3& newSize, const glm::vec3& newCenter = glm::vec3(0));

  void OnEnable() override;
  void OnDisable() override;
  void OnStoreInitialValues() override;
  void OnReuse() override;

 private:
  friend class PhysicsSpace;
  struct Settings {
    Shape shape;
    glm::vec3 center, size;
    float radius;
    bool isTrigger;
  };
  int index_ = -1;
  Settings initialValues_{};
  std::vector<Ref<Collider>> inside_;  // the colliders in this trigger
};

// Moves its object by a velocity each simulation step. No gravity, no response.
class Body : public Component {
 public:
  glm::vec3 velocity{0};
  bool isKinematic = false;  // keeps its velocity but isn't moved by it
  glm::bvec3 frozenAxes{false};

  void OnEnable() override;
  void OnDisable() override;
  void OnReuse() override { velocity = glm::vec3(0); }

 private:
  friend class PhysicsSpace;
  int index_ = -1;
};

struct Ray {
  glm::vec3 origin{0};
  glm::vec3 direction{0, 0, 1};
};

struct RayHit {
  Ref<Object> object;
  glm::vec3 point{0};
  float distance = 0;
};

class PhysicsSpace {
 public:
  PhysicsSpace();
  ~PhysicsSpace();

  // Active colliders that touch the volume, triggers left out. The result list is cleared first and reused.
  void OverlapSphere(const glm::vec3& center, float radius, int mask,
                     std::vector<Collider*>& touchedColliders);
  // The same over a circle on the ground, at any height: flyers above it, too.
  void OverlapCircle(const glm::vec3& center, float radius, int mask,
                     std::vector<Collider*>& touchedColliders);
  void OverlapBox(const glm::vec3& center, const glm::vec3& halfSize, const glm::quat& rotation, int mask,
                  std::vector<Collider*>& touchedColliders);
  // The nearest collider on the ray.
  std::optional<RayHit> Raycast(const Ray& ray, int mask, float maxDistance = 1000);

  void Step(float seconds);

  // A step or InvalidateGrid makes the grid of colliders outdated: the next overlap query fills it again.
  // Objects call InvalidateGrid for moves longer than kMaxUntrackedMove.
  static bool IsFarMove(const glm::vec3& move) {
    return glm::dot(move, move) > kMaxUntrackedMove * kMaxUntrackedMove;
  }
  void InvalidateGrid() { isGridValid_ = false; }

 private:
  friend class Collider;
  friend class Body;
  static constexpr float kMaxUntrackedMove = 0.5f;

  struct Grid;
  void UpdateGrid();
  template <class Volume>  // a type of Physics.cpp
  void Overlap(const Volume& volume, int mask, std::vector<Collider*>& touchedColliders);
  void MoveBodies(float seconds);
  void ReportTriggers();

  std::unique_ptr<Grid> grid_;
  std::vector<Collider*> colliders_;
  std::vector<Body*> bodies_;
  bool isGridValid_ = false;
};

}  // namespace engine
