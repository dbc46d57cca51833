#include "content/waves/DayTable.h"

#include "content/units/EnemyRows.h"
#include "content/waves/FirstDays.h"

namespace drask {
namespace {

using content::EnemyRole;
using content::kBosses;
using content::kEnemyKinds;

constexpr Squad kBossSquad{.count = 1, .behind = 5};  // a boss that walks behind its group

constexpr int kMinGroups = 4, kMaxGroups = 7;
constexpr int kFewerGroupsForBoss = 1;  // than on other days
constexpr int kDaysPerGroup = 16;       // after which there is one more group

// Factors on the kinds' groupSize (see EnemyKind), by day; interpolated between these days. A player who
// plays only the daily battles falls behind from day 110 on, and begins to lose between the days 160 and 200.
constexpr glm::vec2 kGroupSizeFactors[] = {
    {20, 0.65f},  {30, 0.68f},  {40, 0.66f},  {50, 0.6f},   {60, 0.56f},  {70, 0.53f},  {80, 0.48f},
    {90, 0.46f},  {100, 0.46f}, {110, 0.45f}, {120, 0.42f}, {130, 0.34f}, {140, 0.34f}, {145, 0.43f},
    {150, 0.66f}, {160, 0.9f},  {170, 1.2f},  {180, 1.33f}, {190, 1.5f},  {200, 1.65f}, {210, 1.6f},
    {220, 1.4f},  {230, 1.35f}, {240, 1.6f},  {260, 2.3f},  {280, 2.9f},  {300, 2.9f},  {320, 2.9f},
    {340, 2.6f},  {360, 1.8f},  {380, 1.8f},  {400, 1.9f},  {420, 2},     {440, 2},     {460, 1.75f},
    {480, 2.2f},  {500, 2.7f},  {525, 1.7f}};
// A further factor on the days of bosses, which are hard to win without equipment from the other modes.
constexpr glm::vec2 kBossDayFactors[] = {{1, 1},      {220, 1},     {255, 1.6f}, {300, 1.9f},
                                         {330, 2.1f}, {350, 2.1f},  {370, 1.6f}, {390, 1.1f},
                                         {410, 1.5f}, {450, 1.35f}, {470, 1}};
// How many minions (weak enemies that come in crowds) each group has, by day.
constexpr glm::vec2 kCrowds[] = {{20, 6}, {60, 12}, {100, 18}, {200, 27}, {400, 33}, {525, 36}};
// Another factor of the group size, by the day's last digit: days grow harder towards each tenth day, on
// which most bosses come.
constexpr float kLastDigitFactors[] = {1, 0.85f, 0.9f, 1, 0.95f, 1.05f, 1.1f, 1, 1.1f, 1.15f};

// Part of a group: role, formation, kind (counted back from the newest), and fraction of the group's
// strength.
struct Part {
  EnemyRole role;
  SquadShape shape;
  int age;
  float strengthFraction = 1;
  float side = 0, behind = 0;  // see Squad
};
struct Plan {
  float sizeFactor;  // less dangerous plans have larger groups
  std::vector<std::vector<Part>> groups;
};

using enum EnemyRole;
using enum SquadShape;
// `side` of runners in a Plan: the left and the right end of the wall. MakeSquads multiplies it by that end's
// distance from the middle, because the wall gets longer in the course of the game.
constexpr float kLeftEnd = -1, kRightEnd = 1;

// After the days written by hand, each day without a boss follows one of these plans, in turn.
const Plan kPlans[] = {
    // Almost all roles
    {1.28f,
     {{{Runner, Swarm, 2, 0.4f}, {Normal, Rows, 0, 0.6f, 0, 4}},
      {{Shield, Line, 0, 0.4f}, {Archer, Line, 1, 0.3f, 0, 7}, {Runner, Columns, 1, 0.3f, kLeftEnd, 3}},
      {{Flyer, Line, 0, 0.3f}, {Rider, Wedge, 1, 0.3f}, {Normal, Rows, 0, 0.4f, 0, 6}},
      {{Brute, Columns, 1, 0.5f},
       {Runner, Columns, 0, 0.25f, kLeftEnd},
       {Runner, Columns, 0, 0.25f, kRightEnd}}}},
    // On the road, rank by rank, and a brute at the end
    {1.62f,
     {{{Normal, Rows, 0, 0.7f}, {Runner, Columns, 0, 0.3f, kRightEnd}},
      {{Shield, Line, 1, 0.4f}, {Normal, Rows, 1, 0.6f, 0, 4}},
      {{Normal, Wedge, 2, 0.6f}, {Runner, Columns, 1, 0.5f, kLeftEnd}},
      {{Brute, Columns, 1, 0.5f}, {Normal, Rows, 0, 0.4f, 0, 4}}}},
    // Runners pass on both sides
    {1.46f,
     {{{Runner, Columns, 0, 0.5f, kLeftEnd}, {Normal, Wedge, 1, 0.5f}},
      {{Runner, Columns, 2, 0.6f, kRightEnd}, {Normal, Rows, 0, 0.4f}},
      {{Normal, Rows, 1}},
      {{Runner, Columns, 0, 0.5f, kLeftEnd}, {Runner, Columns, 0, 0.5f, kRightEnd, 8}}}},
    // Flyers above the others
    {1.07f,
     {{{Flyer, Line, 0, 0.4f}, {Normal, Rows, 0, 0.6f}},
      {{Normal, Wedge, 1}},
      {{Flyer, Swarm, 0, 0.8f}, {Runner, Columns, 2, 0.2f, kLeftEnd}},
      {{Normal, Rows, 2, 0.6f}, {Flyer, Wedge, 1, 0.4f}}}},
    // Brutes, most with a few others around them
    {1.65f,
     {{{Brute, Columns, 0, 0.6f}, {Runner, Swarm, 0, 0.4f}},
      {{Normal, Rows, 0, 0.7f}, {Runner, Columns, 0, 0.3f, kLeftEnd}},
      {{Brute, Rows, 2, 0.6f}, {Runner, Swarm, 1, 0.4f}},
      {{Brute, Line, 1, 0.7f}}}},
    // Archers stand behind other units
    {1.4f,
     {{{Shield, Line, 0, 0.5f}, {Archer, Line, 1, 0.5f, 0, 7}},
      {{Normal, Rows, 0, 0.5f}, {Archer, Line, 0, 0.5f, 0, 7}},
      {{Runner, Columns, 2, 0.5f, kLeftEnd}, {Runner, Columns, 2, 0.5f, kRightEnd}},
      {{Shield, Line, 1, 0.4f}, {Archer, Line, 2, 0.6f, 0, 7}}}},
    // A swarm, a pause, the next swarm
    {1.46f,
     {{{Runner, Swarm, 0}},
      {{Normal, Swarm, 2, 1, 0, 14}},
      {{Runner, Swarm, 1, 0.6f, 0, 8}, {Bomber, Line, 1, 0.4f, 0, 10}},
      {{Normal, Swarm, 0, 1, 0, 14}}}},
    // Riders look for the heroes
    {1.65f,
     {{{Rider, Wedge, 1, 0.5f}, {Normal, Rows, 0, 0.5f, 0, 4}},
      {{Normal, Rows, 0, 0.7f}, {Flyer, Wedge, 1, 0.3f}},
      {{Rider, Columns, 0, 0.4f, -14}, {Rider, Columns, 0, 0.4f, 14}},
      {{Archer, Line, 1, 0.5f}, {Runner, Columns, 2, 0.5f, kRightEnd}}}},
    // From both sides
    {1.4f,
     {{{Normal, Columns, 0, 0.5f, -14}, {Normal, Columns, 1, 0.5f, 14}},
      {{Runner, Columns, 0, 0.5f, kLeftEnd}, {Runner, Columns, 2, 0.5f, kRightEnd}},
      {{Normal, Wedge, 0, 0.5f, -16}, {Normal, Wedge, 1, 0.5f, 16}},
      {{Brute, Columns, 2, 0.5f, -8}, {Normal, Columns, 0, 0.5f, 12}}}},
    // Bombers run ahead of the ranks
    {1.95f,
     {{{Bomber, Line, 0, 0.4f}, {Normal, Rows, 0, 0.6f, 0, 6}},
      {{Normal, Rows, 1, 0.7f}, {Runner, Columns, 0, 0.3f, kLeftEnd}},
      {{Bomber, Line, 1, 0.5f}, {Runner, Swarm, 2, 0.5f, 0, 6}},
      {{Normal, Rows, 0, 0.6f}, {Archer, Line, 0, 0.4f, 0, 8}}}},
    // Flyers and walkers in turn
    {1.04f,
     {{{Flyer, Swarm, 1}},
      {{Normal, Rows, 0, 0.7f}, {Archer, Line, 0, 0.3f, 0, 8}},
      {{Flyer, Line, 0, 0.6f}, {Flyer, Line, 2, 0.4f, 0, 8}},
      {{Normal, Wedge, 1}}}}};
// The groups around a boss: runners attack the wall while the soldiers fight the boss.
const Plan kBossPlan = {1.5f,
                        {{{Shield, Line, 1, 0.4f}, {Normal, Rows, 1, 0.6f, 0, 4}},
                         {{Runner, Columns, 1, 0.6f, kLeftEnd}, {Archer, Line, 0, 0.4f}},
                         {{Runner, Columns, 2, 0.6f, kRightEnd}, {Normal, Rows, 0, 0.4f}},
                         {{Flyer, Line, 1, 0.5f}, {Normal, Rows, 1, 0.5f}}}};
// A unit of each role counts as this many units of the role Normal.
constexpr float kWeights[] = {1, 0.55f, 5, 0.9f, 0.7f, 1.4f, 1.1f, 1.9f, 0.3f, 0.15f};
static_assert(std::size(kWeights) == content::kEnemyRoles);

std::optional<int> NewEnemyOn(int day) { return EnemyData::FindNewKindOn(day, content::EnemyDataList()); }
std::optional<int> NewBossOn(int day) { return EnemyData::FindNewKindOn(day, content::BossDataList()); }

int NewestKind(int day) {
  int newestKind = 0;
  for (int kind = 0; kind < kEnemyKinds; ++kind)
    if (content::EnemyKinds()[kind].day <= day) newestKind = kind;
  return newestKind;
}

EnemyGroup MakeGroup(const engine::Template* unit, int count) {
  EnemyGroup group;
  AddSquad(group, unit, {.count = count});
  return group;
}

float ValueOn(std::span<const glm::vec2> curve, int day) {
  for (size_t i = 1; i < curve.size(); ++i) {
    const glm::vec2 from = curve[i - 1], to = curve[i];
    if (static_cast<float>(day) < to.x)
      return glm::mix(from.y, to.y, (static_cast<float>(day) - from.x) / (to.x - from.x));
  }
  return curve.back().y;
}

int GroupSize(int kind, float sizeFactor) {
  return std::max(
      1, static_cast<int>(static_cast<float>(content::EnemyKinds()[kind].groupSize) * sizeFactor + 0.5f));
}

// How strong a group of this kind is at the wall, before the day's factors; below 1 for the first kinds.
float ForceAtTheWall(int kind) {
  constexpr float kReferenceForce = 6;
  const content::EnemyKind& enemyKind = content::EnemyKinds()[kind];
  return std::pow(static_cast<float>(enemyKind.groupSize) * enemyKind.row.stats.hpFactor *
                      enemyKind.row.stats.damageFactor / kReferenceForce,
                  0.7f);
}

Squad MakeSquad(const Part& part, int newestKind, float sizeFactor) {
  constexpr float kMinCount = 0.6f;  // with fewer units, an older kind comes instead
  int kind = std::max(0, newestKind - part.age);
  const auto count = [&] {
    const bool goesForTheWall = part.role == Runner || part.role == Flyer;
    return static_cast<float>(content::EnemyKinds()[kind].groupSize) * sizeFactor * part.strengthFraction /
           kWeights[static_cast<size_t>(part.role)] /
           (goesForTheWall ? std::max(1.0f, ForceAtTheWall(kind)) : 1);
  };
  while (kind > 0 && (!content::HasRole(kind, part.role) || count() < kMinCount)) --kind;
  return {part.role, std::max(1, static_cast<int>(count() + 0.5f)), part.shape, part.side, part.behind, kind};
}

// How far the wall reaches to this side.
float WallEnd(int day, bool isRight) {
  // The days from which on the castle has its wings, if the player spends equally on castle and troops.
  constexpr int kRightWingDay = 55, kLeftWingDay = 105;
  return day >= (isRight ? kRightWingDay : kLeftWingDay) ? 15 : 7;
}

// Each squad of a group comes in two halves, a few seconds apart.
std::vector<Squad> MakeSquads(const std::vector<Part>& parts, int day, int newestKind, float sizeFactor) {
  constexpr float kDistanceBetweenHalves = 18;
  std::vector<Squad> group;
  for (const Part& part : parts) {
    Squad squad = MakeSquad(part, newestKind, sizeFactor);
    if (part.role == Runner) squad.side *= WallEnd(day, part.side > 0);
    const int secondHalf = squad.count / 2;
    squad.count -= secondHalf;
    group.push_back(squad);
    squad.count = secondHalf;
    squad.behind += kDistanceBetweenHalves;
    group.push_back(squad);
  }
  return group;
}

// The kind of a day's minions: one of the newest kinds, and another one on the next day.
int MinionKindOn(int day, int newestKind) {
  constexpr int kAlternatingKinds = 3;
  std::vector<int> kinds;
  for (int kind = 0; kind <= newestKind; ++kind)
    if (content::HasRole(kind, Minion)) kinds.push_back(kind);
  int index = static_cast<int>(kinds.size()) - 1;
  while (index % kAlternatingKinds != day % kAlternatingKinds) --index;
  return kinds[static_cast<size_t>(index)];
}

// Adds minions to a group, in bands one behind the other, so that the road is never empty.
void AddCrowd(std::vector<Squad>& group, int day, int groupIndex) {
  constexpr SquadShape kShapes[] = {Rows, Swarm, Wedge, Line};
  constexpr float kSides[] = {-6, 7, 0, -9, 4};
  constexpr int kBands = 3;
  constexpr float kBossCrowdFactor = 0.7f;
  constexpr float kBandSpacing = 14;
  const int kind = MinionKindOn(day, NewestKind(day));
  const float factor = NewBossOn(day) ? kBossCrowdFactor : 1;
  const int count = static_cast<int>(ValueOn(kCrowds, day) * factor) / kBands;
  for (int band = 0; band < kBands; ++band) {
    const auto pattern = static_cast<size_t>(day + groupIndex + band);
    group.push_back({Minion, count, kShapes[pattern % std::size(kShapes)],
                     kSides[pattern % std::size(kSides)], kBandSpacing * static_cast<float>(band), kind});
  }
}

// Each day that isn't written by hand follows a plan. The day's factors set the size of the groups.
DayScript ScriptOf(int day) {
  const bool isBossDay = NewBossOn(day).has_value();
  const Plan& plan = isBossDay ? kBossPlan : kPlans[static_cast<size_t>(day) % std::size(kPlans)];
  const int groups =
      std::min(kMaxGroups, kMinGroups + day / kDaysPerGroup) - (isBossDay ? kFewerGroupsForBoss : 0);
  const float bossDayFactor = isBossDay ? ValueOn(kBossDayFactors, day) : 1;
  const float sizeFactor =
      ValueOn(kGroupSizeFactors, day) * kLastDigitFactors[day % 10] * plan.sizeFactor * bossDayFactor;
  DayScript script;
  for (int i = 0; i < groups; ++i) {
    const float growth = 0.85f + 0.05f * static_cast<float>(i);  // later groups are larger
    const auto& parts = plan.groups[static_cast<size_t>(i) % plan.groups.size()];
    script.push_back(MakeSquads(parts, day, NewestKind(day), sizeFactor * growth));
    AddCrowd(script.back(), day, i);
  }
  return script;
}

EnemyGroup JoinSquads(const std::vector<Squad>& squads, const EnemyLookup& lookup) {
  EnemyGroup group;
  for (const Squad& squad : squads) AddSquad(group, squad, lookup);
  return group;
}

WaveRow BuildDay(int day, const EnemyLookup& lookup) {
  WaveRow row;
  for (const std::vector<Squad>& squads : day <= kHandWrittenDays ? HandWrittenDay(day) : ScriptOf(day))
    row.phases.push_back(JoinSquads(squads, lookup));
  MoveIntoSight(row.phases.front());
  // A new kind or boss is introduced to the player: it comes with the first group, and no unit may walk close
  // in front of it. So all units are moved back (+z), except those that are already far ahead.
  const auto addToFirstGroup = [&](const engine::Template* unit) {
    constexpr float kDistance = 20;
    std::vector<EnemyGroup::Member>& first = row.phases.front().members;
    for (EnemyGroup::Member& member : first)
      if (member.offset.z > -kDistance) member.offset.z += kDistance;
    first.insert(first.begin(), {unit});
  };
  if (const auto newEnemy = NewEnemyOn(day)) addToFirstGroup(lookup.enemy(*newEnemy, Normal));
  if (const auto boss = NewBossOn(day)) addToFirstGroup(lookup.boss(*boss));
  return row;
}

}  // namespace

void FillDays(WaveData& days, const EnemyLookup& lookup) {
  days.waves.resize(1);  // there is no day 0
  days.intro.assign(kDaysWithFixedEnemies + 1, false);
  days.KingIntro.assign(kDaysWithFixedEnemies + 1, false);
  for (int day = 1; day <= kDaysWithFixedEnemies; ++day) {
    days.waves.push_back(BuildDay(day, lookup));
    days.intro[day] = NewEnemyOn(day).has_value();
    days.KingIntro[day] = NewBossOn(day).has_value();
  }
}

// A random day is made of groups from all plans. It has more groups than a fixed day, and all of them have
// the same number of minions.
void FillRandomDays(WaveDataLoop& loop, const EnemyLookup& lookup) {
  constexpr float kSizeFactor = 0.5f;
  constexpr int kGroupsPerBoss = 12;  // a day with several bosses is hard to survive
  WaveRow pool;
  for (int i = 0; i < kLoopGroups; ++i) {
    const Plan& plan = kPlans[static_cast<size_t>(i) % std::size(kPlans)];
    const auto& parts = plan.groups[static_cast<size_t>(i) / std::size(kPlans)];
    const int newestKind = kEnemyKinds - 1 - i % 20;
    std::vector<Squad> squads =
        MakeSquads(parts, kDaysWithFixedEnemies, newestKind, kSizeFactor * plan.sizeFactor);
    AddCrowd(squads, kDaysWithFixedEnemies + 1 + i, i);
    EnemyGroup group = JoinSquads(squads, lookup);
    if (i % kGroupsPerBoss == kGroupsPerBoss - 1)
      AddSquad(group, lookup.boss(kBosses - 1 - i / kGroupsPerBoss), kBossSquad);
    pool.phases.push_back(std::move(group));
  }
  loop.waves = {pool};
}

// Adds a squad in bands, one behind the other, so that the road is not empty when a strong castle kills the
// first ones at once.
void AddInBands(EnemyGroup& group, Squad squad, const EnemyLookup& lookup) {
  constexpr int kBands = 3;
  constexpr float kBandSpacing = 18;
  const int count = squad.count;
  for (int band = 0; band < kBands; ++band, squad.behind += kBandSpacing) {
    squad.count = count * (band + 1) / kBands - count * band / kBands;
    if (squad.count > 0) AddSquad(group, squad, lookup);
  }
}

// The groups are small and weak, because enemies gain ten levels with every stage, and the next group may
// come before the previous one is dead.
void FillInfinity(InfinityWaveData& stages, const EnemyLookup& lookup) {
  constexpr int kStagesPerBoss = 10;
  // A stage has three groups. The first and the last one are weaklings, which die from one hit; the second
  // one is taken from this list, in turn. Here `side` is a distance for runners, too.
  constexpr Part kSecondGroups[] = {
      {Normal, Rows, 0},       {Runner, Columns, 1, 0.7f, -7}, {Archer, Line, 0},
      {Flyer, Wedge, 1, 0.7f}, {Runner, Columns, 2, 0.7f, 7},  {Shield, Line, 0}};
  for (int stage = 0; stage < kInfinityStages; ++stage) {
    // By the last stage all kinds have come.
    const int newestKind = (stage + 6) * (kEnemyKinds - 1) / (kInfinityStages + 5);
    const float sizeFactor = glm::mix(0.45f, 0.16f, std::min(1.0f, static_cast<float>(stage) / 20));
    WaveRow row;
    for (const Part& part : {Part{Weakling, Swarm, stage % 3},
                             kSecondGroups[static_cast<size_t>(stage) % std::size(kSecondGroups)],
                             Part{Weakling, Line, (stage + 1) % 3}})
      AddInBands(row.phases.emplace_back(), MakeSquad(part, newestKind, sizeFactor), lookup);
    if (stage % kStagesPerBoss == kStagesPerBoss - 1)
      AddSquad(row.phases.back(), lookup.boss(stage * kBosses / kInfinityStages), kBossSquad);
    stages.waves.push_back(std::move(row));
  }
  MoveIntoSight(stages.waves.front().phases.front());
}

void FillRandomInfinityStages(InfinityWaveDataLoop& loop, const EnemyLookup& lookup) {
  WaveRow pool;
  for (int i = 0; i < 20; ++i) {
    const int kind = kEnemyKinds - 1 - i;
    pool.phases.push_back(MakeGroup(lookup.enemy(kind, Normal), GroupSize(kind, 1.2f)));
    if (i % 5 == 4) AddSquad(pool.phases.back(), lookup.boss(kBosses - 1 - i / 5), kBossSquad);
  }
  loop.waves = {pool};
}

}  // namespace drask
