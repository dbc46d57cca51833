// A castle that has lost half of its hit points smokes; with few hit points left, it burns.
#pragma once

#include "engine/object/Object.h"

namespace content {

void AddCastleSmoke(engine::Object& container);

}  // namespace content
