// Who waits on which floor of the dungeons, and how strong they are.
#pragma once

#include "content/dungeons/Levels.h"
#include "game/stages/StageField.h"

namespace content {

struct DungeonWaves {
  // Crypt and desert: a group a place, in this order. The others send them again and again, drawn by lot; on
  // a bonus floor the second comes one time in ten.
  std::vector<drask::EnemyGroup> groups;
  const engine::Template* boss = nullptr;  // holds the last place of the fortress
  // As strong as the Drask of this level, and of so much more after each group; see UnitStats.
  float worth = 1, worthAGroup = 0;
};

DungeonWaves WavesOf(Dungeon dungeon, int floor, int level = 1);  // floors count from 0, levels from 1

}  // namespace content
