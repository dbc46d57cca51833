// A battle away from the castle wall: conquest, raid, event, siege, dungeon, and the town's defense. Heroes
// of the wall fight on the field here, and return to the wall when it ends.
#pragma once

#include "game/battle/Battle.h"

namespace drask {

class AwayBattle : public Battle {
 public:
  using Battle::Battle;

  void OnCreate() override;
  void SetUpField() override;
  void OnCameraArrived() override;
  void EnemyHurt(const EnemyHpController& enemy) override;

 protected:
  void SetView() override;
  void PrepareFight() override;
  // No unit is left that could win. Checked every second.
  virtual bool IsBeaten() const;
  void Lost() override;
  void ShowDefeat() override;
  void Return() override;

 private:
  engine::Routine GameOverCheck();
  void ReturnToTown();
  void RestoreCastleDeck();
};

}  // namespace drask
