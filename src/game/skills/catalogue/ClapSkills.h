// Blows in every direction at once: claps, leaps and roars.
#pragma once

#include "game/skills/ActiveSkill.h"

namespace drask {

// Made for a reach of 1, but for the roar and the cry: those are as tall as who lets them out.
struct ClapLooks {
  static inline const engine::Template *Clap = nullptr, *StunClap = nullptr, *StunClap2 = nullptr,
                                       *JumpClap = nullptr, *MithrilClap = nullptr,
                                       *DevineExplosion = nullptr, *RoarOfGiant = nullptr,
                                       *BattleCry = nullptr;
};

SkillRows ClapSkills();

}  // namespace drask
