// Heals and revives soldiers and heroes.
#pragma once

#include "game/skills/ActiveSkill.h"

namespace drask {

// Set by src/content.
struct ReviveTemplates {
  static inline const engine::Template *Heal = nullptr, *Shield = nullptr, *Revive = nullptr,
                                       *Resurrection = nullptr;
};

SkillFamily ReviveSkills();

}  // namespace drask
