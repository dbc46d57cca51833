// Skills that strike an area with lightning.
#pragma once

#include "game/skills/ActiveSkill.h"

namespace drask {

// Set by src/content.
struct ThunderTemplates {
  static inline const engine::Template *Thunder = nullptr, *GreatThunder = nullptr;
};

SkillFamily ThunderSkills();

}  // namespace drask
