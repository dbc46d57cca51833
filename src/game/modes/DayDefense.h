// A day of castle defense against a scripted or a random army; a win leads to the next day. The last won day
// can be repeated, and days can be skipped for gems, if the day after them is won.
#pragma once

#include "game/modes/HomeBattle.h"

namespace drask {

class DayDefense : public HomeBattle {
 public:
  struct Terms {
    bool isRepeatPlay;  // the last won day: the day counter is one lower until the end
    int skipDay;        // skipped days, paid for already; only a win keeps them
  };

  explicit DayDefense(int day, const Terms& terms = Terms()) : day_(day), terms_(terms) {}

  int DayCorrection() const override { return terms_.isRepeatPlay - terms_.skipDay; }
  void TakeDouble() override;

 protected:
  void StartSpawning() override;
  void OnWon() override;
  void OnNotWon() override;

 private:
  engine::Routine MonsterGenerator();
  engine::Routine MonsterGeneratorLoop();
  GroupSpawn ScriptedGroup();
  GroupSpawn RandomGroup();
  engine::Routine ShowNewEnemy();
  engine::Routine ShowBoss();
  bool IsRandom() const;
  bool CountWin();
  engine::Routine OfferReward(bool isFirstClear);
  void CloseRewardPanel();

  const int day_;
  Terms terms_;
};

// The reward for a won day.
int ClearMithril(int day, float bonusPercent);
int ClearGems(int dayCounter);

}  // namespace drask
