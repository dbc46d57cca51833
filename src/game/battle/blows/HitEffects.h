// Particle effects of hits and deaths: sparks, dust, a puff where a body vanishes.
#pragma once

#include "engine/look/Particles.h"
#include "engine/object/World.h"

namespace drask {

class HitEffects : public engine::Bursts {
 public:
  static HitEffects& Instance() { return *engine::World::Single<HitEffects>("BlowMarks"); }

  // Where a weapon meets a body, or the wall.
  void Strike(const engine::Object& attacker, const engine::Object& struck, float delay);
  void StrikeWall(const engine::Object& attacker, float delay);
  // Where a dead unit hits the ground.
  void Fall(const engine::Object& unit);
  // A giant strikes the ground: an area hit of this radius.
  void Quake(const glm::vec3& place, float range);

  // Set by the content.
  static inline const engine::ParticleEffect *blow = nullptr, *chips = nullptr, *fall = nullptr,
                                             *quake = nullptr;
};

}  // namespace drask
