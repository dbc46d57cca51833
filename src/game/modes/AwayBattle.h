// A battle away from the castle wall: a conquest, raid, event, siege or dungeon, or the town's defense.
// In the first four, the heroes of the wall fight on the field, and return to the wall when the battle ends.
#pragma once

#include "game/battle/Battle.h"

namespace drask {

class AwayBattle : public Battle {
 public:
  using Battle::Battle;

  void OnCreate() override;
  void SetUpField() override;
  void OnCameraArrived() override;
  void OnEnemyHpChanged(const EnemyHpController& enemy) override;

 protected:
  void ShowBattleInterface() override;
  void StartFight() override;
  // Whether the battle is lost; by default, once no unit is left that could win it. Called every second.
  virtual bool IsLost() const;
  void OnLost() override;
  void ShowDefeat() override;
  void RestoreAfterBattle() override;

 private:
  engine::Routine GameOverCheck();
  void ReturnFromTownDefense();
  void RestoreCastleHeroes();
};

}  // namespace drask
