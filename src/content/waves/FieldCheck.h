// Finds enemies that can't fight where they are sent, so that the battle couldn't be won. Away from the
// castle, and also in the town, runners, minions (weak enemies that come in crowds) and ballistas stand still
// forever, and most of the player's units can't hit flyers, except for flying bosses.
#pragma once

#include "game/stages/LandAndEnemies.h"

namespace content {

bool CanFightAwayFromCastle(const engine::Template& unit);

// A line of text for each kind of unit that a stage sends although it can't fight there.
std::vector<std::string> FindEnemiesUnfitForTheirStage();

}  // namespace content
