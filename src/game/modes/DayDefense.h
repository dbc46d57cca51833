// A day at the castle: the written army or a random one comes, and a win brings the next day. Yesterday may
// be played once more, and some days may be skipped for gems, if the day jumped to is won.
#pragma once

#include "game/modes/HomeBattle.h"

namespace drask {

class DayDefense : public HomeBattle {
 public:
  // On what terms a day is played.
  struct Terms {
    bool isRepeatPlay;  // yesterday: the counter stands one day back until the end
    int skipDay;        // days that were paid for; only a win keeps them
  };

  explicit DayDefense(int day, const Terms& terms = Terms()) : day_(day), terms_(terms) {}

  int OwedDays() const override { return terms_.isRepeatPlay - terms_.skipDay; }
  void TakeDouble() override;

 protected:
  void Play() override;
  void Won() override;
  void NotWon() override;

 private:
  engine::Routine MonsterGenerator();
  engine::Routine MonsterGeneratorLoop();
  Arrival WrittenGroup();
  Arrival DrawnGroup();
  engine::Routine ShowNewEnemy();
  engine::Routine ShowBoss();
  bool IsRandom() const;
  bool CountWin();
  engine::Routine OfferReward(bool isFirstClear);
  void CloseRewardPanel();

  const int day_;
  Terms terms_;
};

// What a won day pays, before it is shown and closed.
int ClearMithril(int day, float bonusPercent);
int ClearGems(int dayCounter);

}  // namespace drask
