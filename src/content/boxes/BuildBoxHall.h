// The vault below the town where the boxes stand, made by rule.
#pragma once

#include "game/boxes/BoxHall.h"

namespace content {

drask::BoxHall& BuildBoxHall(engine::Object& root);

}  // namespace content
