#include "engine/physics/Physics.h"

#include "engine/object/World.h"

namespace engine {
namespace {

constexpr float kCellSize = 4;
// The grid repeats: positions this many cells apart share a cell.
constexpr int kCellsAcross = 64;

// A rotated box with rounded edges. A sphere's box has no size, and a plain box has no radius.
struct Volume {
  glm::vec3 center{0}, halfSize{0};
  glm::quat rotation{1, 0, 0, 0};
  float radius = 0;
  bool isTall = false;  // a sphere that reaches everything above and below it

  float Reach() const { return glm::length(halfSize) + radius; }
  bool IsSphere() const { return halfSize == glm::vec3(0); }
};

glm::vec3 ScaleInWorld(const Object& object) {
  glm::vec3 scale(1);
  for (const Object* current = &object; current; current = current->Parent()) scale *= current->LocalScale();
  return glm::abs(scale);
}

Volume VolumeOf(const Collider& collider) {
  const Object& object = *collider.object;
  const glm::vec3 scale = ScaleInWorld(object);
  Volume volume{.center = object.Position()};
  if (collider.center != glm::vec3(0)) volume.center += object.Rotation() * (scale * collider.center);
  if (collider.shape == Collider::Shape::Sphere) {
    volume.radius = collider.radius * std::max({scale.x, scale.y, scale.z});
  } else {
    volume.halfSize = scale * collider.size * 0.5f;
    volume.rotation = object.Rotation();
  }
  return volume;
}

bool SphereTouchesBox(const Volume& sphere, const Volume& box) {
  glm::vec3 offset = sphere.center - box.center;
  if (sphere.isTall) offset.y = 0;
  const glm::vec3 localOffset = glm::conjugate(box.rotation) * offset;
  const glm::vec3 offsetFromBox = localOffset - glm::clamp(localOffset, -box.halfSize, box.halfSize);
  const float contactDistance = sphere.radius + box.radius;
  return glm::dot(offsetFromBox, offsetFromBox) <= contactDistance * contactDistance;
}

// Separating axis theorem: two boxes are apart if a plane between them is parallel to a face of one box, or
// to an edge of each.
bool BoxesTouch(const Volume& a, const Volume& b) {
  const glm::mat3 axesA = glm::mat3_cast(a.rotation), axesB = glm::mat3_cast(b.rotation);
  const glm::vec3 offset = b.center - a.center;
  const auto separates = [&](const glm::vec3& axis) {
    float contactDistance = 0;
    for (int i = 0; i < 3; ++i)
      contactDistance += a.halfSize[i] * std::abs(glm::dot(axesA[i], axis)) +
                         b.halfSize[i] * std::abs(glm::dot(axesB[i], axis));
    return std::abs(glm::dot(offset, axis)) > contactDistance;
  };
  for (int i = 0; i < 3; ++i)
    if (separates(axesA[i]) || separates(axesB[i])) return false;
  for (int i = 0; i < 3; ++i)
    for (int j = 0; j < 3; ++j) {
      const glm::vec3 axis = glm::cross(axesA[i], axesB[j]);
      if (glm::dot(axis, axis) > 1e-6f && separates(axis)) return false;
    }
  return true;
}

bool Touch(const Volume& a, const Volume& b) {
  if (a.IsSphere()) return SphereTouchesBox(a, b);
  if (b.IsSphere()) return SphereTouchesBox(b, a);
  return BoxesTouch(a, b);
}

// The distance along the ray at which the volume begins; none if the ray misses it.
std::optional<float> Intersect(const Ray& ray, const Volume& volume) {
  const glm::vec3 offset = ray.origin - volume.center;
  if (volume.IsSphere()) {
    const float middleDistance = -glm::dot(offset, ray.direction);
    const float squaredHalfChord =
        middleDistance * middleDistance - glm::dot(offset, offset) + volume.radius * volume.radius;
    if (squaredHalfChord < 0 || middleDistance + std::sqrt(squaredHalfChord) < 0) return {};
    return std::max(middleDistance - std::sqrt(squaredHalfChord), 0.0f);
  }
  const glm::vec3 origin = glm::conjugate(volume.rotation) * offset;
  const glm::vec3 direction = glm::conjugate(volume.rotation) * ray.direction;
  float entryDistance = 0, exitDistance = std::numeric_limits<float>::max();
  for (int axis = 0; axis < 3; ++axis) {
    if (std::abs(direction[axis]) < 1e-8f) {
      if (std::abs(origin[axis]) > volume.halfSize[axis]) return {};
      continue;
    }
    const float toLowSide = (-volume.halfSize[axis] - origin[axis]) / direction[axis];
    const float toHighSide = (volume.halfSize[axis] - origin[axis]) / direction[axis];
    entryDistance = std::max(entryDistance, std::min(toLowSide, toHighSide));
    exitDistance = std::min(exitDistance, std::max(toLowSide, toHighSide));
  }
  if (entryDistance > exitDistance) return {};
  return entryDistance;
}

// Adds an item to a list without order. The item stores its index in the list, so that it is removed quickly.
template <class T>
void AddIndexed(std::vector<T*>& list, T& item, int T::*index) {
  item.*index = static_cast<int>(list.size());
  list.push_back(&item);
}

template <class T>
void RemoveIndexed(std::vector<T*>& list, T& item, int T::*index) {
  if (item.*index < 0) return;
  list[item.*index] = list.back();
  list[item.*index]->*index = item.*index;
  list.pop_back();
  item.*index = -1;
}

}  // namespace

// The colliders by the cell of their centre; large ones are in a separate list that every query searches.
struct PhysicsSpace::Grid {
  struct Entry {
    glm::vec3 center;
    float reach;
    Collider* collider;
  };
  static int Cell(float coordinate) { return static_cast<int>(std::floor(coordinate / kCellSize)); }
  static size_t Index(int x, int z) {
    return static_cast<size_t>((x & (kCellsAcross - 1)) + (z & (kCellsAcross - 1)) * kCellsAcross);
  }

