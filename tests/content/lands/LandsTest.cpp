// The lands behind the portal: the army can walk to all enemies, and no tall object stands on the battlefield
// or in front of the camera.
#include "content/lands/Lands.h"
#include "content/lands/WorldMap.h"
#include "engine/look/Drawable.h"
#include "engine/object/World.h"
#include "game/stages/StageTables.h"

namespace content {
namespace {

using namespace engine;
using drask::StageId;
using enum drask::StageKind;

std::vector<StageId> AllStages() {
  std::vector<StageId> stages;
  const auto add = [&](drask::StageKind kind, int count) {
    for (int number = 1; number <= count; ++number) stages.push_back({kind, number});
  };
  add(Conquest, drask::kConquests), add(Raid, drask::kRaids), add(Event, drask::kEvents);
  for (int level : {1, 16, 31, 46, drask::kSieges}) stages.push_back({Siege, level});
  return stages;
}

std::string Name(StageId stage) { return fmt::format("{} {}", static_cast<int>(stage.kind), stage.number); }

TEST(LandsTest, TheArmyCanWalkToAllEnemiesAndBuildings) {
  for (const StageId stage : AllStages()) {
    World world;
    const Land land = LandOf(stage);
    ASSERT_TRUE(world.navigation->Build(land.ground)) << Name(stage);
    Object& soldier = world.Root().AddChild("soldier");
    soldier.SetPosition({0, 0, 5});
    auto& agent = soldier.Add<NavAgent>();
    agent.speed = 40, agent.acceleration = 400;
    std::vector<glm::vec3> goals(GroupPositions().begin(), GroupPositions().end());
    for (const PlacedEnemyBuilding& site : land.enemyBuildings) goals.push_back(site.position);
    for (const glm::vec3& goal : goals) {
      agent.SetDestination(goal);
      for (int i = 0; i < 400 && glm::distance(soldier.Position(), goal) > 2; ++i) world.Advance(0.02f);
      EXPECT_LT(glm::distance(soldier.Position(), goal), 2) << Name(stage) << ", towards z " << goal.z;
    }
  }
}

// The camera moves with the army, on its eastern side and above the heads.
TEST(LandsTest, NothingTallStandsOnTheFieldOrBeforeTheCamera) {
  constexpr float kHeads = 3.2f, kWest = -18, kEast = 40, kSouth = -18, kNorth = 130;
  for (const StageId stage : AllStages()) {
    World world;
    const std::vector<NavBox> ground = LandOf(stage).ground;
    EXPECT_GT(world.pool.Prototype(*LandOf(stage).scenery).ChildCount(), 0u) << "no land for " << Name(stage);
    for (const Object* part : world.pool.Prototype(*LandOf(stage).scenery).Children()) {
      const glm::vec3 position = part->Position();
      const auto* model = part->Get<Model>();
      const bool isInView =
          position.x > kWest && position.x < kEast && position.z > kSouth && position.z < kNorth;
      const bool isWalkedRound = std::ranges::any_of(ground, [&](const NavBox& box) {
        return !box.walkable && position.x < box.high.x && position.z > box.low.z && position.z < box.high.z;
      });
      if (!model || !isInView || isWalkedRound || part->name == "ground" || part->name == "horizon") continue;
      float top = 0;
      for (const MeshVertex& vertex : MeshLibrary::Get(model->mesh).vertices)
        top = std::max(top, vertex.position.y);
      EXPECT_LT(top * part->LocalScale().y, kHeads) << part->name << " in " << Name(stage);
    }
  }
}

TEST(WorldMapTest, MapMarkersFitOnTheMapWithoutOverlapping) {
  constexpr float kMarker = 50, kSmallMarker = 40;
  const auto expectRoom = [](const std::vector<glm::vec2>& positions, float size) {
    for (size_t i = 0; i < positions.size(); ++i) {
      EXPECT_TRUE(glm::all(glm::greaterThan(positions[i], glm::vec2(size))) &&
                  glm::all(glm::lessThan(positions[i], kMapSize - size)))
          << "place " << i;
      for (size_t k = 0; k < i; ++k)
        EXPECT_GT(glm::distance(positions[i], positions[k]), size) << i << " overlaps " << k;
    }
  };
  std::vector<glm::vec2> continent;
  for (const auto& positions : {ConquestPositions(), RaidPositions(), EventPositions(), DungeonPositions()})
    continent.insert(continent.end(), positions.begin(), positions.end());
  constexpr size_t kDungeons = 4, kToCome = 1;
  EXPECT_EQ(continent.size(), drask::kConquests + kToCome + drask::kRaids + drask::kEvents + kDungeons);
  expectRoom(continent, kMarker);
  expectRoom({SiegePositions().begin(), SiegePositions().end()}, kSmallMarker);
}

}  // namespace
}  // namespace content
