// The four guardian statues of the town: the god in its middle, and the knights of fire, lightning and water.
#pragma once

#include "engine/look/Portrait.h"
#include "engine/object/Template.h"

namespace content {

engine::MeshId StatueModel(int statue);
engine::Picture StatuePortrait(int statue);
const engine::Template& StatueTemplate(int statue);  // the statue as a fighting unit

// The first statue's slot in the battle's statistics. Souls use the same slots, since they never fight in the
// town.
constexpr int kFirstStatueSlot = 215;

}  // namespace content
