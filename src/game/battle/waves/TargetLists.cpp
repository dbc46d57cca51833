#include "game/battle/waves/TargetLists.h"

namespace drask {
namespace {

const engine::Tag kFlying = "FlyEnemy", kBoss = "BossEnemy", kBuilding = "EnemyBuilding";

}  // namespace

void TargetLists::MobListClear() {
  for (EnemyList* list : {&spawnedBossMobList, &spawnedBuildingList, &spawnedFlyMobList, &spawnedMobList})
    list->clear();
}

void TargetLists::AddEnemy(engine::Object& enemy) {
  EnemyList& list = enemy.tag == kBoss       ? spawnedBossMobList
                    : enemy.tag == kFlying   ? spawnedFlyMobList
                    : enemy.tag == kBuilding ? spawnedBuildingList
                                             : spawnedMobList;
  list.emplace_back(enemy);
}

void TargetLists::RemoveEnemy(const engine::Object& enemy) {
  for (EnemyList* list : {&spawnedBossMobList, &spawnedBuildingList, &spawnedFlyMobList, &spawnedMobList})
    std::erase_if(*list, [&](const auto& entry) { return entry.Get() == &enemy; });
}

}  // namespace drask
