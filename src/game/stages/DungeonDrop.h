// The random drop of a cleared dungeon floor: a relic, an item, a bonus ticket or mythic stones. Also the
// chances that the dungeon's panel shows.
#pragma once

#include "game/items/Reward.h"

namespace drask {

// Chances in percent. Floors count from 0.
float RelicDropChance(int floor);     // of the first two dungeons
float RelicDropChanceDg4(int floor);  // of the last dungeon, without RelicChanceBonus
float RelicChanceBonus(int floor);    // added to RelicDropChanceDg4 after runs without a relic
int MythicStoneChance(int floor);     // of the third dungeon

// The two relics that a floor can drop; empty in the third dungeon.
std::span<const int> DungeonRelics(int dungeon, int floor);

// Chooses the drop of a floor of a dungeon (0 to 3) at random. In dungeon 0, the floors from 100 on are its
// bonus floors. The caller gives the drop to the player.
std::optional<Reward> RandomDungeonDrop(int dungeon, int floor);

}  // namespace drask
