// Battles away from home, by the player who spends evenly.
#pragma once

#include <optional>
#include <string>

#include "game/stages/StageId.h"

namespace drask {

// "conquest", "raid", "event" or "siege".
std::optional<StageKind> MarchKind(const std::string& name);

// From the running game through the portal, with everything that opens the stage; false for another kind.
bool MarchInto(const std::string& kind, int stage);

// Each stage from the first to the last, or all of them, by armies of its day and by some that come a third
// too early. Returns the program's exit code: it fails when an army of a stage's day doesn't win it most
// times.
int TryStages(const std::string& kind, int first, int last);

}  // namespace drask
