// Playtest steps that show the lands away from the castle, and their map.
#pragma once

#include <string>

namespace drask {

// Shows the land of a stage as the camera sees it when the army has reached z = `armyZ`. Kinds are
// "conquest", "raid", "event" and "siege"; returns false for any other.
bool ShowLand(const std::string& kind, int stage, float armyZ);

// Shows one part of the world map, "continent" or "sieges", with a dot on every stage.
bool ShowMap(const std::string& name);

}  // namespace drask
