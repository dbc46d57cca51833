// Adds the component and the visual effects of a passive skill that acts at certain moments, such as the
// hero's death. Does nothing for other skills.
#pragma once

#include "engine/object/Object.h"

namespace content {

void AddTimedPassive(engine::Object& hero, int skill);

}  // namespace content
