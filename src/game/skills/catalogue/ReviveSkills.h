// What heals soldiers and heroes at once, and calls back the fallen.
#pragma once

#include "game/skills/ActiveSkill.h"

namespace drask {

struct ReviveLooks {
  static inline const engine::Template *Heal = nullptr, *Shield = nullptr, *Revive = nullptr,
                                       *Resurrection = nullptr;
};

SkillRows ReviveSkills();

}  // namespace drask
