// Fire and darkness on the ground, which hurt the enemies in it.
#pragma once

#include "game/skills/ActiveSkill.h"

namespace drask {

// Set by the content. Modelled for a range of 1; a skill scales them to its own.
struct FireLooks {
  static inline const engine::Template *FireStorm = nullptr, *DarkFlame = nullptr, *DarknessFlame = nullptr,
                                       *FlameCloud = nullptr, *HellFire = nullptr;
};

SkillRows FireSkills();

}  // namespace drask
