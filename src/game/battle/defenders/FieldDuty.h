// Switches heroes between the castle wall and the field, on which they fight in battles elsewhere.
#pragma once

#include "engine/object/Object.h"

namespace drask {

// Revives a party's heroes and switches their movement on; the team's passives then treat them as field
// heroes.
void ReviveForField(std::span<const engine::Ref<engine::Object>> party);
void ReturnToTheWall(engine::Object& hero);

}  // namespace drask
