// Adds a passive skill that acts at certain moments, such as the hero's death, together with its visual
// effects. Does nothing for other skills.
#pragma once

#include "engine/object/Object.h"

namespace content {

void AddTimedPassive(engine::Object& hero, int skill);

}  // namespace content
