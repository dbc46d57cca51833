// Steps for pictures of the lands away from the castle, and of their map.
#pragma once

#include <string>

namespace drask {

// Shows the land of a stage, from where the camera is when the army has come as far as `middle`. Kinds are
// "conquest", "raid", "event" and "siege"; false for another.
bool StandInLand(const std::string& kind, int stage, float middle);

// Lays out a sheet of the world map, "continent" or "sieges", with a dot on every place.
bool ShowMap(const std::string& sheet);

}  // namespace drask
