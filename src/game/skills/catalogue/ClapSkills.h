// Claps, jumps and roars that hit enemies around the hero. RoarOfGiant and BattleCry also hit those far away.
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
