// Buffs for all soldiers and heroes who fight on the field, not on the castle's wall. The skills' names call
// them "tankers".
#pragma once

#include "game/skills/ActiveSkill.h"

namespace drask {

// Set by src/content: effects on the units that have the buff.
struct TeamBuffTemplates {
  static inline const engine::Template *Speed = nullptr, *Damage = nullptr, *Fury = nullptr, *Armor = nullptr;
};

SkillFamily TeamBuffs();

}  // namespace drask
