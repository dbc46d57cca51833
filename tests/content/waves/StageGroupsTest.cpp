// The enemies of the battles away from the castle: every stage has some, and they stand on its field, no two
// in the same place.
#include "content/lands/Lands.h"
#include "content/waves/StageGroups.h"
#include "game/WholeGame.h"
#include "game/core/DraskNames.h"
#include "game/stages/Stage.h"

namespace drask {
namespace {

class StageGroupsTest : public WholeGame {
 protected:
  static size_t CountEnemies(const LandAndEnemies& field) {
    size_t enemies = 0;
    for (const EnemyGroup& group : field.phases) enemies += group.members.size();
    return enemies;
  }
};

TEST_F(StageGroupsTest, EveryStageHasEnemiesOnItsField) {
  Open();
  constexpr size_t kMaxPhases = 22;
  for (const StageKind kind : {StageKind::Conquest, StageKind::Raid, StageKind::Event, StageKind::Siege})
    for (int number = 1; number <= StageCount(kind); ++number) {
      const std::string name = fmt::format("{} {}", static_cast<int>(kind), number);
      const LandAndEnemies field = StageOf({kind, number}).FindLandAndEnemies();
      ASSERT_FALSE(field.phases.empty()) << name;
      EXPECT_LE(field.phases.size(), kMaxPhases) << name;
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
                << name << ": two enemies in one place at z " << other.z;
          taken.push_back(member.offset);
        }
      }
    }
}

TEST_F(StageGroupsTest, LaterConquestsHaveMoreEnemies) {
  Open();
  const auto enemies = [](int stage) {
    return CountEnemies(StageOf({StageKind::Conquest, stage}).FindLandAndEnemies());
  };
  EXPECT_LE(enemies(1), 16u);
  EXPECT_GE(enemies(35), 32u);
}

TEST_F(StageGroupsTest, NineEnemiesFightInTheMercenaryRaidAndThreeInTheTrioRaid) {
  Open();
  EXPECT_EQ(CountEnemies(StageOf({StageKind::Raid, raid::FanaticMercenaries}).FindLandAndEnemies()), 9u);
  EXPECT_EQ(CountEnemies(StageOf({StageKind::Raid, raid::LegendaryTrio}).FindLandAndEnemies()), 3u);
}

}  // namespace
}  // namespace drask
