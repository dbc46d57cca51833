// One number up or down for a while: faster bows, harder arrows, weaker armor.
#pragma once

#include "game/skills/ActiveSkill.h"

namespace drask {

// Set by the content.
struct StatBuffLooks {
  static inline const engine::Template *FastBow = nullptr, *AsEffects = nullptr, *HardArrow = nullptr,
                                       *BrokenArmor = nullptr, *Weakener = nullptr;
};

SkillRows StatBuffs();

}  // namespace drask
