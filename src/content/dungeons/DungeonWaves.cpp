#include "content/dungeons/DungeonWaves.h"

#include "content/units/DungeonRows.h"
#include "content/units/UnitTemplates.h"
#include "game/stages/StageTables.h"

namespace content {
namespace {

using drask::EnemyGroup;
using drask::kDungeonFloors;
using drask::LandAndEnemies;
using drask::StageKind;

// Three squads per floor, each stronger than the one before. The numbers are indices of DungeonMonsters(). A
// floor may end with a boss, which replaces all but two enemies of the last squad.
struct Floor {
  std::array<std::array<int, 5>, 3> squads;  // five enemies in each squad; four in the desert
  int boss = -1;
};
// clang-format off
constexpr Floor kCryptFloors[] = {
    {{{{0, 0, 0, 0, 4}, {0, 1, 0, 1, 4}, {1, 1, 1, 4, 4}}}},
    {{{{0, 1, 0, 0, 4}, {1, 1, 1, 4, 4}, {2, 1, 1, 4, 5}}}},
    {{{{1, 1, 0, 4, 4}, {2, 1, 1, 4, 5}, {2, 2, 1, 5, 6}}}},
    {{{{1, 2, 1, 4, 5}, {2, 2, 1, 5, 5}, {3, 2, 2, 5, 6}}}},
    {{{{2, 2, 1, 5, 4}, {3, 2, 2, 5, 6}, {3, 3, 2, 5, 6}}}, 7},
    {{{{8, 8, 8, 8, 12}, {8, 9, 9, 8, 12}, {9, 9, 10, 12, 12}}}},
    {{{{8, 9, 8, 9, 12}, {9, 10, 9, 12, 13}, {10, 10, 9, 13, 14}}}},
    {{{{9, 9, 8, 12, 12}, {10, 9, 11, 12, 13}, {11, 10, 10, 13, 14}}}, 16},
    {{{{9, 10, 9, 12, 13}, {10, 11, 10, 13, 14}, {11, 11, 10, 13, 14}}}},
    {{{{10, 10, 9, 13, 12}, {11, 10, 11, 13, 14}, {11, 11, 10, 14, 14}}}, 15},
    {{{{29, 29, 2, 28, 28}, {29, 29, 3, 28, 31}, {29, 30, 29, 31, 32}}}},
    {{{{35, 35, 35, 36, 39}, {35, 36, 36, 37, 39}, {36, 37, 36, 39, 40}}}},
    {{{{29, 29, 30, 28, 31}, {30, 29, 29, 31, 32}, {30, 30, 29, 32, 33}}}},
    {{{{36, 36, 35, 39, 39}, {37, 36, 38, 39, 40}, {38, 37, 37, 40, 41}}}},
    {{{{30, 29, 29, 31, 32}, {30, 30, 29, 32, 33}, {30, 30, 30, 32, 33}}}, 34},
    {{{{36, 37, 36, 39, 40}, {37, 38, 37, 40, 41}, {38, 38, 37, 40, 41}}}},
    {{{{30, 30, 29, 36, 31}, {30, 37, 30, 32, 33}, {38, 30, 37, 33, 41}}}},
    {{{{37, 37, 36, 40, 39}, {38, 37, 30, 40, 33}, {38, 38, 30, 41, 33}}}, 43},
    {{{{30, 37, 30, 32, 40}, {38, 30, 38, 33, 41}, {38, 38, 30, 33, 41}}}},
    {{{{38, 37, 37, 40, 41}, {38, 38, 30, 33, 41}, {38, 38, 38, 41, 41}}}, 42},
};
constexpr Floor kDesertFloors[] = {
    {{{{17, 17, 17, 21}, {17, 18, 17, 21}, {18, 18, 17, 21}}}},
    {{{{17, 18, 17, 21}, {18, 18, 19, 21}, {19, 18, 18, 22}}}},
    {{{{18, 18, 17, 21}, {19, 18, 19, 22}, {19, 19, 18, 22}}}},
    {{{{18, 19, 18, 22}, {19, 20, 19, 22}, {20, 19, 20, 22}}}},
    {{{{19, 19, 18, 22}, {20, 20, 19, 22}, {20, 20, 19, 22}}}, 23},
    {{{{24, 18, 18, 21}, {24, 19, 19, 22}, {24, 24, 19, 25}}}},
    {{{{26, 18, 18, 22}, {26, 24, 19, 22}, {26, 24, 26, 25}}}},
    {{{{24, 19, 24, 22}, {26, 26, 20, 25}, {24, 26, 24, 25}}}},
    {{{{24, 26, 20, 25}, {26, 24, 26, 25}, {24, 26, 23, 25}}}},
    {{{{26, 24, 20, 22}, {24, 26, 23, 25}, {23, 26, 24, 25}}}, 27},
    {{{{44, 44, 44, 48}, {44, 45, 45, 48}, {45, 46, 45, 48}}}},
    {{{{45, 44, 45, 48}, {46, 45, 45, 49}, {46, 46, 45, 49}}}},
    {{{{45, 46, 45, 48}, {46, 47, 46, 49}, {47, 46, 47, 49}}}},
    {{{{46, 46, 45, 49}, {47, 46, 47, 49}, {47, 47, 46, 49}}}},
    {{{{47, 46, 46, 49}, {47, 47, 46, 49}, {47, 47, 47, 49}}}, 50},
    {{{{51, 46, 45, 48}, {51, 47, 46, 49}, {51, 51, 47, 52}}}},
    {{{{53, 46, 46, 49}, {53, 51, 47, 49}, {53, 51, 53, 52}}}},
    {{{{51, 47, 51, 49}, {53, 53, 47, 52}, {51, 53, 51, 52}}}},
    {{{{51, 53, 47, 52}, {53, 51, 53, 52}, {51, 53, 50, 52}}}},
    {{{{53, 51, 47, 52}, {51, 53, 50, 52}, {50, 53, 51, 52}}}, 54},
};
// The squads that wait in each of a floor's three battles.
constexpr int kSquadsByBattle[][3] = {{0, 0, 1}, {0, 1, 2}, {1, 2, 2}};

// Enemies that come one at a time, at random.
constexpr struct {
  int levelForStats;
  float extraLevelsPerGroup;
  std::array<int, 10> monsters;
} kTrials[] = {{9, 0.7f, {0, 1, 2, 4, 8, 9, 12, 17, 18, 21}},
               {13, 0.9f, {3, 5, 6, 10, 11, 13, 14, 19, 22, 26}},
               {19, 1.3f, {30, 32, 33, 38, 40, 41, 46, 49, 51, 53}}};

using namespace drask::enemy;
constexpr struct {
  int levelForStats;
  StageBoss boss;
  std::array<int, 4> reinforcements;  // kinds of Drask; random ones come until the boss is dead
} kFortress[] = {{30, StageBoss::FortressCommander1, {Conster, Fat, Happo, Rassu}},
                 {45, StageBoss::FortressCommander2, {Rassu, Zic, FanaticArcher, FanaticShieldman}},
                 {65, StageBoss::FortressCommander3, {Zic, FanaticArcher, FanaticShieldman, FanaticMage}}};
// clang-format on
static_assert(std::size(kCryptFloors) == kDungeonFloors[0] && std::size(kDesertFloors) == kDungeonFloors[1]);
static_assert(std::size(kTrials) == kDungeonFloors[2] && std::size(kFortress) == kDungeonFloors[3]);
static_assert(kFirstTreasureGoblin + 2 * kDungeonFloors[4] == kAllDungeonMonsters);

// The enemies' strength on the first floor, and what each further floor adds. Tuned for an army of day 150,
// and 42 days more for each floor; in the desert day 200 and 40 more.
struct StrengthGrowth {
  float levelForStats, perFloor;
  int At(int floor) const { return static_cast<int>(levelForStats + perFloor * static_cast<float>(floor)); }
};
constexpr StrengthGrowth kCryptStrength{56, 17.3f}, kDesertStrength{64, 17.8f};
constexpr int kGoblinLevelForStats = 38;

// Places the enemies in a ring, so that each can see approaching heroes.
EnemyGroup GroupOf(std::span<const engine::Template* const> units) {
  EnemyGroup group;
  const float radius = units.size() > 1 ? 2.6f : 0;
  for (size_t i = 0; i < units.size(); ++i) {
    const float angle = glm::two_pi<float>() * static_cast<float>(i) / static_cast<float>(units.size());
    group.members.push_back({units[i], {std::sin(angle) * radius, 0, -std::cos(angle) * radius}});
  }
  return group;
}

EnemyGroup GroupOf(std::span<const int> monsters) {
  std::vector<const engine::Template*> units;
  for (int monster : monsters) units.push_back(&DungeonMonsterTemplate(monster));
  return GroupOf(units);
}

void FillSquads(LandAndEnemies& field, const Floor& floor, size_t squadSize, int battleInStage) {
  for (int squad : kSquadsByBattle[battleInStage - 1])
    field.phases.push_back(GroupOf(std::span(floor.squads[static_cast<size_t>(squad)]).first(squadSize)));
  // The boss waits in the floor's last battle; the desert has as many battles on a floor as the crypt.
  if (floor.boss < 0 || battleInStage != BattlesPerFloor(Dungeon::Crypt)) return;
  const auto& lastSquad = floor.squads.back();
  field.phases.back() = GroupOf(std::array{floor.boss, lastSquad[0], lastSquad[1]});
}

void FillFortress(LandAndEnemies& field, int floor) {
  const auto& fortress = kFortress[floor];
  field.levelForStats = fortress.levelForStats;
  for (int kind : fortress.reinforcements) field.phases.push_back(GroupOf(std::array{&EnemyTemplate(kind)}));
  field.phases.push_back(GroupOf(std::array{&StageBossTemplate(fortress.boss)}));
}

}  // namespace

LandAndEnemies LandAndEnemiesOf(Dungeon dungeon, int floor, int battleInStage) {
  const engine::Template& map = DungeonMap(dungeon, floor, battleInStage);
  LandAndEnemies field{.land = &map, .landOrigin = kDungeonPosition, .ground = GroundOf(map)};
  switch (dungeon) {
    case Dungeon::Crypt:
      FillSquads(field, kCryptFloors[floor], 5, battleInStage);
      field.levelForStats = kCryptStrength.At(floor);
      break;
    case Dungeon::Desert:
      FillSquads(field, kDesertFloors[floor], 4, battleInStage);
      field.levelForStats = kDesertStrength.At(floor);
      break;
    case Dungeon::Trial:
      field.levelForStats = kTrials[floor].levelForStats;
      field.extraLevelsPerGroup = kTrials[floor].extraLevelsPerGroup;
      for (int monster : kTrials[floor].monsters) field.phases.push_back(GroupOf(std::array{monster}));
      break;
    case Dungeon::Fortress:
      FillFortress(field, floor);
      break;
    default: {
      const int goblin = kFirstTreasureGoblin + 2 * floor;
      // Each group that comes is drawn at random: mostly two goblins, one time in ten a fat one.
      field.phases = {GroupOf(std::array{goblin, goblin}), GroupOf(std::array{goblin + 1})};
      field.levelForStats = kGoblinLevelForStats;
    }
  }
  return field;
}

void FillDungeons(drask::LandAndEnemiesTable& table) {
  constexpr StageKind kKinds[] = {StageKind::Crypt, StageKind::Desert, StageKind::Trial, StageKind::Fortress,
                                  StageKind::Bonus};
  for (size_t i = 0; i < std::size(kKinds); ++i)
    table.makeLandsAndEnemies[static_cast<size_t>(kKinds[i])] =
        [dungeon = static_cast<Dungeon>(i)](int floorNumber) {  // from 1
          std::vector<LandAndEnemies> perBattle;
          for (int battleInStage = 1; battleInStage <= BattlesPerFloor(dungeon); ++battleInStage)
            perBattle.push_back(LandAndEnemiesOf(dungeon, floorNumber - 1, battleInStage));
          return perBattle;
        };
}

}  // namespace content
