// Walking units on a navigation mesh: they keep clear of each other and find their way round obstacles.
#pragma once

#include "engine/object/Object.h"

namespace engine {

// A piece of ground that units walk on top of, or an obstacle cut out of it; boxes in world space. Units
// climb low steps from one box to the next.
struct NavBox {
  glm::vec3 low{0}, high{0};
  bool walkable = true;
};

// Other agents don't avoid a unit whose agent is disabled. If other code moves a walking unit, it walks on
// from its new position.
class NavAgent : public Component {
 public:
  float speed = 3.5f;
  float acceleration = 8;
  float angularSpeed = 360;  // degrees a second towards its walking direction; 0: other code turns it
  float radius = 0.5f;
  // Factor on the radius that other agents keep clear of. It stays the same when the pool reuses the object.
  float crowdRadiusFactor = 1;
  float height = 2;
  bool isStopped = false;

  void SetDestination(const glm::vec3& point);
  void ResetPath();
  bool PathPending() const;
  bool IsOnNavMesh() const;
  glm::vec3 Velocity() const;
  // Moves the unit to the point at once, without walking.
  void Warp(const glm::vec3& point);

  void OnEnable() override;
  void OnDisable() override;
  void OnStoreInitialValues() override { initialValues_ = CurrentSettings(); }
  void OnReuse() override;

 private:
  friend class NavField;
  // The settings that the crowd has; sent again only when they have changed.
  struct Settings {
    float speed = 0, acceleration = 0, radius = 0, height = 0;
    bool operator==(const Settings&) const = default;
  };
  Settings CurrentSettings() const { return {speed, acceleration, radius, height}; }

  int index_ = -1;       // in NavField::agents_
  int crowdIndex_ = -1;  // -1 while the agent isn't in the crowd
  bool hasDestination_ = false;
  bool destinationChanged_ = false;
  glm::vec3 destination_{0};
  glm::vec3 lastPosition_{0};  // after the last crowd step or attempt to join the crowd
  Settings sentSettings_, initialValues_;
};

// The ground on which agents walk: builds its navigation mesh and moves the agents in each step.
class NavField {
 public:
  NavField();
  ~NavField();

  // Builds the mesh; agents that stand on it join the crowd. A later build replaces the mesh.
  bool Build(std::span<const NavBox> boxes, float agentRadius = 0.4f);
  // Replaces the field until RestoreField is called. The old mesh is kept, so that it needn't be built again.
  bool ReplaceField(std::span<const NavBox> boxes, float agentRadius = 0.4f);
  void RestoreField();
  // The nearest point on the mesh; none if it is farther away than `reach`.
  std::optional<glm::vec3> Nearest(const glm::vec3& point, float reach) const;

  void Step(float seconds);

 private:
  friend class NavAgent;
  struct Ground;
  void Join(NavAgent& agent);
  void GrowCrowd();
  void Leave(NavAgent& agent);
  void SendChanges(NavAgent& agent);
  void SendDestination(NavAgent& agent);
  void MoveObject(NavAgent& agent, float seconds);

  std::unique_ptr<Ground> ground_, replacedGround_;
  std::vector<NavAgent*> agents_;
};

}  // namespace engine
