// What flies out from the hero: waves that pass through whoever stands in their way, and beams.
#pragma once

#include "game/skills/TimedPassives.h"

namespace drask {

struct ActiveSkill;

struct WaveLooks {
  // Waves fly towards their own +z. The beam is as long as it reaches.
  static inline const engine::Template *SwordWind = nullptr, *SandWave = nullptr, *BladeStorm = nullptr,
                                       *Railgun = nullptr;
};

std::span<const ActiveSkill> WaveSkills();

// A hero whose every so many-th shot is a beam.
class NewRailgun : public TimedPassive {
 public:
  NewRailgun() : TimedPassive(passive::Railgun) {}
  void OnCreate() override;
  void CastSkill();  // once a shot

 private:
  int lazerCount = 0;
};

}  // namespace drask
