// Finds the target of a healer: the first wounded hero, or else the first wounded soldier.
#pragma once

#include "engine/object/Object.h"

namespace drask {

// Whether souls and the town's guards are healed, too.
enum class SoulsAndGuards { Included, Excluded };

bool IsWounded(const engine::Object& unit);  // alive, but not at full hit points
// Null if nobody is wounded. Units are searched in the order in which they were placed; soldiers only in
// battles in which they take part.
engine::Object* FirstWoundedAlly(SoulsAndGuards soulsAndGuards);

}  // namespace drask
