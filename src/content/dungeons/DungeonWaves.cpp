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
using namespace monster;

// Three squads per floor, each stronger than the one before. A floor may end with a boss, which replaces
// all but two enemies of the last squad.
struct Floor {
  std::array<std::array<int, 5>, 3> squads;  // five enemies in each squad; four in the desert
  int boss = -1;
};
// clang-format off
constexpr Floor kCryptFloors[] = {
    // Floors 1 to 5
    {{{{Drudge, Drudge, Drudge, Drudge, SkeletonArcher},
       {Drudge, Footman, Drudge, Footman, SkeletonArcher},
       {Footman, Footman, Footman, SkeletonArcher, SkeletonArcher}}}},
    {{{{Drudge, Footman, Drudge, Drudge, SkeletonArcher},
       {Footman, Footman, Footman, SkeletonArcher, SkeletonArcher},
       {Axeman, Footman, Footman, SkeletonArcher, Crossbowman}}}},
    {{{{Footman, Footman, Drudge, SkeletonArcher, SkeletonArcher},
       {Axeman, Footman, Footman, SkeletonArcher, Crossbowman},
       {Axeman, Axeman, Footman, Crossbowman, Warlock}}}},
    {{{{Footman, Axeman, Footman, SkeletonArcher, Crossbowman},
       {Axeman, Axeman, Footman, Crossbowman, Crossbowman},
       {Knight, Axeman, Axeman, Crossbowman, Warlock}}}},
    {{{{Axeman, Axeman, Footman, Crossbowman, SkeletonArcher},
       {Knight, Axeman, Axeman, Crossbowman, Warlock},
       {Knight, Knight, Axeman, Crossbowman, Warlock}}}, SkeletonKing},
    // Floors 6 to 10
    {{{{Thief, Thief, Thief, Thief, GoblinArcher},
       {Thief, Brawler, Brawler, Thief, GoblinArcher},
       {Brawler, Brawler, Butcher, GoblinArcher, GoblinArcher}}}},
    {{{{Thief, Brawler, Thief, Brawler, GoblinArcher},
       {Brawler, Butcher, Brawler, GoblinArcher, Gunner},
       {Butcher, Butcher, Brawler, Gunner, Shaman}}}},
    {{{{Brawler, Brawler, Thief, GoblinArcher, GoblinArcher},
       {Butcher, Brawler, Wolfrider, GoblinArcher, Gunner},
       {Wolfrider, Butcher, Butcher, Gunner, Shaman}}}, Minotaur},
    {{{{Brawler, Butcher, Brawler, GoblinArcher, Gunner},
       {Butcher, Wolfrider, Butcher, Gunner, Shaman},
       {Wolfrider, Wolfrider, Butcher, Gunner, Shaman}}}},
    {{{{Butcher, Butcher, Brawler, Gunner, GoblinArcher},
       {Wolfrider, Butcher, Wolfrider, Gunner, Shaman},
       {Wolfrider, Wolfrider, Butcher, Shaman, Shaman}}}, GoblinKing},
    // Floors 11 to 15
    {{{{EnragedAxeman, EnragedAxeman, Axeman, EnragedBoneThrower, EnragedBoneThrower},
       {EnragedAxeman, EnragedAxeman, Knight, EnragedBoneThrower, EnragedSkeletonArcher},
       {EnragedAxeman, EnragedKnight, EnragedAxeman, EnragedSkeletonArcher, EnragedCrossbowman}}}},
    {{{{EnragedThief, EnragedThief, EnragedThief, EnragedBrawler, EnragedGoblinArcher},
       {EnragedThief, EnragedBrawler, EnragedBrawler, EnragedButcher, EnragedGoblinArcher},
       {EnragedBrawler, EnragedButcher, EnragedBrawler, EnragedGoblinArcher, EnragedGunner}}}},
    {{{{EnragedAxeman, EnragedAxeman, EnragedKnight, EnragedBoneThrower, EnragedSkeletonArcher},
       {EnragedKnight, EnragedAxeman, EnragedAxeman, EnragedSkeletonArcher, EnragedCrossbowman},
       {EnragedKnight, EnragedKnight, EnragedAxeman, EnragedCrossbowman, EnragedWarlock}}}},
    {{{{EnragedBrawler, EnragedBrawler, EnragedThief, EnragedGoblinArcher, EnragedGoblinArcher},
       {EnragedButcher, EnragedBrawler, EnragedWolfrider, EnragedGoblinArcher, EnragedGunner},
       {EnragedWolfrider, EnragedButcher, EnragedButcher, EnragedGunner, EnragedShaman}}}},
    {{{{EnragedKnight, EnragedAxeman, EnragedAxeman, EnragedSkeletonArcher, EnragedCrossbowman},
       {EnragedKnight, EnragedKnight, EnragedAxeman, EnragedCrossbowman, EnragedWarlock},
       {EnragedKnight, EnragedKnight, EnragedKnight, EnragedCrossbowman, EnragedWarlock}}}, EnragedSkeletonKing},
    // Floors 16 to 20
    {{{{EnragedBrawler, EnragedButcher, EnragedBrawler, EnragedGoblinArcher, EnragedGunner},
       {EnragedButcher, EnragedWolfrider, EnragedButcher, EnragedGunner, EnragedShaman},
       {EnragedWolfrider, EnragedWolfrider, EnragedButcher, EnragedGunner, EnragedShaman}}}},
    {{{{EnragedKnight, EnragedKnight, EnragedAxeman, EnragedBrawler, EnragedSkeletonArcher},
       {EnragedKnight, EnragedButcher, EnragedKnight, EnragedCrossbowman, EnragedWarlock},
       {EnragedWolfrider, EnragedKnight, EnragedButcher, EnragedWarlock, EnragedShaman}}}},
    {{{{EnragedButcher, EnragedButcher, EnragedBrawler, EnragedGunner, EnragedGoblinArcher},
       {EnragedWolfrider, EnragedButcher, EnragedKnight, EnragedGunner, EnragedWarlock},
       {EnragedWolfrider, EnragedWolfrider, EnragedKnight, EnragedShaman, EnragedWarlock}}}, Cyclops},
    {{{{EnragedKnight, EnragedButcher, EnragedKnight, EnragedCrossbowman, EnragedGunner},
       {EnragedWolfrider, EnragedKnight, EnragedWolfrider, EnragedWarlock, EnragedShaman},
       {EnragedWolfrider, EnragedWolfrider, EnragedKnight, EnragedWarlock, EnragedShaman}}}},
    {{{{EnragedWolfrider, EnragedButcher, EnragedButcher, EnragedGunner, EnragedShaman},
       {EnragedWolfrider, EnragedWolfrider, EnragedKnight, EnragedWarlock, EnragedShaman},
       {EnragedWolfrider, EnragedWolfrider, EnragedWolfrider, EnragedShaman, EnragedShaman}}}, EnragedGoblinKing},
};
constexpr Floor kDesertFloors[] = {
    // Floors 1 to 5
    {{{{Sleeper, Sleeper, Sleeper, MummyArcher},
       {Sleeper, Guard, Sleeper, MummyArcher},
       {Guard, Guard, Sleeper, MummyArcher}}}},
    {{{{Sleeper, Guard, Sleeper, MummyArcher},
       {Guard, Guard, Reaper, MummyArcher},
       {Reaper, Guard, Guard, Sunshot}}}},
    {{{{Guard, Guard, Sleeper, MummyArcher},
       {Reaper, Guard, Reaper, Sunshot},
       {Reaper, Reaper, Guard, Sunshot}}}},
    {{{{Guard, Reaper, Guard, Sunshot},
       {Reaper, Executioner, Reaper, Sunshot},
       {Executioner, Reaper, Executioner, Sunshot}}}},
    {{{{Reaper, Reaper, Guard, Sunshot},
       {Executioner, Executioner, Reaper, Sunshot},
       {Executioner, Executioner, Reaper, Sunshot}}}, ChampionMummy},
    // Floors 6 to 10
    {{{{Gaiga, Guard, Guard, MummyArcher},
       {Gaiga, Reaper, Reaper, Sunshot},
       {Gaiga, Gaiga, Reaper, Troca}}}},
    {{{{Bakira, Guard, Guard, Sunshot},
       {Bakira, Gaiga, Reaper, Sunshot},
       {Bakira, Gaiga, Bakira, Troca}}}},
    {{{{Gaiga, Reaper, Gaiga, Sunshot},
       {Bakira, Bakira, Executioner, Troca},
       {Gaiga, Bakira, Gaiga, Troca}}}},
    {{{{Gaiga, Bakira, Executioner, Troca},
       {Bakira, Gaiga, Bakira, Troca},
       {Gaiga, Bakira, ChampionMummy, Troca}}}},
    {{{{Bakira, Gaiga, Executioner, Sunshot},
       {Gaiga, Bakira, ChampionMummy, Troca},
       {ChampionMummy, Bakira, Gaiga, Troca}}}, LordOfDesert},
    // Floors 11 to 15
    {{{{EnragedSleeper, EnragedSleeper, EnragedSleeper, EnragedMummyArcher},
       {EnragedSleeper, EnragedGuard, EnragedGuard, EnragedMummyArcher},
       {EnragedGuard, EnragedReaper, EnragedGuard, EnragedMummyArcher}}}},
    {{{{EnragedGuard, EnragedSleeper, EnragedGuard, EnragedMummyArcher},
       {EnragedReaper, EnragedGuard, EnragedGuard, EnragedSunshot},
       {EnragedReaper, EnragedReaper, EnragedGuard, EnragedSunshot}}}},
    {{{{EnragedGuard, EnragedReaper, EnragedGuard, EnragedMummyArcher},
       {EnragedReaper, EnragedExecutioner, EnragedReaper, EnragedSunshot},
       {EnragedExecutioner, EnragedReaper, EnragedExecutioner, EnragedSunshot}}}},
    {{{{EnragedReaper, EnragedReaper, EnragedGuard, EnragedSunshot},
       {EnragedExecutioner, EnragedReaper, EnragedExecutioner, EnragedSunshot},
       {EnragedExecutioner, EnragedExecutioner, EnragedReaper, EnragedSunshot}}}},
    {{{{EnragedExecutioner, EnragedReaper, EnragedReaper, EnragedSunshot},
       {EnragedExecutioner, EnragedExecutioner, EnragedReaper, EnragedSunshot},
       {EnragedExecutioner, EnragedExecutioner, EnragedExecutioner, EnragedSunshot}}}, EnragedChampionMummy},
    // Floors 16 to 20
    {{{{EnragedGaiga, EnragedReaper, EnragedGuard, EnragedMummyArcher},
       {EnragedGaiga, EnragedExecutioner, EnragedReaper, EnragedSunshot},
       {EnragedGaiga, EnragedGaiga, EnragedExecutioner, EnragedTroca}}}},
    {{{{EnragedBakira, EnragedReaper, EnragedReaper, EnragedSunshot},
       {EnragedBakira, EnragedGaiga, EnragedExecutioner, EnragedSunshot},
       {EnragedBakira, EnragedGaiga, EnragedBakira, EnragedTroca}}}},
    {{{{EnragedGaiga, EnragedExecutioner, EnragedGaiga, EnragedSunshot},
       {EnragedBakira, EnragedBakira, EnragedExecutioner, EnragedTroca},
       {EnragedGaiga, EnragedBakira, EnragedGaiga, EnragedTroca}}}},
    {{{{EnragedGaiga, EnragedBakira, EnragedExecutioner, EnragedTroca},
       {EnragedBakira, EnragedGaiga, EnragedBakira, EnragedTroca},
       {EnragedGaiga, EnragedBakira, EnragedChampionMummy, EnragedTroca}}}},
    {{{{EnragedBakira, EnragedGaiga, EnragedExecutioner, EnragedTroca},
       {EnragedGaiga, EnragedBakira, EnragedChampionMummy, EnragedTroca},
       {EnragedChampionMummy, EnragedBakira, EnragedGaiga, EnragedTroca}}}, EnragedLordOfDesert},
};
// The squads that wait in each of a floor's three battles.
constexpr int kSquadsByBattle[][3] = {{0, 0, 1}, {0, 1, 2}, {1, 2, 2}};

// Enemies that come one at a time, at random.
constexpr struct {
  int levelForStats;
  float extraLevelsPerGroup;
  std::array<int, 10> monsters;
} kTrials[] = {
    {9, 0.7f,
     {Drudge, Footman, Axeman, SkeletonArcher, Thief, Brawler, GoblinArcher, Sleeper, Guard,
      MummyArcher}},
    {13, 0.9f,
     {Knight, Crossbowman, Warlock, Butcher, Wolfrider, Gunner, Shaman, Reaper, Sunshot, Bakira}},
    {19, 1.3f,
     {EnragedKnight, EnragedCrossbowman, EnragedWarlock, EnragedWolfrider, EnragedGunner, EnragedShaman,
      EnragedReaper, EnragedSunshot, EnragedGaiga, EnragedBakira}},
};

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
