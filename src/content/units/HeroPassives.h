// The passives that wait for their moment, with the looks that tell the player of them.
#pragma once

#include "engine/object/Object.h"

namespace content {

void AddTimedPassive(engine::Object& hero, int skill);

}  // namespace content
