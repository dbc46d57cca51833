// A battle in a stage's own land: an army arrives through the portal, and marches when the start button is
// pressed. Heroes of the wall march with it. A win is counted and saved at once; its reward is paid when the
// player closes the result.
#pragma once

#include "game/modes/AwayBattle.h"
#include "game/stages/StageRewards.h"

namespace drask {

class StageBattle : public AwayBattle {
 public:
  StageBattle(State prepared, Battlefield kind, StageId stage);

  const StageId stage;

  void Arrive() override;
  void TakeDouble() override;

 protected:
  StageBattle(State prepared, Battlefield kind, StageId stage, StageField stageField);

  const StageField stageField;  // the land and its enemies

  void SetView() override;
  void TakePlaces() override;
  void Won() override;
  void Return() override;

  virtual BattleCounts Earned() const { return {}; }
  virtual std::string ResultTitle() const = 0;
  virtual bool PaysDouble() const { return false; }  // for an advertisement
  // Plays between the win and its reward.
  virtual void Celebrate();
  void ShowRewardSoon();

  // Shows the stage's name above the field, also after a change of language.
  void ShowPlace(std::function<std::string()> name);
  // Spawns a group at once, with the stage's strength.
  engine::Object* Send(const EnemyGroup& group, float detectionRange);
  engine::Ref<engine::Object> buildings;  // enemy buildings, the most important first

 private:
  engine::Routine March();
  engine::Routine ShowReward();
  void AnnounceSoul() const;
  engine::Object* SendBuildings();
};

}  // namespace drask
