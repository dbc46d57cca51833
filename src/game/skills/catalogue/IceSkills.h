// Ice: fields that slow whoever walks over them, and frost that holds whoever it touches.
#pragma once

#include "game/skills/ActiveSkill.h"

namespace drask {

struct IceLooks {
  static inline const engine::Template *Blizzard = nullptr, *IceStorm = nullptr, *AreaFreeze = nullptr,
                                       *IceAll = nullptr;
};

SkillRows IceSkills();

}  // namespace drask
