// The enemies of each day: the first ones arrive soon, neighbouring days differ, all of them are on the
// field, and their groups stay as large after the last scripted day.
#include "content/units/UnitTemplates.h"
#include "content/waves/DayTable.h"

namespace drask {
namespace {

const EnemyLookup kLookup{
    .enemy = [](int kind, content::EnemyRole role) { return &content::EnemyTemplate(kind, role); },
    .boss = [](int boss) { return &content::BossTemplate(boss); }};

constexpr float kEntry = 57, kFieldEnd = 98, kFieldSide = 35;  // spawn point, far end and half width of the
                                                               // field

class DayTableTest : public ::testing::Test {
 protected:
  DayTableTest() { FillDays(days, kLookup); }
  static void ExpectOnField(const EnemyGroup& group, int day) {
    for (const EnemyGroup::Member& member : group.members) {
      EXPECT_LT(kEntry + member.offset.z, kFieldEnd) << "day " << day;
      EXPECT_LT(std::abs(member.offset.x), kFieldSide) << "day " << day;
    }
  }
  WaveData days;
};

TEST_F(DayTableTest, EachDaysEnemiesStartOnTheFieldAndTheFirstArriveSoon) {
  for (int day = 1; day <= kDaysWithFixedEnemies; ++day) {
    float nearest = kFieldEnd;
    for (const EnemyGroup& group : days.waves[day].phases) {
      EXPECT_FALSE(group.members.empty()) << "an empty group also skips the next one, day " << day;
      ExpectOnField(group, day);
    }
    for (const EnemyGroup::Member& member : days.waves[day].phases.front().members)
      nearest = std::min(nearest, kEntry + member.offset.z);
    EXPECT_LT(nearest, 40) << "the first enemies start too far away, day " << day;
  }
}

TEST_F(DayTableTest, RandomDaysHaveGroupsAsLargeAsTheLastFixedDay) {
  const auto sizeOfAGroup = [](std::span<const EnemyGroup> groups) {
    size_t members = 0;
    for (const EnemyGroup& group : groups) members += group.members.size();
    return static_cast<float>(members) / static_cast<float>(groups.size());
  };
  WaveDataLoop loop;
  FillRandomDays(loop, kLookup);
  for (const EnemyGroup& group : loop.waves[0].phases) ExpectOnField(group, kDaysWithFixedEnemies + 1);
  const float before = sizeOfAGroup(days.waves[kDaysWithFixedEnemies - 1].phases);
  const float after = sizeOfAGroup(loop.waves[0].phases);
  EXPECT_GT(after, 0.75f * before);
  EXPECT_LT(after, 1.5f * before);
}

TEST_F(DayTableTest, NeighbouringDaysBringDifferentEnemies) {
  const auto armyOf = [&](int day) {
    std::map<const engine::Template*, int> army;
    for (const EnemyGroup& group : days.waves[day].phases)
      for (const EnemyGroup::Member& member : group.members) ++army[member.unit];
    return army;
  };
  for (int day = 1; day < kDaysWithFixedEnemies; ++day) {
    auto today = armyOf(day), tomorrow = armyOf(day + 1);
    int common = 0, total = 0;  // enemies of both days; those that both days have in common count once
    for (const auto& [unit, count] : today) common += std::min(count, tomorrow[unit]);
    for (const auto& [unit, count] : tomorrow) total += std::max(count, today[unit]);
    EXPECT_LT(common, 0.7f * static_cast<float>(total)) << "day " << day;
  }
}

}  // namespace
}  // namespace drask
