// What the town has for its defense: the guardian statues, the guards' house, the positions of all
// units, the points where enemies appear, and the ground they fight on. Also adds a scarecrow.
#pragma once

#include "engine/navigation/Navigation.h"
#include "engine/object/Object.h"

namespace content {

void BuildGarrison(engine::Object& town);

// The town's walkable ground, without the houses that are built.
std::vector<engine::NavBox> TownGround();

}  // namespace content
