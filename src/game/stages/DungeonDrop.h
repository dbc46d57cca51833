// The random drop of a cleared dungeon floor: a relic, an item, a golden ticket or mythic stones; and the
// chances that the previews show.
#pragma once

#include "game/items/Reward.h"

namespace drask {

// In percent.
float RelicDropChance(int floor);     // of the first two dungeons
float RelicDropChanceDg4(int floor);  // of the last dungeon, without MissedDropChance
float MissedDropChance(int floor);    // added to it by earlier floors without a relic
int MythicStoneChance(int floor);     // of the third dungeon

// The two relics that a floor can drop; empty in the third dungeon.
std::span<const int> DungeonRelics(int dungeon, int floor);

// Draws the drop of a dungeon (0 to 3) and its floor; bonus floors count from 100. Doesn't give it to the
// player.
std::optional<Reward> DrawDungeonDrop(int dungeon, int floor);

}  // namespace drask
