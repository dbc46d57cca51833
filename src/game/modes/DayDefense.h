// A day of castle defense against fixed or random enemies. Winning the current day leads to the next one;
// earlier days can be played again. The player can also pay gems to skip days and fight a later one at once;
// the skipped days count only if that day is won.
#pragma once

#include "game/modes/HomeBattle.h"

namespace drask {

class DayDefense : public HomeBattle {
 public:
  struct StartOptions {
    bool isRepeatPlay;  // repeats the last won day; the day counter is one lower until the battle ends
    int skipDay;        // the number of skipped days; the day counter keeps them only after a win
  };

  explicit DayDefense(int day, const StartOptions& options = StartOptions()) : day_(day), options_(options) {}

  // The number to add to the day counter to undo what the start did: a repeat lowered the counter by one, and
  // skipped days raised it.
  int DayCounterRollback() const override { return options_.isRepeatPlay - options_.skipDay; }
  void ClaimDoubleReward() override;

 protected:
  void StartSpawning() override;
  void OnWon() override;
  void OnLostOrLeft() override;

 private:
  engine::Routine MonsterGenerator();      // spawns the groups of a day with fixed enemies
  engine::Routine MonsterGeneratorLoop();  // spawns the groups of a random day
  GroupSpawn FixedGroup();
  GroupSpawn RandomGroup();
  engine::Routine ShowNewEnemy();
  engine::Routine ShowBoss();
  bool IsRandom() const;
  bool CountWin();  // true if the day was won for the first time
  engine::Routine OfferReward(bool isFirstClear);
  void TakeRewardAndGoHome();

  const int day_;
  StartOptions options_;
};

// The reward for a won day. 100 percent is the normal one.
int MithrilForWin(int day, float percent);
int GemsForWin(int nextDay);  // the day after the won one

}  // namespace drask
