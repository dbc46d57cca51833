// Particle effects of hits and deaths: sparks, splinters and dust.
#pragma once

#include "engine/look/Particles.h"
#include "engine/object/World.h"

namespace drask {

class HitEffects : public engine::ShortEffects {
 public:
  static HitEffects& Instance() { return *engine::World::Single<HitEffects>("HitEffects"); }

  // Where a weapon hits a unit, or the wall.
  void ShowHit(const engine::Object& attacker, const engine::Object& target, float delay);
  void ShowWallHit(const engine::Object& attacker, float delay);
  // Where a dead unit hits the ground.
  void ShowFall(const engine::Object& unit);
  // A large enemy strikes the ground, and so hits all defenders within `range` (see EnemyCaster).
  void ShowQuake(const glm::vec3& position, float range);

  // Set by src/content.
  static inline const engine::ParticleEffect *bodyHit = nullptr, *wallHit = nullptr, *fall = nullptr,
                                             *quake = nullptr;
};

}  // namespace drask
