// Who waits away from home: every stage has somebody, nobody stands beside the field or twice in one place,
// and nobody flies where soldiers alone could not reach him.
#include "content/lands/Lands.h"
#include "content/waves/StageGroups.h"
#include "game/WholeGame.h"
#include "game/core/DraskNames.h"
#include "game/stages/Stage.h"

namespace drask {
namespace {

class StageGroupsTest : public WholeGame {
 protected:
  static size_t Heads(const StageField& field) {
    size_t heads = 0;
    for (const EnemyGroup& group : field.phases) heads += group.members.size();
    return heads;
  }
};

TEST_F(StageGroupsTest, EveryStageHasSomebodyOnItsField) {
  Open();
  constexpr size_t kMostPhases = 22;
  for (const StageKind kind : {StageKind::Conquest, StageKind::Raid, StageKind::Event, StageKind::Siege})
    for (int number = 1; number <= StagesOf(kind); ++number) {
      const std::string name = fmt::format("{} {}", static_cast<int>(kind), number);
      const StageField field = StageOf({kind, number}).Field();
      ASSERT_FALSE(field.phases.empty()) << name;
      EXPECT_LE(field.phases.size(), kMostPhases) << name;
      std::vector<glm::vec3> taken;
      for (const EnemyGroup& group : field.phases) {
        EXPECT_FALSE(group.members.empty()) << name;
        if (kind == StageKind::Siege) taken.clear();  // they come one after the other
        for (const EnemyGroup::Member& member : group.members) {
          ASSERT_TRUE(member.unit) << name;
          EXPECT_LE(std::abs(member.offset.x), 20) << name;
          EXPECT_TRUE(member.offset.z > 25 && member.offset.z < 140) << name << ": " << member.offset.z;
          for (const glm::vec3& other : taken)
            EXPECT_GT(glm::distance(other, member.offset), 0.5f)
                << name << ": one in another at z " << other.z;
          taken.push_back(member.offset);
        }
      }
    }
}

TEST_F(StageGroupsTest, ConquestsGrowFromAPatrolToAnArmy) {
  Open();
  const auto heads = [](int stage) { return Heads(StageOf({StageKind::Conquest, stage}).Field()); };
  EXPECT_LE(heads(1), 16u);
  EXPECT_GE(heads(35), 32u);
}

TEST_F(StageGroupsTest, NineMercenariesStandTogetherAndTheTrioIsThree) {
  Open();
  EXPECT_EQ(Heads(StageOf({StageKind::Raid, raid::FanaticMercenaries}).Field()), 9u);
  EXPECT_EQ(Heads(StageOf({StageKind::Raid, raid::LegendaryTrio}).Field()), 3u);
}

}  // namespace
}  // namespace drask
