// The player's army as a part of the play scene: who is made from what, and where everyone stands.
#pragma once

#include "engine/object/Object.h"

namespace drask {
class TroopManager;
}

namespace content {

drask::TroopManager& BuildArmy(engine::Object& root);

}  // namespace content
