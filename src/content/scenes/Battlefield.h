// Builds the battlefield in front of the castle: the walkable ground, the enemies' spawn points and the data
// of all waves.
#pragma once

#include "engine/object/Object.h"

namespace drask {

void BuildBattlefield(engine::Object& root);

}  // namespace drask
