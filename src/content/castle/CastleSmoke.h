// A castle smokes below 60 percent of its hit points, and also burns below 40 percent.
#pragma once

#include "engine/object/Object.h"

namespace content {

void AddCastleSmoke(engine::Object& castleModel);

}  // namespace content
