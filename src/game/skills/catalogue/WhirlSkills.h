// What strikes again and again around a hero who walks on: whirlwinds, falling stars, a deadly look.
#pragma once

#include "game/skills/ActiveSkill.h"

namespace drask {

// Made for a reach of 1.
struct WhirlLooks {
  static inline const engine::Template *Whirlwind = nullptr, *WhirlWind3 = nullptr, *Startail = nullptr,
                                       *DeathlyLook = nullptr;
};

SkillRows WhirlSkills();

}  // namespace drask
