// Saves a picture of a dungeon as the player sees it.
#pragma once

#include <string>

namespace drask {

// `dungeon` is crypt, desert, trial, fortress or bonus; floors count from 1, and so do a floor's levels:
// its successive battles, each on a map of its own. `partyPlace` is where the party stands: 0 at the entry,
// -1 at the exit, else before the group of enemies with this number. Returns the program's exit code.
int TakeDungeonPicture(const std::string& file, const std::string& dungeon, int floor, int level,
                       int partyPlace);

}  // namespace drask
