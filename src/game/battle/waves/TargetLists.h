// All enemies that can be targeted, by kind. The entry of a destroyed enemy is null until it is removed.
#pragma once

#include "engine/object/World.h"

namespace drask {

using EnemyList = std::vector<engine::Ref<engine::Object>>;

class TargetLists {
 public:
  static TargetLists& Instance() { return engine::World::Value<TargetLists>(); }

  EnemyList spawnedMobList;  // on the ground
  EnemyList spawnedFlyMobList;
  EnemyList spawnedBossMobList;
  EnemyList spawnedBuildingList;

  bool IsEmpty() const {
    return spawnedMobList.empty() && spawnedFlyMobList.empty() && spawnedBossMobList.empty() &&
           spawnedBuildingList.empty();
  }
  void MobListClear();
  // Adds a unit to the list for its tag.
  void AddEnemy(engine::Object& enemy);
  void RemoveEnemy(const engine::Object& enemy);
};

}  // namespace drask
