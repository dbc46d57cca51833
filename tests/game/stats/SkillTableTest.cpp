#include "game/stats/SkillTable.h"

using namespace drask;

TEST(SkillTableTest, TheIndexOfEverySkillIsItsId) {
  for (int id = 0; id < kSkillCount; id++) EXPECT_EQ(SkillTable()[id].skillIdx, id);
}

TEST(SkillTableTest, CalculatedValuesPerStarAreExact) {
  const auto skills = SkillTable();
  EXPECT_EQ(skills[1].costs, (PerStar<int>{30, 35, 40, 45, 50, 55, 60}));
  EXPECT_EQ(skills[19].durations, (PerStar<float>{2, 2.3f, 2.6f, 2.9f, 3.2f, 3.5f, 3.8f}));
  EXPECT_EQ(skills[49].coolTimes, (PerStar<float>{27, 26.5f, 26, 25.5f, 25, 24.5f, 24}));
  EXPECT_EQ(skills[91].coolTimes, (PerStar<float>{10, 9.8f, 9.6f, 9.4f, 9.2f, 9, 8.8f}));
  EXPECT_EQ(skills[36].values3, (PerStar<float>{0.25f, 0.25f, 0.25f, 0.25f, 0.25f, 0.25f, 0.25f}));
}
