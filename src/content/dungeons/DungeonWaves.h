// The enemies on each floor of the dungeons, and their strength.
#pragma once

#include "content/dungeons/Levels.h"
#include "game/stages/StageField.h"

namespace content {

// In the crypt and the desert, a group waits at each spawn point, in this order. In the others, random groups
// keep coming; on a bonus floor, one in ten is the second group. The fortress's last group is its boss, at
// the last spawn point. Floors count from 0, levels from 1.
drask::StageField DungeonField(Dungeon dungeon, int floor, int level = 1);

void FillDungeons(drask::StageFields& fields);

}  // namespace content
