// A castle that has lost half of its hit points smokes; near its end it burns.
#pragma once

#include "engine/object/Object.h"

namespace content {

void AddCastleSmoke(engine::Object& container);

}  // namespace content
