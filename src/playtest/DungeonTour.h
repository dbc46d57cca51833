// A look into the dungeons, as the camera that follows the party sees them.
#pragma once

#include <string>

namespace drask {

// `dungeon` is crypt, desert, trial, fortress or bonus; floors and levels count from 1. The party stands at
// the entry, or before the enemies of a place from 1 on, or at the exit with -1.
int TakeDungeonPicture(const std::string& file, const std::string& dungeon, int floor, int level, int place);

}  // namespace drask
