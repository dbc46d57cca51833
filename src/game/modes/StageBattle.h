// A battle in a stage's own land, reached through the portal. Except in dungeons, the army marches when the
// start button is pressed, together with the heroes of the castle wall. A win is counted and saved at once;
// its reward is paid when the player returns home.
#pragma once

#include "game/modes/AwayBattle.h"
#include "game/stages/StageRewards.h"

namespace drask {

class StageBattle : public AwayBattle {
 public:
  StageBattle(State initialState, Battlefield settings, StageId stage);

  const StageId stage;

  void SetUpField() override;
  void ClaimDoubleReward() override;

 protected:
  StageBattle(State initialState, Battlefield settings, StageId stage, LandAndEnemies landAndEnemies);

  const LandAndEnemies landAndEnemies;  // its land is also in Battle::field

  void ShowBattleInterface() override;
  void StartFight() override;
  void OnWon() override;
  void RestoreAfterBattle() override;

  // What the reward depends on: kills on a dungeon's bonus floor, earnings in an event.
  virtual BattleResults GetBattleResults() const { return {}; }
  virtual std::string ResultTitle() const = 0;
  virtual bool OffersDoubleRewardForAd() const { return false; }
  // Plays what comes between the win and the reward, such as a conversation, and then calls ShowRewardSoon.
  virtual void Celebrate();
  void ShowRewardSoon();

  // Shows the stage's name above the field, also after a change of language.
  void ShowStageName(std::function<std::string()> name);
  // Spawns a group at once, with the stage's `levelForStats`. Returns the new parent object of its units.
  engine::Object* SpawnStageGroup(const EnemyGroup& group, float detectionRange);
  // The parent of the enemy buildings. In a siege, the hatchery is its first child.
  engine::Ref<engine::Object> buildings;

 private:
  engine::Routine March();
  engine::Routine ShowReward();
  void AnnounceWonSoul() const;
  engine::Object* SpawnBuildings();
};

}  // namespace drask
