// A day of town defense: the Drask come from several sides, and a party steered with the joystick defends
// the centre, together with guards and statues. The battle is lost when the guardian god's statue is
// destroyed, or when all heroes and guards are dead.
#pragma once

#include "game/modes/AwayBattle.h"
#include "game/stages/LandAndEnemies.h"

namespace drask {

class TownDefense : public AwayBattle {
 public:
  static void TDefenseStart();  // starts the chosen day; without a party, a message says so

  explicit TownDefense(int day);

  void SetUpField() override;
  void ClaimDoubleReward() override;

 protected:
  void ShowBattleInterface() override;
  void StartSpawning() override;
  void StartFight() override;
  bool IsLost() const override;
  void OnWon() override;
  void RestoreAfterBattle() override;

 private:
  TownDefense(StageId day, LandAndEnemies landAndEnemies);
  engine::Routine EvacuateTownsfolkAndSpawn();
  engine::Routine ShowReward();
  GroupSpawn NextGroup();

  const StageId day_;
  const LandAndEnemies landAndEnemies_;  // its ground is also in Battle::field
  int spawnedGroups_ = 0;
};

// A day won without fighting: it pays a reward, but doesn't open the next day. Until the player takes the
// reward, this is the running battle, because saving the game includes the running battle's pending rewards.
class TownSweep : public Battle {
 public:
  static void SweepFunc();    // uses up a sweep ticket
  static void SweepFuncAd();  // shows an advertisement
  static void TdClear();      // wins the day; called after the ticket or the advertisement

  TownSweep() : Battle(State::Clear) {}
  void ClaimDoubleReward() override;

 private:
  void OfferReward();  // calculates the reward, and opens its panel
};

}  // namespace drask
