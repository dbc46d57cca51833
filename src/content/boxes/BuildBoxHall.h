// Builds the hall below the town in which the boxes stand.
#pragma once

#include "game/boxes/BoxHall.h"

namespace content {

drask::BoxHall& BuildBoxHall(engine::Object& root);

}  // namespace content
