// Finds enemies that can't fight where they are sent, so that the battle couldn't be won. Away from the
// castle, runners, thralls and siege engines stand still for ever; in the town they walk away to the castle
// wall. Flyers are out of reach in both.
#pragma once

#include "game/stages/StageField.h"

namespace content {

bool CanFightAway(const engine::Template& unit);

// A line for each unit of a stage that can't fight there.
std::vector<std::string> FindMisplacedEnemies();

}  // namespace content
