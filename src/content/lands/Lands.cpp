/*
 * Turns a stage id into what its battlefield needs: scenery, walkable ground and enemy buildings.
 * LandOf gathers the three, keeping one scenery template per stage in a map shared by later calls,
 * while ground and buildings are worked out anew each time. The template's callback reaches Build,
 * which picks the land builder by stage kind. Fixed tables supply the positions for groups, bosses
 * and siege spawns, independent of the stage.
 */
#include "content/lands/Lands.h"

#include "content/lands/Landscape.h"

namespace content {
namespace {

using namespace engine;
using drask::StageId;
using drask::StageKind;

constexpr float kFieldHalfWidth = 22, kFieldSouth = -20, kFieldNorth = 140;
// The top of the box is at y = 0, the height at which the buildings and enemy positions below are
// placed.
constexpr NavBox kField{{-kFieldHalfWidth, -1, kFieldSouth}, {kFieldHalfWidth, 0, kFieldNorth}};

std::vector<PlacedEnemyBuilding> ConquestBuildings(int stage) {
  using enum EnemyBuilding;
  constexpr PlacedEnemyBuilding kTowers[] = {
      {WarTower, {-11, 0, 66}}, {WarTower, {11, 0, 80}}, {WarTower, {-10, 0, 100}}, {WarTower, {10, 0, 112}}};
  // Takes the first towers of kTowers, then adds the nests. The count must stay within 0 to 4, as
  // nothing checks it: 2 gives the towers at z = 66 and z = 80.
  const auto withTowers = [&](int towers, std::initializer_list<PlacedEnemyBuilding> nests) {
    std::vector<PlacedEnemyBuilding> buildings(kTowers, kTowers + towers);
    buildings.insert(buildings.end(), nests);
    return buildings;
  };
  switch (stage) {
    case 8:
      return withTowers(2, {});
    case 11:
      return {{Hatchery, {-9, 0, 62}}, {Hatchery, {9, 0, 78}}, {Hatchery, {-6, 0, 98}}};
    case 13:
      return withTowers(3, {{ThornNest, {0, 0, 72}}});
    case 15:
    case 20:
      return withTowers(4, {{ThornNest, {0, 0, 72}}, {ThornNest, {2, 0, 104}}});
    case 23:  // the stage "Minefield"
      return {{ThornNest, {-8, 0, 40}},  {ThornNest, {9, 0, 46}},  {ThornNest, {0, 0, 60}},
              {ThornNest, {-10, 0, 74}}, {ThornNest, {10, 0, 84}}, {ThornNest, {-2, 0, 98}}};
    case 29:
      return {{ThornNest, {-10, 0, 58}},
              {ThornNest, {10, 0, 72}},
              {ThornNest, {-8, 0, 92}},
              {ThornNest, {8, 0, 108}}};
    default:
      return {};
  }
}

// In the castle ruin, a broken wall blocks the field's west side: the army has to pass east of it.
std::vector<NavBox> GroundOf(StageId stage) {
  const bool hasWall = stage == StageId{StageKind::Conquest, 10} || stage == StageId{StageKind::Conquest, 22};
  if (!hasWall) return {kField};
  // The wall covers x from -22 to -11, which leaves the 33 units from -11 to 22 open.
  return {kField, {{-kFieldHalfWidth, 0, 50.5f}, {-11, 8, 53.5f}, false}};  // false: an obstacle
}

std::vector<PlacedEnemyBuilding> SiegeBuildings(int siege) {
  constexpr int kFirstSiegeWithNest = 16, kFirstSiegeWithTwoNests = 31;
  std::vector<PlacedEnemyBuilding> buildings{{EnemyBuilding::Hatchery, {0, 0, 62}}};
  // The thresholds add up: siege 15 has the hatchery alone, siege 16 gains the western nest, and
  // siege 31 has both nests.
  if (siege >= kFirstSiegeWithNest) buildings.push_back({EnemyBuilding::ThornNest, {-12, 0, 52}});
  if (siege >= kFirstSiegeWithTwoNests) buildings.push_back({EnemyBuilding::ThornNest, {12, 0, 52}});
  return buildings;
}

void Build(Object& land, StageId stage) {
  switch (stage.kind) {
    case StageKind::Raid:
      return BuildRaidLand(land, stage.number);
    case StageKind::Event:
      return BuildEventLand(land, stage.number);
    case StageKind::Siege:
      return BuildSiegeLand(land, stage.number);
    default:
      return BuildConquestLand(land, stage.number);
  }
}

// The groups stand in a pattern of five, which repeats farther and farther back.
constexpr auto kGroupPositions = [] {
  constexpr float kFirstRowZ = 44, kRowDistance = 7.5f, kRowsPerPattern = 2.1f;
  // x, and the number of rows behind the pattern's first group.
  constexpr glm::vec2 kPattern[] = {{-7, 0}, {7, 1}, {0, 1.1f}, {-12, 2}, {12, 2.2f}};
  std::array<glm::vec3, 22> positions{};
  for (size_t i = 0; i < positions.size(); ++i) {
    // The index i / 5 is a whole-number division that counts finished patterns. For i = 6, the row
    // is 1 + 1 * 2.1 = 3.1, so z = 44 + 3.1 * 7.5 = 67.25. The last group, i = 21, stands at z =
    // 114.5, still inside the field.
    const float row = kPattern[i % 5].y + static_cast<float>(i / 5) * kRowsPerPattern;
    positions[i] = {kPattern[i % 5].x, 0, kFirstRowZ + row * kRowDistance};
  }
  return positions;
}();
constexpr glm::vec3 kBossPositions[] = {{0, 0, 46},   {-11, 0, 50}, {11, 0, 50}, {-6, 0, 58}, {6, 0, 58},
                                        {-15, 0, 60}, {15, 0, 60},  {0, 0, 66},  {-9, 0, 70}};
constexpr glm::vec3 kSiegeSpawnPoints[] = {{-13, 0, 72}, {13, 0, 72}};

}  // namespace

Land LandOf(StageId stage) {
  static std::map<StageId, Template> sceneries;
  // Map nodes don't move when others are inserted, so the pointer handed out in Land stays valid
  // as more stages are added. The lambda copies the stage because it can run after this call has
  // returned.
  const Template& scenery =
      sceneries
          .try_emplace(stage, Template{fmt::format("Land {} {}", static_cast<int>(stage.kind), stage.number),
                                       [stage](Object& land) { Build(land, stage); }})
          .first->second;
  return {&scenery, GroundOf(stage), EnemyBuildingsOf(stage)};
}

std::vector<PlacedEnemyBuilding> EnemyBuildingsOf(StageId stage) {
  if (stage.kind == StageKind::Siege) return SiegeBuildings(stage.number);
  return stage.kind == StageKind::Conquest ? ConquestBuildings(stage.number)
                                           : std::vector<PlacedEnemyBuilding>();
}

std::span<const glm::vec3> GroupPositions() { return kGroupPositions; }
std::span<const glm::vec3> BossPositions() { return kBossPositions; }
std::span<const glm::vec3> SiegeSpawnPoints() { return kSiegeSpawnPoints; }

}  // namespace content
