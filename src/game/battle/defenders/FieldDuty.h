// Prepares heroes for battles away from the castle, in which all of them walk and fight on the field, and
// wall heroes for their return to the castle wall.
#pragma once

#include "engine/object/Object.h"

namespace drask {

// Revives a party's heroes and switches their movement on; the team's passives then treat them as field
// heroes.
void ReviveForField(std::span<const engine::Ref<engine::Object>> party);
void ReturnToTheWall(engine::Object& hero);

}  // namespace drask
