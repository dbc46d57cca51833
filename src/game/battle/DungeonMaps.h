// The level maps of the four dungeons, and which one is played now.
#pragma once

#include "engine/object/Template.h"

namespace drask {

// One floor: a map a level, or a single one for all its levels.
struct DungeonFloor {
  std::vector<const engine::Template*> phases;
};

class DungeonMaps {
 public:
  static constexpr int kBonusFloor = 100;  // floors from here on have maps of their own

  std::array<std::vector<DungeonFloor>, 4> DgMap;
  std::vector<DungeonFloor> bonusDgMap;
  glm::vec3 DgMapSpawnPos{0};

  // Levels count from 1. None where the content has no map.
  const engine::Template* MapOf(int dungeon, int floor, int level) const;
};

}  // namespace drask
