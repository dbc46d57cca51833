#include "content/waves/StageGroups.h"

#include "content/lands/Lands.h"
#include "content/waves/Squads.h"
#include "game/battle/waves/EnemySpawner.h"
#include "game/stages/Stage.h"
#include "game/stages/StageTables.h"

namespace drask {
namespace {

using content::EnemyKinds;
using content::EnemyRole;
using enum content::EnemyRole;
using enum SquadShape;

LandAndEnemies FieldOf(StageId stage) {
  const content::Land land = content::LandOf(stage);
  LandAndEnemies field{.land = land.scenery, .ground = land.ground};
  for (const content::PlacedEnemyBuilding& building : land.enemyBuildings) {
    const bool isGoal = stage.kind == StageKind::Siege && building.kind == content::EnemyBuilding::Hatchery;
    field.buildings.push_back({isGoal ? &content::SiegeHatcheryTemplate(stage.number)
                                      : &content::EnemyBuildingTemplate(building.kind),
                               building.position});
  }
  return field;
}

void PlaceAt(EnemyGroup& group, const glm::vec3& position) {
  constexpr float kFieldSide = 20, kFieldEnd = 138;
  for (EnemyGroup::Member& member : group.members) {
    member.offset += position;
    member.offset.x = std::clamp(member.offset.x, -kFieldSide, kFieldSide);
    member.offset.z = std::min(member.offset.z, kFieldEnd);
  }
}

// The newest kinds of ordinary ground units, the newest first. Large ones are left out; `introCamera` tells
// which kinds are large.
std::vector<int> NewestWalkers(int day, size_t maxKinds) {
  std::vector<int> kinds;
  for (int kind = content::kEnemyKinds - 1; kind >= 0 && kinds.size() < maxKinds; --kind)
    if (EnemyKinds()[kind].day <= day && EnemyKinds()[kind].introCamera == 0 &&
        EnemyKinds()[kind].row.behaviour == content::EnemyBehaviour::Ground)
      kinds.push_back(kind);
  return kinds;
}

// ---- Conquest

// The enemies that a stage's story asks for. Without them, a stage has the newest kinds of its day; the first
// four have Consters, the enemies of the first days.
struct StoryEnemies {
  int stage;
  std::vector<int> kinds, bosses;
  int levelForStats = 0;  // the enemies' level, if the boss would be too strong otherwise; 0: the stage's own
};
const StoryEnemies* StoryEnemiesOf(int stage) {
  using namespace enemy;
  using namespace boss;
  static const StoryEnemies kStoryEnemies[] = {
      {5, {Conster, Crank}, {}},
      {6, {Conster, Gant}, {}},
      {7, {Conster, Crank, Gant}, {}},
      {8, {Conster, Gant, Crank}, {ConsterKing}, 34},
      {9, {Conster, Crank, Gant}, {}},
      {20, {}, {RassuKing, RedMetalonKing}},
      {22, {}, {GreenMetalonKing}},
      {24, {BanditSpearman, BanditCavalry}, {}},
      {25, {BanditSpearman, BanditCavalry}, {BanditKingCavin, BanditKingJavel}},
      {26, {GreenMetalon}, {GreenMetalonKing}},
      {28, {}, {HappoKing}},
      {29, {}, {PurpleMetalonKing}},
      {31, {}, {ZicKing}},
      {34, {FanaticShieldman, FanaticArcher, FanaticMage}, {}},
      {35, {FanaticShieldman, FanaticArcher, FanaticMage}, {}}};
  const auto storyEnemies = std::ranges::find(kStoryEnemies, stage, &StoryEnemies::stage);
  return storyEnemies == std::end(kStoryEnemies) ? nullptr : storyEnemies;
}

// The first stages are made for later days than their `minWaveNum`.
int DayOfConquest(int stage) {
  constexpr int kFirstDays[] = {50, 53, 56, 60, 65, 72, 80, 90, 100};
  return stage <= std::ssize(kFirstDays) ? kFirstDays[stage - 1]
                                         : StageOf({StageKind::Conquest, stage}).minWaveNum;
}

// How many enemies a stage has besides its bosses; a heavy one counts as two. The player's army can beat that
// many on the stage's RecommendedDay with half of the army's units left; see `playtest modes`.
int EnemyCountOf(int stage) {
  constexpr int kEnemyCounts[] = {15, 15, 15, 14, 14, 24, 28, 8,  30, 15, 12, 14, 15, 17, 14, 20, 35, 38,
                                  39, 27, 50, 45, 48, 66, 53, 67, 64, 56, 51, 64, 36, 67, 71, 71, 82};
  static_assert(std::size(kEnemyCounts) == kConquests);
  return kEnemyCounts[stage - 1];
}

// A heavy enemy counts as two.
int WeightOf(int kind) {
  constexpr float kHeavyHpFactor = 2.5f;
  return EnemyKinds()[kind].row.stats.hpFactor >= kHeavyHpFactor ? 2 : 1;
}

std::vector<LandAndEnemies> Conquest(int stage, const EnemyLookup& lookup) {
  constexpr int kGroupSize = 4;
  constexpr SquadShape kShapes[] = {Rows, Wedge, Swarm, Line};
  LandAndEnemies field = FieldOf({StageKind::Conquest, stage});
  const StoryEnemies* storyEnemies = StoryEnemiesOf(stage);
  if (storyEnemies) field.levelForStats = storyEnemies->levelForStats;
  const int day = RecommendedDay({StageKind::Conquest, stage});
  const std::vector<int> kinds = storyEnemies && !storyEnemies->kinds.empty() ? storyEnemies->kinds
                                 : stage < 5 ? std::vector<int>{enemy::Conster}
                                             : NewestWalkers(day, 3);
  const std::span<const glm::vec3> positions = content::GroupPositions();
  for (int remaining = EnemyCountOf(stage); remaining > 0 && field.phases.size() < positions.size();) {
    const size_t index = field.phases.size();
    const int kind = kinds[index % kinds.size()], units = std::min(remaining, kGroupSize);
    remaining -= units;
    EnemyGroup& group = field.phases.emplace_back();
    AddSquad(group,
             {.role = Normal,
              .count = std::max(1, units / WeightOf(kind)),
              .shape = kShapes[index % 4],
              .kind = kind},
             lookup);
    PlaceAt(group, positions[index]);
  }
  // Bosses stand behind their group.
  for (size_t i = 0; storyEnemies && i < std::min(storyEnemies->bosses.size(), field.phases.size()); ++i) {
    EnemyGroup& group = field.phases[field.phases.size() - 1 - i];
    group.members.push_back(
        {lookup.boss(storyEnemies->bosses[i]), group.members.front().offset + glm::vec3(0, 0, 5)});
  }
  return {std::move(field)};
}

// ---- Raids and events

std::vector<const engine::Template*> BossesOf(StageId stage) {
  using enum content::StageBoss;
  const auto templatesOf = [](std::initializer_list<content::StageBoss> bosses) {
    std::vector<const engine::Template*> units;
    for (const content::StageBoss boss : bosses) units.push_back(&content::StageBossTemplate(boss));
    return units;
  };
  if (stage.kind == StageKind::Event) return templatesOf({stage.number == 1 ? GoldDigger : DiamondMetalon});
  switch (stage.number) {
    case raid::ThunderDragon:
      return templatesOf({ThunderDragon});
    case raid::FanaticMercenaries:  // the shieldmen stand in front
      return templatesOf({MercenaryShieldman, MercenaryShieldman, MercenaryShieldman, MercenaryArcher,
                          MercenaryArcher, MercenaryMage, MercenaryMage, MercenaryArcher, MercenaryMage});
    case raid::ImmortalExistence:
      return templatesOf({Immortal});
    case raid::SuperStoneGolem:
      return templatesOf({SuperStoneGolem});
    case raid::SuperWaterGolem:
      return templatesOf({SuperWaterGolem});
    case raid::SuperIceGolem:
      return templatesOf({SuperIceGolem});
    case raid::EliteImpling:
      return templatesOf({EliteImpling});
    case raid::DraskCommander:
      return templatesOf({DraskCommander});
    default:
      return content::ReturningBossTemplates(stage.number);
  }
}

// Bosses that return from past days fight at a fraction of the level that the player sees. The strength of
// the other bosses doesn't depend on a level.
int StrengthLevelOfRaid(StageId raid) {
  constexpr std::pair<int, float> kLevelFactors[] = {
      {raid::FerociousDestroyer, 0.4f}, {raid::CruelHunter, 0.43f},    {raid::StoneGolem, 0.53f},
      {raid::WaterGolem, 0.71f},        {raid::IceGolem, 0.69f},       {raid::FireDragon, 0.86f},
      {raid::BlackDragon, 0.5f},        {raid::EmperorImpling, 0.69f}, {raid::LegendaryTrio, 0.33f}};
  const auto* row = std::ranges::find(kLevelFactors, raid.number, &std::pair<int, float>::first);
  const float factor = row == std::end(kLevelFactors) ? 1 : row->second;
  return static_cast<int>(factor * static_cast<float>(EnemyLevel(raid)));
}

std::vector<LandAndEnemies> RaidOrEvent(StageId stage) {
  LandAndEnemies field = FieldOf(stage);
  if (stage.kind == StageKind::Raid) field.levelForStats = StrengthLevelOfRaid(stage);
  EnemyGroup& bosses = field.phases.emplace_back();
  // An event lasts only a minute, so its boss waits nearer to the army.
  const glm::vec3 nearer{0, 0, stage.kind == StageKind::Event ? -12 : 0};
  for (const engine::Template* boss : BossesOf(stage))
    bosses.members.push_back({boss, content::BossPositions()[bosses.members.size()] + nearer});
  return {std::move(field)};
}

// ---- Sieges

// The day whose enemy kinds hatch in this siege.
int HatchingDay(int siege) { return siege <= 50 ? 3 * siege + 4 : 3 * siege - 120; }

// The level of hatched enemies: a fraction of the enemies' level on the siege's RecommendedDay, so that the
// army beats each group before the next one comes, and can then attack the hatchery.
int StrengthLevelOfHatched(int siege) {
  struct LevelFactor {
    int siege;
    float factor;
  };
  constexpr LevelFactor kLevelFactors[] = {{1, 0.82f},  {3, 0.66f},  {15, 0.63f}, {16, 0.42f}, {30, 0.42f},
                                           {31, 0.37f}, {40, 0.23f}, {50, 0.22f}, {51, 0.54f}, {53, 0.54f},
                                           {54, 0.34f}, {60, 0.31f}, {61, 0.2f},  {80, 0.14f}, {100, 0.1f}};
  const auto* row = std::ranges::lower_bound(kLevelFactors, siege, {}, &LevelFactor::siege);
  const LevelFactor &end = *row, &start = row == kLevelFactors ? end : row[-1];
  const float progress = end.siege == start.siege ? 1
                                                  : static_cast<float>(siege - start.siege) /
                                                        static_cast<float>(end.siege - start.siege);
  const int day = RecommendedDay({StageKind::Siege, siege});
  const int fullLevel = day <= kDaysWithFixedEnemies ? EnemySpawner::LevelOnDayWithFixedEnemies(day)
                                                     : EnemySpawner::LevelOnDayWithRandomEnemies(day);
  return std::max(
      1, static_cast<int>(std::lerp(start.factor, end.factor, progress) * static_cast<float>(fullLevel)));
}

std::vector<LandAndEnemies> Siege(int siege, const EnemyLookup& lookup) {
  constexpr EnemyRole kRoles[] = {Normal, Shield, Normal, Archer, Normal, Rider};
  constexpr int kGroups = 12;
  LandAndEnemies field = FieldOf({StageKind::Siege, siege});
  const int groupSize = siege <= 10 ? 2 : siege <= 30 ? 3 : 4;
  field.levelForStats = StrengthLevelOfHatched(siege);
  const std::vector<int> kinds = NewestWalkers(HatchingDay(siege), 3);
  for (int index = 0; index < kGroups; ++index) {
    const int kind = kinds[static_cast<size_t>(index) % kinds.size()];
    const EnemyRole role = kRoles[static_cast<size_t>(index) % std::size(kRoles)];
    EnemyGroup& group = field.phases.emplace_back();
    AddSquad(group,
             {.role = content::HasRole(kind, role) ? role : Normal,
              .count = groupSize,
              .shape = Rows,
              .kind = kind},
             lookup);
    PlaceAt(group, content::SiegeSpawnPoints()[static_cast<size_t>(index) % 2]);
  }
  return {std::move(field)};
}

}  // namespace

int RecommendedDay(StageId stage) {
  if (stage.kind == StageKind::Conquest) return DayOfConquest(stage.number);
  return stage.kind == StageKind::Siege ? 90 + 14 * stage.number : StageOf(stage).fromDay;
}

void FillStages(LandAndEnemiesTable& table, const EnemyLookup& lookup) {
  const auto fieldMakerOf = [&](StageKind kind) -> auto& {
    return table.makeLandsAndEnemies[static_cast<size_t>(kind)];
  };
  fieldMakerOf(StageKind::Conquest) = [lookup](int stage) { return Conquest(stage, lookup); };
  fieldMakerOf(StageKind::Raid) = [](int raid) { return RaidOrEvent({StageKind::Raid, raid}); };
  fieldMakerOf(StageKind::Event) = [](int event) { return RaidOrEvent({StageKind::Event, event}); };
  fieldMakerOf(StageKind::Siege) = [lookup](int siege) { return Siege(siege, lookup); };
}

}  // namespace drask
