// Who waits on which floor of the dungeons, and how strong they are.
#pragma once

#include "content/dungeons/Levels.h"
#include "game/stages/StageField.h"

namespace content {

// In the crypt and the desert a group waits at each place, in this order. In the others, random groups come
// again and again; on a bonus floor, one in ten is the second group. The fortress's last group is the
// commander himself, at the last place. Floors count from 0, levels from 1.
drask::StageField DungeonField(Dungeon dungeon, int floor, int level = 1);

void FillDungeons(drask::StageFields& fields);

}  // namespace content
