// Boosts for everyone who fights before the gate: soldiers and heroes on foot.
#pragma once

#include "game/skills/ActiveSkill.h"

namespace drask {

// Set by the content: what a strengthened unit wears.
struct TeamBuffLooks {
  static inline const engine::Template *Speed = nullptr, *Damage = nullptr, *Fury = nullptr, *Armor = nullptr;
};

SkillRows TeamBuffs();

}  // namespace drask
