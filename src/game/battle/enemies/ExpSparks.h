// Sparks that fly from each dead enemy to the experience bar; BattleOverlay draws them.
#pragma once

#include "engine/object/World.h"

namespace drask {

class ExpSparks : public engine::Component {
 public:
  static ExpSparks& Instance() { return *engine::World::Single<ExpSparks>("ExpSparks"); }

  struct Spark {
    glm::vec3 from{0};
    double startTime = -1e9;
  };
  static constexpr float kFlightSeconds = 0.75f;

  void Add(const glm::vec3& from) {
    constexpr float kDelay = 0.35f;  // until the body lies on the ground
    sparks_[nextSpark_++ % sparks_.size()] = {from, object->world.clock.now + kDelay};
  }
  const auto& Sparks() const { return sparks_; }
  void Clear() { sparks_ = {}; }

 private:
  std::array<Spark, 24> sparks_;  // when full, the oldest are replaced
  size_t nextSpark_ = 0;
};

}  // namespace drask
