// Where the day is fought: the ground that can be walked, the places that the Drask come from, and who comes
// when.
#pragma once

#include "engine/object/Object.h"

namespace drask {

void BuildBattlefield(engine::Object& root);

}  // namespace drask
