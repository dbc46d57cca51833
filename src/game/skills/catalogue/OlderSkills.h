// Skills from before the table: their strength follows the hero's level, up to the eighth, not his stars.
#pragma once

#include "game/skills/ActiveSkill.h"

namespace drask {

// Set by the content.
struct OlderSkillLooks {
  static inline const engine::Template* IceGround = nullptr;
};

SkillRows OlderSkills();

}  // namespace drask
