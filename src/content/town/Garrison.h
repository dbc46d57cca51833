// What the town has for its defense: the guardian statues, the guards' house, the positions of all
// units, the points where enemies appear, and the ground they fight on. Also adds the scarecrow,
// which reveals a hidden hero when it is tapped often enough.
#pragma once

#include "engine/navigation/Navigation.h"
#include "engine/object/Object.h"

namespace content {

void BuildGarrison(engine::Object& town);

// The town's walkable ground, without the areas of the fountain, the guards' house and the player's
// buildings.
std::vector<engine::NavBox> TownGround();

}  // namespace content
