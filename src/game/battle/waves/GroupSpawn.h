// One group of enemies to spawn, and when the next one follows.
#pragma once

#include "game/battle/waves/EnemySpawner.h"

namespace drask {

struct GroupSpawn {
  enum class NextSpawnTime : uint8_t { AfterPause, WhenNoEnemyIsLeft, Never };

  const EnemyGroup* group = nullptr;  // null: nothing is spawned this time
  glm::vec3 position{0};
  EnemySpawner::SpawnRule rule{};
  NextSpawnTime nextSpawnTime = NextSpawnTime::AfterPause;  // when the next group spawns
  float pause = 0;  // seconds until the next group; WhenNoEnemyIsLeft: counted from that moment
};

}  // namespace drask
