// Skills that change the hero himself: he becomes a giant, gets a burning sword or thorns, or makes the
// enemies around him attack him. One skill gives dark arrows to the archers and mages among the soldiers.
#pragma once

#include "game/skills/ActiveSkill.h"

namespace drask {

// Set by src/content.
struct HeroBuffTemplates {
  static inline const engine::Template *SuperPower = nullptr, *DevilSword = nullptr, *ThornArmor = nullptr,
                                       *Taunt = nullptr, *Taunted = nullptr, *Demonic = nullptr;
  static inline const engine::Template* DemonicArrow = nullptr;
};

SkillFamily HeroBuffs();

}  // namespace drask
