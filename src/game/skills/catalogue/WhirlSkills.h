// Repeated hits around a hero, who keeps moving: whirlwinds, falling stars, a deadly gaze.
#pragma once

#include "game/skills/ActiveSkill.h"

namespace drask {

// Modelled for a range of 1.
struct WhirlLooks {
  static inline const engine::Template *Whirlwind = nullptr, *WhirlWind3 = nullptr, *Startail = nullptr,
                                       *DeathlyLook = nullptr;
};

SkillRows WhirlSkills();

}  // namespace drask
