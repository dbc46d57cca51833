// A battle that leads away from the castle wall: conquest, raid, event, siege, dungeon, and the town's
// defense. Heroes of the wall fight on the field here; with its end they stand on the wall again.
#pragma once

#include "game/battle/Battle.h"

namespace drask {

class AwayBattle : public Battle {
 public:
  using Battle::Battle;

  void OnCreate() override;
  void EnemyHurt(const EnemyHpController& enemy) override;

 protected:
  void Lost() override;
  void ShowDefeat() override;
  void Return() override;

 private:
  void ReturnToTown();
};

}  // namespace drask
