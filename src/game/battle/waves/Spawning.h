// Unused: a spawn point in the scenery of a battle, which spawns one group of enemies after another.
#pragma once

#include "game/battle/waves/WaveTables.h"

namespace drask {

class Spawning : public engine::Component {
 public:
  int level = 1;
  const EnemyGroup* monster = nullptr;  // the group to spawn each time; null: none
  float generateTerm = 10;              // seconds between two groups

  void OnEnable() override;

 private:
  engine::Routine SeigeMonsterGenerator();
};

}  // namespace drask
