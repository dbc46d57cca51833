// The enemies on each floor of the dungeons, and their strength.
#pragma once

#include "content/dungeons/Levels.h"
#include "game/stages/LandAndEnemies.h"

namespace content {

// One battle on a dungeon's floor. `floor` counts from 0; `battleInStage` is the number of the battle on that
// floor, from 1. The enemy groups (`phases`) come in different ways: in the crypt and the desert, each group
// waits at a spawn point of its own. In the other dungeons, groups come one after another, chosen at random;
// on a bonus floor, the second group comes only one time in ten. In the fortress, the last group is the boss,
// which waits at the last spawn point.
drask::LandAndEnemies LandAndEnemiesOf(Dungeon dungeon, int floor, int battleInStage = 1);

void FillDungeons(drask::LandAndEnemiesTable& table);

}  // namespace content