  std::vector<Entry> entries, large;                               // `entries` is sorted by cell
  std::vector<uint32_t> cellOf;                                    // the cell of each entry in `unsorted`
  std::array<uint32_t, kCellsAcross * kCellsAcross + 1> starts{};  // by cell: its first index in `entries`

  void Fill(const std::vector<Collider*>& colliders) {
    large.clear();
    unsorted.clear();
    cellOf.clear();
    starts.fill(0);
    for (Collider* collider : colliders) {
      if (collider->isTrigger) continue;
      const Volume volume = VolumeOf(*collider);
      const Entry entry{volume.center, volume.Reach() + kMaxUntrackedMove, collider};
      if (entry.reach > kCellSize) {
        large.push_back(entry);
        continue;
      }
      unsorted.push_back(entry);
      cellOf.push_back(static_cast<uint32_t>(Index(Cell(entry.center.x), Cell(entry.center.z))));
      ++starts[cellOf.back() + 1];
    }
    for (size_t i = 1; i < starts.size(); ++i) starts[i] += starts[i - 1];
    entries.resize(unsorted.size());
    std::array<uint32_t, kCellsAcross* kCellsAcross + 1> nextFree = starts;
    for (size_t i = 0; i < unsorted.size(); ++i) entries[nextFree[cellOf[i]]++] = unsorted[i];
  }

  template <class F>
  void VisitNear(const Volume& volume, F&& visit) const {
    const glm::vec3& center = volume.center;
    const float reach = volume.Reach();
    const auto visitIfTouched = [&](const Entry& entry) {
      glm::vec3 offset = entry.center - center;
      if (volume.isTall) offset.y = 0;
      const float contactDistance = reach + entry.reach;
      if (glm::dot(offset, offset) <= contactDistance * contactDistance) visit(*entry.collider);
    };
    for (const Entry& entry : large) visitIfTouched(entry);
    const float span = reach + kCellSize;  // colliders in the cells reach at most kCellSize
    const int fromX = Cell(center.x - span), fromZ = Cell(center.z - span);
    const int cellsX = std::min(Cell(center.x + span) - fromX + 1, kCellsAcross);
    const int cellsZ = std::min(Cell(center.z + span) - fromZ + 1, kCellsAcross);
    for (int z = 0; z < cellsZ; ++z)
      for (int x = 0; x < cellsX; ++x) {
        const size_t cell = Index(fromX + x, fromZ + z);
        for (uint32_t i = starts[cell]; i < starts[cell + 1]; ++i) visitIfTouched(entries[i]);
      }
  }

