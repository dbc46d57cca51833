// The player's stat points: what they buy, what is refused, and that none is ever lost.
#include <numeric>

#include "game/session/SessionTest.h"
#include "game/stats/PlayerStats.h"

namespace drask {
namespace {

class PlayerStatsTest : public SessionTest {
 protected:
  void Begin(int points) {
    GameData record = Day(5);
    record.userLevel = points + 1;
    record.userStatPoints = points;
    Start(record);
    Pass(0.1f);
    Put(dialogs->AlertText);
  }
  int PointsInAll() const {
    return std::accumulate(PlayerStats().begin(), PlayerStats().end(), levels->userStatPoints,
                           [&](int sum, const PlayerStat& stat) { return sum + stats->*stat.level; });
  }
};

TEST_F(PlayerStatsTest, APurchaseIsPaidInFullOrRefused) {
  struct Case {
    int level, points, c;
    int levelAfter, pointsAfter;
  };
  for (const Case& row : {Case{0, 0, 0, 0, 0}, Case{48, 1, 1, 48, 1}, Case{48, 1, 0, 49, 0},
                          Case{48, 2, 1, 50, 0}, Case{50, 9, 0, 50, 9}, Case{50, 9, 1, 50, 9}}) {
    Begin(row.level + row.points);
    stats->MaxManaLv = row.level;
    levels->userStatPoints = row.points;
    stats->MaxManaUp(row.c);
    EXPECT_EQ(stats->MaxManaLv, row.levelAfter);
    EXPECT_EQ(levels->userStatPoints, row.pointsAfter);
  }
}

TEST_F(PlayerStatsTest, EveryStatReachesItsCapAndAResetGivesAllBack) {
  Begin(3956);
  wallet->gem = 50;
  for (int stat = 0; stat < kPlayerStats; ++stat) stats->Upgrade(stat, /*buysAll=*/true);
  EXPECT_EQ(levels->userStatPoints, 0);
  for (const PlayerStat& stat : PlayerStats()) EXPECT_EQ(stats->*stat.level, stat.cap);
  stats->ResetUserStat();
  EXPECT_EQ(levels->userStatPoints, 3956);
  EXPECT_EQ(PointsInAll(), 3956);
  EXPECT_EQ(wallet->gem, 0);
}

TEST_F(PlayerStatsTest, StatLevelsFromASaveRecordStayWithinTheirCaps) {
  GameData record = Day(5);
  record.userLevel = 100;
  record.MaxManaLv = 60;
  record.ExpUpLv = -3;
  Start(record);
  Pass(0.1f);
  EXPECT_EQ(stats->MaxManaLv, 50);
  EXPECT_EQ(stats->ExpUpLv, 0);
  EXPECT_EQ(PointsInAll(), 99);
}

}  // namespace
}  // namespace drask
