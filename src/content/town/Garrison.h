// What the town has for its defense: the guardian statues, the guards' house, the positions of all
// units, the points where enemies appear, and the ground they fight on. Also adds the scarecrow,
// which reveals a hidden hero when it is tapped often enough.
#pragma once

#include "engine/navigation/Navigation.h"
#include "engine/object/Object.h"

namespace content {

void BuildGarrison(engine::Object& town);

// The town's walkable ground. The areas of the fountain and of all houses that stand there are cut out of it.
std::vector<engine::NavBox> TownGround();

}  // namespace content
