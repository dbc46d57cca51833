// Poison on the field, and skills without poison that hurt or remove several enemies at once.
#pragma once

#include "game/skills/ActiveSkill.h"

namespace drask {

// The skills' effects, set by src/content.
struct VenomTemplates {
  static inline const engine::Template *PoisonFog = nullptr, *PoisonField = nullptr, *Abysm = nullptr,
                                       *EnemyRemovalEffect = nullptr;
};

SkillFamily VenomSkills();

}  // namespace drask
