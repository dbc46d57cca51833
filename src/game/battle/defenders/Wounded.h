// Finds the target of a healer: the first wounded hero, or else the first wounded soldier.
#pragma once

#include "engine/object/Object.h"

namespace drask {

enum class HeroesToHeal { EveryHero, FieldHeroes };  // field heroes fight on the ground, not on the wall

bool IsWounded(const engine::Object& unit);  // alive, but not at full hit points
// Null if nobody is wounded. Units are searched in the order in which they were placed; soldiers only in
// battles in which they take part.
engine::Object* FirstWounded(HeroesToHeal heroes);

}  // namespace drask
