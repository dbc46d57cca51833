// The vault below the town where the boxes stand, made by rule.
#pragma once

#include "game/boxes/BoxHall.h"
#include "game/session/UIManager.h"

namespace content {

drask::BoxHall& BuildBoxHall(engine::Object& root, drask::UIManager& ui);

}  // namespace content
