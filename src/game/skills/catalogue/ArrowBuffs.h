// Skills that give the hero special arrows for some time: they explode, burn, or deal more damage.
#pragma once

#include "game/skills/ActiveSkill.h"

namespace drask {

// Set by src/content: the arrows, and the effects on the archer.
struct ArrowBuffTemplates {
  static inline const engine::Template *SplashArrow = nullptr, *SplashArrow2 = nullptr,
                                       *SplashArrow3 = nullptr, *SplashArrow4 = nullptr,
                                       *PheonixArrow = nullptr, *PowerArrow = nullptr;
  static inline const engine::Template *Burst = nullptr, *Phoenix = nullptr, *Power = nullptr;
};

SkillFamily ArrowBuffs();

}  // namespace drask
