// Waves that fly away from the hero and hit all enemies in their way, and beams.
#pragma once

#include "game/skills/TimedPassives.h"

namespace drask {

struct ActiveSkill;

struct WaveTemplates {
  // Waves are modelled to fly towards +z; the beam has its real length.
  static inline const engine::Template *SwordWind = nullptr, *SandWave = nullptr, *BladeStorm = nullptr,
                                       *Railgun = nullptr;
};

std::span<const ActiveSkill> WaveSkills();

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
