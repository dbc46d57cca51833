// The player's army as a part of the play scene: who is made from what, and where everyone stands.
#pragma once

#include "engine/object/Object.h"

namespace content {

void BuildArmy(engine::Object& root);

}  // namespace content