 private:
  std::vector<Entry> unsorted;
};

Collider& Collider::AsSphere(float newRadius, const glm::vec3& newCenter) {
  shape = Shape::Sphere;
  radius = newRadius;
  center = newCenter;
  return *this;
}

Collider& Collider::AsBox(const glm::vec3& newSize, const glm::vec3& newCenter) {
  shape = Shape::Box;
  size = newSize;
  center = newCenter;
  return *this;
}

void Collider::OnEnable() {
  AddIndexed(object->world.physics->colliders_, *this, &Collider::index_);
  object->MarkContainsCollider();
}

void Collider::OnDisable() {
  inside_.clear();
  RemoveIndexed(object->world.physics->colliders_, *this, &Collider::index_);
  object->world.physics->InvalidateGrid();
}

void Collider::OnStoreInitialValues() { initialValues_ = {shape, center, size, radius, isTrigger}; }

void Collider::OnReuse() {
  shape = initialValues_.shape;
  center = initialValues_.center;
  size = initialValues_.size;
  radius = initialValues_.radius;
  isTrigger = initialValues_.isTrigger;
}

void Body::OnEnable() { AddIndexed(object->world.physics->bodies_, *this, &Body::index_); }
void Body::OnDisable() { RemoveIndexed(object->world.physics->bodies_, *this, &Body::index_); }

PhysicsSpace::PhysicsSpace() : grid_(std::make_unique<Grid>()) {}
PhysicsSpace::~PhysicsSpace() = default;

void PhysicsSpace::UpdateGrid() {
  if (isGridValid_) return;
  isGridValid_ = true;
  grid_->Fill(colliders_);
}

template <class V>
void PhysicsSpace::Overlap(const V& volume, int mask, std::vector<Collider*>& touchedColliders) {
  touchedColliders.clear();
  UpdateGrid();
  grid_->VisitNear(volume, [&](Collider& collider) {
    if ((LayerMask(collider.object->layer) & mask) && Touch(volume, VolumeOf(collider)))
      touchedColliders.push_back(&collider);
  });
}

void PhysicsSpace::OverlapSphere(const glm::vec3& center, float radius, int mask,
                                 std::vector<Collider*>& touchedColliders) {
  Overlap(Volume{.center = center, .radius = radius}, mask, touchedColliders);
}

void PhysicsSpace::OverlapCircle(const glm::vec3& center, float radius, int mask,
                                 std::vector<Collider*>& touchedColliders) {
  Overlap(Volume{.center = center, .radius = radius, .isTall = true}, mask, touchedColliders);
}

void PhysicsSpace::OverlapBox(const glm::vec3& center, const glm::vec3& halfSize, const glm::quat& rotation,
                              int mask, std::vector<Collider*>& touchedColliders) {
  Overlap(Volume{.center = center, .halfSize = halfSize, .rotation = rotation}, mask, touchedColliders);
}

std::optional<RayHit> PhysicsSpace::Raycast(const Ray& ray, int mask, float maxDistance) {
  const Ray normalized{ray.origin, glm::normalize(ray.direction)};
  std::optional<RayHit> nearest;
  for (Collider* collider : colliders_) {
    if (collider->isTrigger || !(LayerMask(collider->object->layer) & mask)) continue;
    const std::optional<float> distance = Intersect(normalized, VolumeOf(*collider));
    if (!distance || *distance > maxDistance) continue;
    maxDistance = *distance;
    nearest = RayHit{collider->object, normalized.origin + normalized.direction * maxDistance, maxDistance};
  }
  return nearest;
}

void PhysicsSpace::Step(float seconds) {
  MoveBodies(seconds);
  isGridValid_ = false;
  ReportTriggers();
}

void PhysicsSpace::MoveBodies(float seconds) {
  for (Body* body : bodies_) {
    if (body->isKinematic) continue;
    const glm::vec3 move = glm::mix(body->velocity, glm::vec3(0), body->frozenAxes) * seconds;
    if (move != glm::vec3(0)) body->object->SetPosition(body->object->Position() + move);
  }
}

void PhysicsSpace::ReportTriggers() {
  struct Report {
    Ref<Collider> trigger, other;
    bool isEntering;
  };
  std::vector<Report> reports;
  std::vector<Collider*> nowInside;
  for (Collider* trigger : colliders_) {
    if (!trigger->isTrigger) continue;
    Overlap(VolumeOf(*trigger), kAllLayers, nowInside);
    std::erase_if(nowInside, [&](Collider* other) { return other->object == trigger->object; });
    std::erase_if(trigger->inside_, [&](const Ref<Collider>& other) {
      if (!other || !other->IsActiveAndEnabled()) return true;
      const auto stillInside = std::find(nowInside.begin(), nowInside.end(), other.Get());
      if (stillInside == nowInside.end()) {
        reports.push_back({trigger, other, /*isEntering=*/false});
        return true;
      }
      nowInside.erase(stillInside);
      return false;
    });
    for (Collider* other : nowInside) {  // only those that were not inside before
      trigger->inside_.emplace_back(other);
      reports.push_back({trigger, other, /*isEntering=*/true});
    }
  }
  // A listener may destroy the trigger, the other object, or both.
  for (const Report& report : reports) {
    if (!report.trigger || !report.trigger->IsActiveAndEnabled() || !report.other) continue;
    const auto& listeners = report.trigger->object->Components();
    for (size_t i = 0; i < listeners.size() && report.trigger && report.other; ++i)
      report.isEntering ? listeners[i]->OnTriggerEnter(*report.other->object)
                        : listeners[i]->OnTriggerExit(*report.other->object);
  }
}

}  // namespace engine
