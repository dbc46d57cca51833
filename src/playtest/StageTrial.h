// Tests the stages of the world map with armies of a player who spends mithril evenly on all troops.
#pragma once

#include <optional>
#include <string>

#include "game/stages/StageId.h"

namespace drask {

// The stage kind called "conquest", "raid", "event" or "siege"; none for other names.
std::optional<StageKind> StageKindNamed(const std::string& name);

// Gives the player what the stage requires, and enters it through the portal. False if that fails.
bool MarchInto(const std::string& kind, int stage);

// Fights each stage from `firstNumber` (0: all stages) to `lastNumber` with armies of the day for which the
// stage is made, and with weaker ones: for a stage of day 90, those of day 60. Returns the program's exit
// code: 1 if armies of the right day lose a stage too often.
int TryStages(const std::string& kind, int firstNumber, int lastNumber);

}  // namespace drask
