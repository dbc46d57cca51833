// Saves a picture of a dungeon as the player sees it.
#pragma once

#include <string>

namespace drask {

// `dungeon` is crypt, desert, trial, fortress or bonus; `floor` counts from 1. A floor can take several
// successive battles, each on a map of its own: `battleInStage` (LEVEL on the command line) counts them
// from 1. `partyPlace` is where the party stands: 0 at the entry, -1 at the exit, else in front of the
// enemies' spawn point with this number. Returns the program's exit code.
int TakeDungeonPicture(const std::string& file, const std::string& dungeon, int floor, int battleInStage,
                       int partyPlace);

}  // namespace drask
