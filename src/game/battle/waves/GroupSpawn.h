// One group of enemies to spawn, and when the next one follows.
#pragma once

#include "game/battle/waves/EnemySpawner.h"

namespace drask {

struct GroupSpawn {
  enum class NextGroup : uint8_t { AfterPause, WhenNoEnemyIsLeft, NoMore };

  const EnemyGroup* group = nullptr;  // null: nothing is spawned this time
  glm::vec3 position{0};
  EnemySpawner::SpawnRule rule{};
  NextGroup nextGroup = NextGroup::AfterPause;  // when the next group spawns
  float pause = 0;  // seconds until the next group; WhenNoEnemyIsLeft: counted from that moment
};

}  // namespace drask
