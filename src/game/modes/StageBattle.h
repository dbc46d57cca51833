// A battle in a stage's own land: an army comes through the portal, stands ready, and marches on the start
// button. Heroes of the wall walk with it. A win is counted and saved at once; what it pays is handed over as
// the player closes the result.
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
  StageBattle(State prepared, Battlefield kind, StageId stage, StageField place);

  const StageField place;  // who waits there

  void SetView() override;
  void TakePlaces() override;
  void Won() override;
  void Return() override;

  virtual Tally Earned() const { return {}; }
  virtual std::string ResultTitle() const = 0;
  virtual bool PaysDouble() const { return false; }  // for an advertisement
  // What is seen between the win and its reward.
  virtual void Celebrate();
  void ShowRewardSoon();

  // Names the place above the field, again in each language that the player chooses.
  void ShowPlace(std::function<std::string()> name);
  // Brings a group at once, as strong as the stage says.
  engine::Object* Send(const EnemyGroup& group, float detectionRange);
  engine::Ref<engine::Object> buildings;  // what the invaders have raised, the most important first

 private:
  engine::Routine March();
  engine::Routine ShowReward();
  void TellOfSoul() const;
  engine::Object* SendBuildings();
};

}  // namespace drask
