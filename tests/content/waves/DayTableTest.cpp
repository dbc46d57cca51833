// Who comes on the written days: always somebody at once, never the same twice in a row, and all on the
// field.
#include "content/units/UnitTemplates.h"
#include "content/waves/DayTable.h"

namespace drask {
namespace {

const EnemyBook kBook{
    .enemy = [](int kind, content::DraskRole role) { return &content::EnemyTemplate(kind, role); },
    .boss = [](int boss) { return &content::BossTemplate(boss); }};

class DayTableTest : public ::testing::Test {
 protected:
  DayTableTest() { FillDays(days, kBook); }
  WaveData days;
};

TEST_F(DayTableTest, EachDayBeginsAtTheGateAndStaysOnTheField) {
  constexpr float kEntry = 57, kFieldEnd = 98, kFieldSide = 35;  // the battlefield's
  for (int day = 1; day <= kScriptedDays; ++day) {
    float nearest = kFieldEnd;
    for (const EnemyGroup& group : days.waves[day].phases) {
      EXPECT_FALSE(group.members.empty()) << "an empty group takes the next one along, day " << day;
      for (const EnemyGroup::Member& member : group.members) {
        EXPECT_LT(kEntry + member.offset.z, kFieldEnd) << "day " << day;
        EXPECT_LT(std::abs(member.offset.x), kFieldSide) << "day " << day;
        if (&group == &days.waves[day].phases.front()) nearest = std::min(nearest, kEntry + member.offset.z);
      }
    }
    EXPECT_LT(nearest, 40) << "a long way to the first blow, day " << day;
  }
}

TEST_F(DayTableTest, NeighboursBringOtherArmies) {
  const auto armyOf = [&](int day) {
    std::map<const engine::Template*, int> army;
    for (const EnemyGroup& group : days.waves[day].phases)
      for (const EnemyGroup::Member& member : group.members) ++army[member.unit];
    return army;
  };
  for (int day = 1; day < kScriptedDays; ++day) {
    auto today = armyOf(day), tomorrow = armyOf(day + 1);
    int common = 0, all = 0;  // all who come today or tomorrow, a pair of equals counting once
    for (const auto& [unit, count] : today) common += std::min(count, tomorrow[unit]);
    for (const auto& [unit, count] : tomorrow) all += std::max(count, today[unit]);
    EXPECT_LT(common, 0.7f * static_cast<float>(all)) << "day " << day;
  }
}

}  // namespace
}  // namespace drask
