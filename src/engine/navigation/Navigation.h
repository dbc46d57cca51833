// Walking units on a navigation mesh: they keep clear of each other and find their way round what stands.
#pragma once

#include "engine/object/Object.h"

namespace engine {

// A piece of ground that units walk on top of, or an obstacle cut out of it; boxes in world space. Low steps
// from one top to the next are climbed.
struct NavBox {
  glm::vec3 low{0}, high{0};
  bool walkable = true;
};

// A unit switched off here stands where it is put and nobody walks round it. One that is moved by hand while
// it walks goes on from there.
class NavAgent : public Component {
 public:
  float speed = 3.5f;
  float acceleration = 8;
  float angularSpeed =
      360;  // degrees a second that the figure turns towards its way; 0 leaves the turning to others
  float radius = 0.5f;
  float girth = 1;  // how much wider than its radius others see it; part of the figure, so it stays
  float height = 2;
  bool isStopped = false;

  void SetDestination(const glm::vec3& point);
  void ResetPath();
  bool PathPending() const;
  bool IsOnNavMesh() const;
  glm::vec3 Velocity() const;
  // Puts the unit there without walking.
  void Warp(const glm::vec3& point);

  void OnEnable() override;
  void OnDisable() override;
  void OnRemember() override { authored_ = Traits(); }
  void OnReuse() override;

 private:
  friend class NavField;
  // What the crowd was last told; told again only when it has changed.
  struct Told {
    float speed = 0, acceleration = 0, radius = 0, height = 0;
    bool operator==(const Told&) const = default;
  };
  Told Traits() const { return {speed, acceleration, radius, height}; }

  int place_ = -1;
  int crowdIndex_ = -1;
  bool hasPath_ = false;
  bool destinationChanged_ = false;
  glm::vec3 destination_{0};
  glm::vec3 lastPosition_{0};  // where the crowd, or the last try to join it, left the unit
  Told told_, authored_;
};

class NavField {
 public:
  NavField();
  ~NavField();

  // Builds the mesh; agents that stand on it join the crowd. A later build replaces the mesh.
  bool Build(std::span<const NavBox> boxes, float agentRadius = 0.4f);
  // Another field for a while. The one before waits unchanged, and is back at once.
  bool Visit(std::span<const NavBox> boxes, float agentRadius = 0.4f);
  void EndVisit();
  std::optional<glm::vec3> Nearest(const glm::vec3& point, float reach) const;

  void Step(float seconds);

 private:
  friend class NavAgent;
  struct Crowd;
  void Join(NavAgent& agent);
  void MakeRoom();
  void Leave(NavAgent& agent);
  void Prepare(NavAgent& agent);
  void Aim(NavAgent& agent);
  void Carry(NavAgent& agent, float seconds);

  std::unique_ptr<Crowd> crowd_, home_;
  std::vector<NavAgent*> agents_;
};

}  // namespace engine
