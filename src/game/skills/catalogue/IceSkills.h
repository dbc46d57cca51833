// Ice: fields that slow enemies, and frost that freezes them.
#pragma once

#include "game/skills/ActiveSkill.h"

namespace drask {

// Set by src/content.
struct IceTemplates {
  static inline const engine::Template *Blizzard = nullptr, *IceStorm = nullptr, *AreaFreeze = nullptr,
                                       *IceAll = nullptr;
};

SkillFamily IceSkills();

}  // namespace drask
