// Skills that strike an area with lightning.
#pragma once

#include "game/skills/ActiveSkill.h"

namespace drask {

struct ThunderTemplates {
  static inline const engine::Template *Thunder = nullptr, *GreatThunder = nullptr;
};

SkillRows ThunderSkills();

}  // namespace drask
