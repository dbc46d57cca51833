// Finds the target of a healer: a wounded hero (for some healers also a soul or a town guard), or else a
// wounded soldier.
#pragma once

#include "engine/object/Object.h"

namespace drask {

// Which units a healer looks for.
enum class AllyKinds { HeroesSoldiersSoulsAndGuards, HeroesAndSoldiers };

bool IsWounded(const engine::Object& unit);  // alive, but not at full hit points
// Null if nobody is wounded. Units are searched in the order in which they were placed; soldiers only in
// battles in which they take part.
engine::Object* FirstWoundedAlly(AllyKinds allyKinds);

}  // namespace drask
