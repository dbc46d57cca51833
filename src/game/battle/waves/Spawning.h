// A den in the scenery of a battle: as long as it stands there, it lets out one group after the other.
#pragma once

#include "game/battle/waves/WaveTables.h"

namespace drask {

class Spawning : public engine::Component {
 public:
  // Set by the scenery.
  int level = 1;
  const EnemyGroup* monster = nullptr;  // none: it only waits
  float generateTerm = 10;              // seconds between two groups

  void OnEnable() override;

 private:
  engine::Routine SeigeMonsterGenerator();
};

}  // namespace drask
