// Walking units on a navigation mesh: they keep clear of each other and find their way round what stands.
#pragma once

#include "engine/object/Object.h"

namespace engine {

// A flat or sloped piece of walkable ground, or an obstacle cut out of it; boxes in world space.
struct NavBox {
  glm::vec3 low{0}, high{0};
  bool walkable = true;
};

class NavAgent : public Component {
 public:
  // A unit switched off here stands where it is put and nobody walks round it.
  float speed = 3.5f;
  float acceleration = 8;
  float angularSpeed = 360;  // degrees a second that the figure turns towards its way; 0 leaves the turning to others
  float radius = 0.5f;
  float height = 2;
  bool isStopped = false;

  void SetDestination(const glm::vec3& point);
  const glm::vec3& Destination() const { return destination_; }
  void ResetPath();
  bool HasPath() const { return hasPath_; }
  bool PathPending() const;
  float RemainingDistance() const;
  bool IsOnNavMesh() const;
  glm::vec3 Velocity() const;
  void SetVelocity(const glm::vec3& velocity);
  // Puts the unit there without walking.
  void Warp(const glm::vec3& point);

  void OnEnable() override;
  void OnDisable() override;

 private:
  friend class NavField;
  int crowdIndex_ = -1;
  bool hasPath_ = false;
  bool destinationChanged_ = false;
  glm::vec3 destination_{0};
  glm::vec3 asked_{0};
};

class NavField {
 public:
  explicit NavField(World& world);
  ~NavField();

  // Builds the mesh; agents that stand on it join the crowd. A later build replaces the mesh.
  bool Build(std::span<const NavBox> boxes, float agentRadius = 0.4f);
  bool IsBuilt() const;
  std::optional<glm::vec3> Nearest(const glm::vec3& point, float reach) const;

  void Step(float seconds);

 private:
  friend class NavAgent;
  struct Crowd;
  std::unique_ptr<Crowd> crowd_;
  World& world_;
};

}  // namespace engine
