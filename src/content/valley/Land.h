// The castle's valley. The castle stands at the origin and faces north, +z, where the Drask come from; its
// town lies behind it, around z = -56. All ground that units walk on is flat.
#pragma once

#include "engine/object/Object.h"

namespace content {

// The flat valley floor: x from -kValleyHalfWidth to kValleyHalfWidth, z from kValleySouth to kValleyNorth.
constexpr float kValleyHalfWidth = 46, kValleySouth = -92, kValleyNorth = 104;

// Ground, roads, woods, hills, farms, the Drask's camp and the sunlight, but not the castle and the town.
void BuildCastleValley(engine::Object& root);

}  // namespace content
