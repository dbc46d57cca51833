// Finds whoever is sent where he can't fight. Away from the castle runners, thralls and engines stand still
// for ever, in the town they walk off to the wall, and nobody there reaches a flyer: the battle couldn't be
// won.
#pragma once

#include "game/stages/StageField.h"

namespace content {

bool CanFightAway(const engine::Template& unit);

// A line for each unit of a stage that can't fight there.
std::vector<std::string> WhoCannotFight();

}  // namespace content
