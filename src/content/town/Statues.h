// The four guardian statues of the town: the god in its middle, and the knights of fire, lightning and water.
#pragma once

#include "engine/look/Portrait.h"
#include "engine/object/Template.h"

namespace content {

engine::MeshId StatueModel(int statue);
engine::Picture StatuePortrait(int statue);
const engine::Template& StatueTemplate(int statue);  // the statue as a fighting unit

// The first statue's slot in the battle's statistics. Souls have the same slots: they and the statues never
// fight in the same battle.
constexpr int kFirstStatueStatisticsSlot = 215;

}  // namespace content
