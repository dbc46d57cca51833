// What a cleared dungeon floor may leave behind: a relic, an item, a golden ticket or mythic stones; and the
// chances that the previews show.
#pragma once

#include "game/items/Reward.h"

namespace drask {

// In percent.
float RelicDropChance(int floor);     // of the first two dungeons
float RelicDropChanceDg4(int floor);  // of the last, before what its misses have added
float MissedDropChance(int floor);    // … and that
int MythicStoneChance(int floor);     // of the third

// The two relics that a floor of the first two dungeons or of the last may leave; none elsewhere.
std::span<const int> DungeonRelics(int dungeon, int floor);

// Draws the drop of a dungeon (0 to 3) and its floor; bonus floors count from 100. Pays nothing.
std::optional<Reward> DrawDungeonDrop(int dungeon, int floor);

}  // namespace drask
