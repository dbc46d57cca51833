// Where the day is fought: the ground that can be walked, the places that the Drask come from, and who comes
// when.
#pragma once

#include "game/modes/WaveManager.h"

namespace drask {

WaveManager& BuildBattlefield(engine::Object& root);

}  // namespace drask
