// A siege: the player has to destroy the Drask's hatchery before the time runs out. The hatchery
// never stops spawning enemies.
#pragma once

#include "game/modes/StageBattle.h"

namespace drask {

class SiegeBattle : public StageBattle {
 public:
  explicit SiegeBattle(StageId stage);

  void SetUpField() override;

 protected:
  void ShowBattleInterface() override;
  void StartSpawning() override;
  bool IsWon() const override;
  std::string ResultTitle() const override;
  bool OffersDoubleRewardForAd() const override { return true; }

 private:
  engine::Routine SpawnEnemies();
  GroupSpawn NextGroup();

  engine::Ref<EnemyHpController> hatchery_;
  size_t spawnedGroups_ = 0;
};

}  // namespace drask
