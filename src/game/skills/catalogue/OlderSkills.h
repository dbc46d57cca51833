// Older skills, which no hero has any more. They have no row in the skill table: their numbers depend on the
// hero's level, up to 8, not on the hero's stars.
#pragma once

#include "game/skills/ActiveSkill.h"

namespace drask {

// Set by src/content.
struct OlderSkillTemplates {
  static inline const engine::Template* IceGround = nullptr;
};

SkillRows OlderSkills();

}  // namespace drask
