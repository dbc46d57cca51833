// Fire and darkness on the ground, which hurt the enemies in it.
#pragma once

#include "game/skills/ActiveSkill.h"

namespace drask {

// The skills' effects, set by src/content. They are built for a range of 1; a skill scales them to its range.
struct FireTemplates {
  static inline const engine::Template *FireStorm = nullptr, *DarkFlame = nullptr, *DarknessFlame = nullptr,
                                       *FlameCloud = nullptr, *HellFire = nullptr;
};

SkillRows FireSkills();

}  // namespace drask
