// Builds the BoxHall: the 3D scene in which the player opens boxes of hero cards and items.
#pragma once

#include "game/boxes/BoxHall.h"

namespace content {

drask::BoxHall& BuildBoxHall(engine::Object& root);

}  // namespace content
