// What a cleared dungeon floor may leave behind: a relic, an item, a golden ticket or mythic stones; and the
// chances that the previews show.
#pragma once

#include "game/items/Reward.h"

namespace drask {

// In percent.
float RelicDropChance(int floor);          // of the first two dungeons
float RelicDropChanceDg4(int floor);       // of the last, before what its misses have added
float GuardianStoneDropChance(int stage);  // of the town's defense

// Draws the drop of a dungeon (0 to 3) and its floor; bonus floors count from 100. Pays nothing.
std::optional<Reward> DrawDungeonDrop(int dungeon, int floor);

}  // namespace drask
