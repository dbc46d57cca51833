// The enemies on each floor of the dungeons, and their strength.
#pragma once

#include "content/dungeons/Levels.h"
#include "game/stages/LandAndEnemies.h"

namespace content {

// One battle on a dungeon's floor. `floor` counts from 0; `battleInStage` is the number of the battle on that
// floor, from 1. How the enemy groups in `phases` are spawned depends on the dungeon:
//   Crypt, Desert: every group once, each at a spawn point of its own.
//   Trial, Bonus: one random group after another, until the battle ends.
//   Fortress: first the last element, the boss; then random ones of the others, until the boss is dead.
drask::LandAndEnemies LandAndEnemiesOf(Dungeon dungeon, int floor, int battleInStage = 1);

void FillDungeons(drask::LandAndEnemiesTable& table);

}  // namespace content
