#include <set>

#include "content/dungeons/DungeonWaves.h"
#include "content/dungeons/GroundPlan.h"
#include "content/units/UnitTemplates.h"
#include "engine/navigation/Navigation.h"
#include "engine/object/World.h"
#include "game/stages/StageTables.h"

namespace content {
namespace {

using namespace engine;

constexpr Dungeon kDungeons[] = {Dungeon::Crypt, Dungeon::Desert, Dungeon::Trial, Dungeon::Fortress,
                                 Dungeon::Bonus};

class DungeonsTest : public testing::Test {
 protected:
  template <class Check>
  void ForEveryBattle(Check check) {
    for (Dungeon dungeon : kDungeons)
      for (int floor = 0; floor < drask::kDungeonFloors[static_cast<size_t>(dungeon)]; ++floor)
        for (int battleInStage = 1; battleInStage <= BattlesPerFloor(dungeon); ++battleInStage) {
          SCOPED_TRACE(
              fmt::format("dungeon {}, floor {}, level {}", static_cast<int>(dungeon), floor, battleInStage));
          check(dungeon, LandAndEnemiesOf(dungeon, floor, battleInStage));
        }
  }
  static std::vector<glm::vec3> Marks(const Object& parent) {
    std::vector<glm::vec3> positions;
    for (const Object* mark : parent.Children()) positions.push_back(mark->Position());
    return positions;
  }

  World world;
};

// All positions that a wide unit can reach from a start, in steps of 1.
class Walk {
 public:
  Walk(std::vector<NavBox> ground, const glm::vec3& from) : ground_(std::move(ground)) {
    std::vector<Step> pending{StepAt(from)};
    while (!pending.empty()) {
      const Step step = pending.back();
      pending.pop_back();
      if (!IsFree(step) || !reached_.insert(step).second) continue;
      for (const auto& [x, z] : {Step{1, 0}, Step{-1, 0}, Step{0, 1}, Step{0, -1}})
        pending.push_back({step.first + x, step.second + z});
    }
  }
  bool Reaches(const glm::vec3& position) const { return reached_.contains(StepAt(position)); }

 private:
  using Step = std::pair<int, int>;
  static Step StepAt(const glm::vec3& position) {
    return {static_cast<int>(std::round(position.x)), static_cast<int>(std::round(position.z))};
  }
  bool IsFree(const Step& step) const {
    constexpr float kUnitRadius = 1;
    bool isGround = false;
    for (const NavBox& box : ground_) {
      const float margin = box.walkable ? 0 : kUnitRadius;
      const auto x = static_cast<float>(step.first), z = static_cast<float>(step.second);
      if (x < box.low.x - margin || x > box.high.x + margin || z < box.low.z - margin ||
          z > box.high.z + margin)
        continue;
      if (!box.walkable) return false;
      isGround = true;
    }
    return isGround;
  }

  std::vector<NavBox> ground_;
  std::set<Step> reached_;
};

// Enemies out of reach can't be beaten, and a party that can't reach the exit never leaves.
TEST_F(DungeonsTest, EveryPlaceCanBeWalkedToFromTheEntry) {
  ForEveryBattle([&](Dungeon, const drask::LandAndEnemies& field) {
    Object& map = world.pool.Prototype(*field.land);
    const std::vector<glm::vec3> entries = Marks(*map.Child(0));
    ASSERT_EQ(entries.size(), 5);
    const Walk walk(field.ground, field.landOrigin + entries.front());
    for (int marks : {0, 1, 2})
      for (const glm::vec3& position : Marks(*map.Child(marks)))
        EXPECT_TRUE(walk.Reaches(field.landOrigin + position))
            << marks << ": " << position.x << ", " << position.z;
  });
}

// In other dungeons the battle ends where the party stands: a gate would mislead the player.
TEST_F(DungeonsTest, OnlyDungeonsWhereThePartyWalksOnHaveAnExitGate) {
  ForEveryBattle([&](Dungeon dungeon, const drask::LandAndEnemies& field) {
    const bool hasGate = world.pool.Prototype(*field.land).FindChild("Gate");
    EXPECT_EQ(hasGate, dungeon == Dungeon::Crypt || dungeon == Dungeon::Desert);
  });
}

TEST_F(DungeonsTest, GroupsWaitApartSoThatTheyAreMetOneByOne) {
  ForEveryBattle([&](Dungeon dungeon, const drask::LandAndEnemies& field) {
    Object& map = world.pool.Prototype(*field.land);
    std::vector<glm::vec3> positions = Marks(*map.Child(1));
    EXPECT_GE(positions.size(), dungeon == Dungeon::Fortress ? 13u : 12u);
    if (dungeon > Dungeon::Desert) return;
    positions.resize(field.phases.size());
    positions.push_back(map.Child(0)->Child(0)->Position());
    for (size_t i = 0; i < positions.size(); ++i)
      for (size_t k = 0; k < i; ++k) EXPECT_GT(glm::distance(positions[i], positions[k]), 25);
  });
}

TEST_F(DungeonsTest, EveryDungeonMonsterOfTheEncyclopediaAppearsInADungeon) {
  std::set<const Template*> met;
  ForEveryBattle([&](Dungeon, const drask::LandAndEnemies& field) {
    EXPECT_GT(field.levelForStats, 0);
    for (const drask::EnemyGroup& group : field.phases)
      for (const auto& member : group.members) met.insert(member.unit);
  });
  for (int monster = 0; monster < 55; ++monster)
    EXPECT_TRUE(met.contains(&DungeonMonsterTemplate(monster))) << monster;
}

}  // namespace
}  // namespace content
