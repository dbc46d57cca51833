#include "content/waves/DayTable.h"

#include "content/units/EnemyRows.h"

namespace drask {
namespace {

using content::DraskRole;
using content::kBosses;
using content::kEnemyKinds;

// Which kinds the groups of the endless modes are made of, counted back from the newest.
constexpr int kCast[] = {1, 0, 2, 0, 1, 3, 0, 2, 4, 0};

constexpr int kFirstPhases = 4, kMostPhases = 7;
constexpr int kPlaceOfAKing = 2;  // groups that stay at home when he comes
constexpr int kDaysAPhase = 16;   // a longer day after so many

// How large the groups are: a share of a full one, growing from one of these days to the next.
constexpr glm::vec2 kShares[] = {{1, 0.3f},   {10, 0.6f},  {30, 0.85f}, {51, 0.85f},
                                 {80, 1.05f}, {110, 0.9f}, {180, 1.3f}, {201, 1.1f}};
// Danger swells towards the king of every tenth day and ebbs after him.
constexpr float kTide[] = {1, 0.85f, 0.9f, 1, 0.95f, 1.05f, 1.1f, 1, 1.1f, 1.15f};

constexpr float kSpacing = 2.2f;  // between two who march side by side
constexpr int kRank = 4;          // side by side
constexpr float kAhead = -20;     // the first group is on its way when the day begins

// How a group comes.
enum class Shape : uint8_t { Rank, File, Wedge, Swarm };
struct Move {
  DraskRole role;
  Shape shape;
  int age;           // which kind, counted back from the newest; or the last that shoots
  float side = 0;    // from the road; the near side is under the eye, the far one in full view
  float behind = 0;  // comes so much later than its turn, and meets the next group
};
constexpr int kShooters = -1;

// A day follows one plan from its first group to its last, and neighbours never the same one.
using enum DraskRole;
using enum Shape;
constexpr std::array<Move, 4> kPlans[] = {
    // On the road, rank by rank, and the heavy ones last
    {{{Grunt, Rank, 0}, {Grunt, Rank, 1}, {Runner, Wedge, 2, 12}, {Brute, File, 1}}},
    // Runner ones slip past on both sides
    {{{Runner, File, 0, -17}, {Runner, File, 2, 3}, {Grunt, Wedge, 1}, {Grunt, Rank, 0, -6, 10}}},
    // Brutes, each with a few around him
    {{{Brute, File, 0}, {Brute, Rank, 0}, {Runner, File, 2, 14}, {Brute, Rank, 1}}},
    // Shooters stand behind a wall of bodies
    {{{Grunt, Rank, 0, 0, 10},
      {Grunt, Swarm, kShooters, 6},
      {Runner, File, 2, -16},
      {Grunt, Rank, kShooters, -8}}},
    // A swarm, a pause, the next swarm
    {{{Runner, Swarm, 0}, {Runner, Swarm, 2, 0, 16}, {Runner, Swarm, 0, 8}, {Grunt, Rank, 2, -8, 12}}},
    // Pincers
    {{{Grunt, File, 0, -18}, {Grunt, File, 1, 4}, {Runner, Wedge, 0}, {Grunt, Wedge, 2, 0, 6}}},
    // Everybody at once
    {{{Runner, Wedge, 2}, {Grunt, Rank, 1, -12, 10}, {Brute, File, 2, 2}, {Grunt, Swarm, kShooters, 0, 8}}}};
// Around a king: his young go for the wall while the soldiers are busy with him.
constexpr std::array<Move, 4> kKingsPlan{
    {{Runner, File, 1, -15}, {Runner, File, 2, 3}, {Grunt, Rank, 1}, {Runner, Wedge, 2}}};
// What a member of each stature weighs against a common one.
constexpr float kWeights[] = {1, 0.55f, 5};

std::optional<int> NewEnemyOn(int day) { return EnemyData::NewOn(day, content::EnemiesTold()); }
std::optional<int> NewBossOn(int day) { return EnemyData::NewOn(day, content::BossesTold()); }

int NewestKind(int day) {
  int newest = 0;
  for (int kind = 0; kind < kEnemyKinds; ++kind)
    if (content::EnemyKinds()[kind].day <= day) newest = kind;
  return newest;
}

int NewestShooter(int newest) {
  while (newest > 0 && content::EnemyKinds()[newest].row.shot == content::ShotKind::None) --newest;
  return newest;
}

// Ranks of four, the later ones a little behind.
EnemyGroup March(const engine::Template* unit, int count) {
  EnemyGroup group;
  for (int i = 0; i < count; ++i) {
    const int rank = i / kRank;
    const int inRank = std::min(kRank, count - rank * kRank);
    const float side = (static_cast<float>(i % kRank) - static_cast<float>(inRank - 1) / 2) * kSpacing;
    group.members.push_back({unit, {side, 0, static_cast<float>(rank) * kSpacing}});
  }
  return group;
}

float ShareOn(int day) {
  for (size_t i = 1; i < std::size(kShares); ++i) {
    const glm::vec2 from = kShares[i - 1], to = kShares[i];
    if (static_cast<float>(day) < to.x)
      return glm::mix(from.y, to.y, (static_cast<float>(day) - from.x) / (to.x - from.x));
  }
  return std::end(kShares)[-1].y;
}

int Share(int kind, float share) {
  return std::max(1, static_cast<int>(static_cast<float>(content::EnemyKinds()[kind].group) * share + 0.5f));
}

glm::vec3 PlaceIn(Shape shape, int i) {
  const auto number = static_cast<float>(i);
  switch (shape) {
    case File:
      return {i % 2 * kSpacing, 0, static_cast<float>(i / 2) * kSpacing};
    case Wedge: {
      const float rank = std::ceil(number / 2);
      return {(i % 2 ? 1 : -1) * rank * kSpacing * 0.8f, 0, rank * kSpacing};
    }
    case Swarm: {
      const float out = 1.3f * std::sqrt(number), turn = 2.4f * number;
      return {out * std::cos(turn), 0, 4 + out * std::sin(turn)};
    }
    default:
      return {(static_cast<float>(i % kRank) - 1.5f) * kSpacing, 0, static_cast<float>(i / kRank) * kSpacing};
  }
}

// How much a full group of this kind can do there, against one of the first kind.
float ForceAtTheWall(int kind) {
  const auto force = [](const content::EnemyKind& of) {
    return static_cast<float>(of.group) * of.row.share.hp * of.row.share.damage;
  };
  return force(content::EnemyKinds()[kind]) / force(content::EnemyKinds()[0]);
}

EnemyGroup Come(const Move& move, int newest, float share, const EnemyBook& book) {
  constexpr float kFieldEnd = 27;  // beyond the spawn points
  const int kind = move.age == kShooters ? NewestShooter(newest) : std::max(0, newest - move.age);
  if (move.role == Runner) share /= std::max(1.0f, ForceAtTheWall(kind));
  const int count = Share(kind, share / kWeights[static_cast<size_t>(move.role)]);
  EnemyGroup group;
  for (int i = 0; i < count; ++i) {
    glm::vec3 place = PlaceIn(move.shape, i) + glm::vec3(move.side, 0, move.behind);
    place.z = std::min(place.z, kFieldEnd);
    group.members.push_back({book.enemy(kind, move.role), place});
  }
  return group;
}

WaveRow Day(int day, const EnemyBook& book) {
  WaveRow row;
  const int newest = NewestKind(day);
  const auto newcomer = NewEnemyOn(day);
  if (newcomer) row.phases.push_back(March(book.enemy(*newcomer, Grunt), day == 1 ? 1 : 2));
  const auto boss = NewBossOn(day);
  if (boss) row.phases.push_back(March(book.boss(*boss), 1));
  const int kings = boss ? kPlaceOfAKing : 0;
  const int regular = std::min(kMostPhases, kFirstPhases + day / kDaysAPhase) - kings - (day == 1);
  const auto& plan = boss ? kKingsPlan : kPlans[static_cast<size_t>(day - 1) % std::size(kPlans)];
  const float share = ShareOn(day) * kTide[day % 10];
  for (int phase = 0; phase < regular; ++phase) {
    const float swell = 0.85f + 0.05f * static_cast<float>(phase);  // the day builds up
    row.phases.push_back(Come(plan[static_cast<size_t>(phase) % plan.size()], newest, share * swell, book));
  }
  if (!newcomer && !boss)
    for (EnemyGroup::Member& member : row.phases.front().members) member.offset.z += kAhead;
  return row;
}

}  // namespace

void FillDays(WaveData& days, const EnemyBook& book) {
  days.waves.resize(1);  // nobody plays a day 0
  days.intro.assign(kScriptedDays + 1, false);
  days.KingIntro.assign(kScriptedDays + 1, false);
  for (int day = 1; day <= kScriptedDays; ++day) {
    days.waves.push_back(Day(day, book));
    days.intro[day] = NewEnemyOn(day).has_value();
    days.KingIntro[day] = NewBossOn(day).has_value();
  }
}

void FillLoop(WaveDataLoop& loop, const EnemyBook& book) {
  WaveRow pool;
  for (int i = 0; i < kLoopGroups; ++i) {
    const int kind = kEnemyKinds - 1 - i % 20;
    EnemyGroup group = March(book.enemy(kind, Grunt), content::EnemyKinds()[kind].group);
    if (i % 6 == 5) group.members.push_back({book.boss(kBosses - 1 - i / 6), {0, 0, 2 * kSpacing}});
    pool.phases.push_back(std::move(group));
  }
  loop.waves = {pool};
}

// Small groups: they grow ten levels stronger with every stage, and the next ones never wait.
void FillInfinity(InfinityWaveData& stages, const EnemyBook& book) {
  constexpr int kPhases = 3, kStagesABoss = 5;
  for (int stage = 0; stage < kInfinityStages; ++stage) {
    const int newest =
        (stage + 6) * (kEnemyKinds - 1) / (kInfinityStages + 5);  // the last stage shows them all
    const float share = glm::mix(0.6f, 1.2f, static_cast<float>(stage) / (kInfinityStages - 1));
    WaveRow row;
    for (int phase = 0; phase < kPhases; ++phase) {
      const int kind = std::max(0, newest - kCast[(phase + stage) % std::size(kCast)]);
      row.phases.push_back(March(book.enemy(kind, Grunt), Share(kind, share)));
    }
    if (stage % kStagesABoss == kStagesABoss - 1)
      row.phases.back().members.push_back(
          {book.boss(stage * kBosses / kInfinityStages), {0, 0, 2 * kSpacing}});
    stages.waves.push_back(std::move(row));
  }
}

void FillInfinityLoop(InfinityWaveDataLoop& loop, const EnemyBook& book) {
  WaveRow pool;
  for (int i = 0; i < 20; ++i) {
    const int kind = kEnemyKinds - 1 - i;
    pool.phases.push_back(March(book.enemy(kind, Grunt), Share(kind, 1.2f)));
    if (i % 5 == 4)
      pool.phases.back().members.push_back({book.boss(kBosses - 1 - i / 5), {0, 0, 2 * kSpacing}});
  }
  loop.waves = {pool};
}

}  // namespace drask
