// Lets all heroes walk and fight on the field in battles away from the castle, and then lets wall heroes
// fight from the castle wall again.
#pragma once

#include "engine/object/Object.h"

namespace drask {

// Revives a party's heroes and lets them walk; the team's passives then treat them as field heroes.
void ReviveForField(std::span<const engine::Ref<engine::Object>> party);
void ReturnToTheWall(engine::Object& hero);

}  // namespace drask
