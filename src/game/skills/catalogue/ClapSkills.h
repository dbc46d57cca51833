// Hits on all enemies around the hero: claps, jumps and roars.
#pragma once

#include "game/skills/ActiveSkill.h"

namespace drask {

// The skills' effects, set by src/content. They are built for a range of 1, and a skill scales them to its
// range. Only RoarOfGiant and BattleCry are built for the hero's size.
struct ClapTemplates {
  static inline const engine::Template *Clap = nullptr, *StunClap = nullptr, *StunClap2 = nullptr,
                                       *JumpClap = nullptr, *MithrilClap = nullptr,
                                       *DevineExplosion = nullptr, *RoarOfGiant = nullptr,
                                       *BattleCry = nullptr;
};

SkillFamily ClapSkills();

}  // namespace drask
