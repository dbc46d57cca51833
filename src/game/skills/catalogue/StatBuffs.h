// Skills that change one stat for a while: attack speed, damage, or the enemies' armor.
#pragma once

#include "game/skills/ActiveSkill.h"

namespace drask {

// Set by src/content. "As" is attack speed.
struct StatBuffTemplates {
  static inline const engine::Template *FastBow = nullptr, *AsEffects = nullptr,
                                       *ArcherDamageUpAura = nullptr, *BrokenArmor = nullptr,
                                       *ArmorBreakCasterEffect = nullptr;
};

SkillFamily StatBuffs();

}  // namespace drask
