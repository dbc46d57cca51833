// Help at an aimed position: healing light, and a wall of lightning that stops enemies.
#pragma once

#include "game/skills/ActiveSkill.h"

namespace drask {

// Set by src/content.
struct AidTemplates {
  static inline const engine::Template *AreaHeal = nullptr, *Wall = nullptr;
};

SkillFamily AidSkills();

}  // namespace drask
