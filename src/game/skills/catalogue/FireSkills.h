// Skills that set a part of the ground on fire, which hurts the enemies there.
#pragma once

#include "game/skills/ActiveSkill.h"

namespace drask {

// The skills' effects, set by src/content. They are built for a range of 1; a skill scales them to its range.
struct FireTemplates {
  static inline const engine::Template *FireStorm = nullptr, *DarkFlame = nullptr, *DarknessFlame = nullptr,
                                       *FlameCloud = nullptr, *HellFire = nullptr;
};

SkillFamily FireSkills();

}  // namespace drask
