// The target of healers: the first wounded hero, else the first wounded soldier.
#pragma once

#include "engine/object/Object.h"

namespace drask {

enum class Healing { EveryHero, FieldHeroes };

bool IsWounded(const engine::Object& unit);  // alive, but not at full hit points
// In the order in which they were placed. Soldiers only in battles where they take part.
engine::Object* FirstWounded(Healing whom);

}  // namespace drask
