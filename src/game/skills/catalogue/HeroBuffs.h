// Buffs that change the hero himself: a giant, a burning sword, thorns, a taunt; and dark arrows for all
// archers and mages.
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
