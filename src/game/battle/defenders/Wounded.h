// Whom healers look after: the first wounded hero, else the first wounded soldier.
#pragma once

#include "engine/object/Object.h"

namespace drask {

enum class Healing { EveryHero, FieldHeroes };

bool IsWounded(const engine::Object& unit);  // neither whole nor dead
// In the order in which they were placed. At events nobody heals the soldiers.
engine::Object* FirstWounded(Healing whom);

}  // namespace drask
