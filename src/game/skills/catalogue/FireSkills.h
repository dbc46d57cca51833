// Fire and darkness on the ground: what burns there strikes whoever stands in it.
#pragma once

#include "game/skills/ActiveSkill.h"

namespace drask {

// Set by the content. Made for a reach of 1; a skill scales them to its own.
struct FireLooks {
  static inline const engine::Template *FireStorm = nullptr, *DarkFlame = nullptr, *DarknessFlame = nullptr,
                                       *FlameCloud = nullptr, *HellFire = nullptr;
};

SkillRows FireSkills();

}  // namespace drask
