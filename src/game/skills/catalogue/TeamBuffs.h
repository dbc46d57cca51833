// Buffs for all soldiers and heroes on foot: the "tankers" in the skills' names.
#pragma once

#include "game/skills/ActiveSkill.h"

namespace drask {

// Set by src/content: effects on the units that have the buff.
struct TeamBuffTemplates {
  static inline const engine::Template *Speed = nullptr, *Damage = nullptr, *Fury = nullptr, *Armor = nullptr;
};

SkillRows TeamBuffs();

}  // namespace drask
