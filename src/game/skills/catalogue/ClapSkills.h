// Claps, jumps and roars that hit enemies around the hero. RoarOfGiant and BattleCry also hit those far away.
#pragma once

#include "game/skills/ActiveSkill.h"

namespace drask {

// The skills' effects, set by src/content. All but RoarOfGiant and BattleCry are built for a range of 1, and
// scaled to the skill's range.
struct ClapTemplates {
  static inline const engine::Template *Clap = nullptr, *StunClap = nullptr, *StunClap2 = nullptr,
                                       *JumpClap = nullptr, *MithrilClap = nullptr,
                                       *DevineExplosion = nullptr, *RoarOfGiant = nullptr,
                                       *BattleCry = nullptr;
};

SkillFamily ClapSkills();

}  // namespace drask
