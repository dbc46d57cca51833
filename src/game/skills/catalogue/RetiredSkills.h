// Older skills, which no hero has any more. Their strength, duration, cool-down and cost are not in
// SkillTable(): they depend on the caster's level, not on his stars.
#pragma once

#include "game/skills/ActiveSkill.h"

namespace drask {

// Set by src/content.
struct RetiredSkillTemplates {
  static inline const engine::Template* IceGround = nullptr;
};

SkillFamily RetiredSkills();

}  // namespace drask
