// Skills that send a wave or a beam away from the hero. It hits all enemies in its way.
#pragma once

#include "game/skills/TimedPassives.h"

namespace drask {

struct ActiveSkill;

// Set by src/content.
struct WaveAndBeamTemplates {
  // The models of waves face +z. The beam's model is as long as the beam reaches.
  static inline const engine::Template *SwordWind = nullptr, *SandWave = nullptr, *BladeStorm = nullptr,
                                       *Railgun = nullptr;
};

std::span<const ActiveSkill> WaveAndBeamSkills();

// Fires a beam after every few shots of the hero.
class NewRailgun : public TimedPassive {
 public:
  NewRailgun() : TimedPassive(passive::Railgun) {}
  void OnCreate() override;
  void CastSkill();  // called for each shot

 private:
  int lazerCount = 0;  // shots since the last beam
};

}  // namespace drask
