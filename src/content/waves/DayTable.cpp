#include "content/waves/DayTable.h"

#include "content/units/EnemyRows.h"

namespace drask {
namespace {

using content::kBosses;
using content::kEnemyKinds;

// Which kinds a day's groups are made of, counted back from the newest.
constexpr int kCast[] = {1, 0, 2, 0, 1, 3, 0, 2, 4, 0};

constexpr int kFirstPhases = 4, kMostPhases = 8;
constexpr int kPlaceOfAKing = 2;  // groups that stay at home when he comes
constexpr int kDaysAPhase = 7;    // a longer day after so many

// How large the groups are: a share of a full one, growing from one of these days to the next.
constexpr glm::vec2 kShares[] = {{1, 0.5f}, {20, 0.85f}, {51, 0.85f}, {80, 1.45f}, {180, 1.45f}, {201, 1.1f}};

constexpr float kSpacing = 2.2f;  // between two who march side by side
constexpr int kRank = 4;          // side by side

std::optional<int> NewEnemyOn(int day) { return EnemyData::NewOn(day, content::EnemiesTold()); }
std::optional<int> NewBossOn(int day) { return EnemyData::NewOn(day, content::BossesTold()); }

int NewestKind(int day) {
  int newest = 0;
  for (int kind = 0; kind < kEnemyKinds; ++kind)
    if (content::EnemyKinds()[kind].day <= day) newest = kind;
  return newest;
}

// Ranks of four, the later ones a little behind; nobody stands so far out that the field would lose him.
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

int GroupSize(int kind, int day, int phase) {
  const float swell = 0.85f + 0.05f * static_cast<float>(phase);  // the day builds up
  return Share(kind, ShareOn(day) * swell);
}

WaveRow Day(int day, const EnemyBook& book) {
  WaveRow row;
  const int newest = NewestKind(day);
  if (const auto newcomer = NewEnemyOn(day)) row.phases.push_back(March(book.enemy(*newcomer), 2));
  const auto boss = NewBossOn(day);
  if (boss) row.phases.push_back(March(book.boss(*boss), 1));
  const int kings = boss ? kPlaceOfAKing : 0;
  const int regular = std::min(kMostPhases, kFirstPhases + day / kDaysAPhase) - kings;
  for (int phase = 0; phase < regular; ++phase) {
    const int kind = std::max(0, newest - kCast[(phase + day) % std::size(kCast)]);
    row.phases.push_back(March(book.enemy(kind), GroupSize(kind, day, phase)));
  }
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
    EnemyGroup group = March(book.enemy(kind), content::EnemyKinds()[kind].group);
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
      row.phases.push_back(March(book.enemy(kind), Share(kind, share)));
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
    pool.phases.push_back(March(book.enemy(kind), Share(kind, 1.2f)));
    if (i % 5 == 4)
      pool.phases.back().members.push_back({book.boss(kBosses - 1 - i / 5), {0, 0, 2 * kSpacing}});
  }
  loop.waves = {pool};
}

}  // namespace drask
