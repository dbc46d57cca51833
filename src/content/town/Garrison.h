// What the town has for its defense: the guardian statues, the guards' house, the posts of everyone, the
// gates of the enemy, and the ground they fight on. And a scarecrow.
#pragma once

#include "engine/navigation/Navigation.h"
#include "engine/object/Object.h"

namespace content {

void BuildGarrison(engine::Object& town);

// The town's streets and greens; the houses that stand are cut out.
std::vector<engine::NavBox> TownGround();

}  // namespace content
