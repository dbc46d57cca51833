// Skills that hit the enemies around a moving hero again and again: whirlwinds, falling stars, a deadly gaze.
#pragma once

#include "game/skills/ActiveSkill.h"

namespace drask {

// Set by src/content. Made for a range of 1, and scaled to the skill's range.
struct WhirlTemplates {
  static inline const engine::Template *Whirlwind = nullptr, *WhirlWind3 = nullptr, *Startail = nullptr,
                                       *DeathlyLook = nullptr;
};

SkillFamily WhirlSkills();

}  // namespace drask
