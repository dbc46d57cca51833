// Boosts that change who he is for a while: a giant, a burning blade, a skin of thorns, a shout that no enemy
// ignores; and dark arrows for the whole wall.
#pragma once

#include "game/skills/ActiveSkill.h"

namespace drask {

// Set by the content.
struct HeroBuffLooks {
  static inline const engine::Template *SuperPower = nullptr, *DevilSword = nullptr, *ThornArmor = nullptr,
                                       *Taunt = nullptr, *Taunted = nullptr, *Demonic = nullptr;
  static inline const engine::Template* DemonicArrow = nullptr;
};

SkillRows HeroBuffs();

}  // namespace drask
