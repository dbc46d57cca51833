// Help where it is needed: light that heals, and a wall of lightning that holds whoever runs into it.
#pragma once

#include "game/skills/ActiveSkill.h"

namespace drask {

struct AidLooks {
  static inline const engine::Template *AreaHeal = nullptr, *Wall = nullptr;
};

SkillRows AidSkills();

}  // namespace drask
