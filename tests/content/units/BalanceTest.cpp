// Plays whole days: a player who spends mithril evenly on all troops wins them, one who spends half as much
// does not.
#include "content/waves/DayTable.h"
#include "game/battle/ArmyTest.h"
#include "game/troops/GrowthSchedule.h"

namespace drask {
namespace {

class Day : public ArmyTest {
 public:
  void TestBody() override {}

  // `spending` 1 is a player who keeps castle, troops and heroes growing side by side.
  bool IsWon(int day, float spending) {
    Defend(static_cast<float>(day) * spending);
    static WaveData waveData;
    if (waveData.waves.empty())
      FillDays(waveData,
               {[](int kind, content::EnemyRole role) { return &content::EnemyTemplate(kind, role); },
                [](int boss) { return &content::BossTemplate(boss); }});
    levels->day2 = day;
    for (const EnemyGroup& group : waveData.waves[day].phases) {
      const glm::vec3 gate(static_cast<float>(world->random.Int(-1, 2)) * 4, 0, 57);
      for (const EnemyGroup::Member& member : group.members)
        Drask(*member.unit, gate + member.offset, day / 4 + 1);
      RunUntil([&] { return flow->isGameOver; }, 11);
    }
    const auto isClear = [&] {
      return targets->spawnedMobList.empty() && targets->spawnedFlyMobList.empty() &&
             targets->spawnedBossMobList.empty();
    };
    return RunUntil([&] { return isClear() || flow->isGameOver; }, 200) && !flow->isGameOver;
  }

 private:
  void Defend(float progress) {
    const int troopLevel = std::max(1, static_cast<int>(progress * 0.8f));
    levels->frontTroopLevel = levels->castleTroopLevel = troopLevel;
    levels->castleLevel = std::max(1, static_cast<int>(progress * 0.8f));
    castle->calculateCastleStat();

    const auto front = FrontTroopGrowth().TroopAt(troopLevel);
    for (int i = 0; i < static_cast<int>(front.size()); ++i)
      if (front[i].exists) FrontSoldier(i / 6, {i % 6 * 3 - 7.5f, 0, 8 + i / 6 * 3});
    const auto wall = CastleTroopGrowth().TroopAt(troopLevel);
    for (int i = 0; i < static_cast<int>(wall.size()); ++i)
      if (wall[i].exists) WallSoldier(i, {i % 18 * 2 - 17, 5, -1 - i / 18});

    constexpr int kAxeye = 1, kKenshin = 16, kMangchi = 0, kUradin = 4, kSage = 50, kEyes = 43, kFlash = 48,
                  kKarrow = 45;
    const int heroLevel = std::max(1, static_cast<int>(progress * 0.4f)),
              star = std::min(7, 1 + static_cast<int>(progress) / 50);
    float x = -7;
    for (const int hero : {kAxeye, kKenshin, kMangchi, kUradin}) Hero(hero, {x += 4, 0, 18}, heroLevel, star);
    for (const int hero : {kSage, kEyes, kFlash, kKarrow}) Hero(hero, {x -= 4, 5, 0}, heroLevel, star);
  }
};

TEST(BalanceTest, APlayerWhoSpendsEvenlyWinsAndOneWhoSpendsHalfAsMuchMithrilLoses) {
  for (const int day : {10, 41, 98, 110}) EXPECT_TRUE(Day().IsWon(day, 1)) << "day " << day;
  for (const int day : {60, 100, 360}) EXPECT_FALSE(Day().IsWon(day, 0.5f)) << "day " << day;
}

TEST(BalanceTest, LateDaysAreWonOnlyWithTheMithrilOfOtherModes) {
  constexpr float kSpendingWithOtherModes = 1.5f;
  for (const int day : {200, 360}) EXPECT_TRUE(Day().IsWon(day, kSpendingWithOtherModes)) << "day " << day;
  EXPECT_FALSE(Day().IsWon(200, 1));
}

}  // namespace
}  // namespace drask
