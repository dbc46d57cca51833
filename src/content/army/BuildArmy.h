// Adds the player's army to the play scene: templates of all units, formations, and the markers of free
// slots.
#pragma once

#include "engine/object/Object.h"

namespace content {

void BuildArmy(engine::Object& root);

}  // namespace content
