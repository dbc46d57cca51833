#include "content/waves/DayTable.h"

#include "content/units/EnemyRows.h"
#include "content/waves/FirstDays.h"

namespace drask {
namespace {

using content::DraskRole;
using content::kBosses;
using content::kEnemyKinds;

// Which kinds the groups of the endless modes are made of, counted back from the newest.
constexpr int kCast[] = {1, 0, 2, 0, 1, 3, 0, 2, 4, 0};

constexpr Squad kBehindHisMen{.count = 1, .behind = 5};  // a king of the endless modes

constexpr int kFirstPhases = 4, kMostPhases = 7;
constexpr int kPlaceOfAKing = 2;  // groups that stay at home when he comes
constexpr int kDaysAPhase = 16;   // a longer day after so many

// How large the groups are: a share of a full one, growing from one of these days to the next.
constexpr glm::vec2 kShares[] = {{20, 0.75f}, {30, 0.85f}, {51, 0.85f}, {80, 1.05f},
                                 {110, 0.9f}, {180, 1.3f}, {201, 1.1f}};
// Danger swells towards the king of every tenth day and ebbs after him.
constexpr float kTide[] = {1, 0.85f, 0.9f, 1, 0.95f, 1.05f, 1.1f, 1, 1.1f, 1.15f};

// Part of a group: who, how, which kind (counted back from the newest), and how much of the group's force.
struct Part {
  DraskRole role;
  Shape shape;
  int age;
  float share = 1;
  float side = 0, behind = 0;  // see Squad
};
struct Plan {
  float danger;  // how much of it a well-kept castle stands
  std::vector<std::vector<Part>> groups;
};

using enum DraskRole;
using enum Shape;
constexpr float kLeft = -16, kRight = 15;  // away from the soldiers, who stand before the gate

// A day follows one plan from its first group to its last, and neighbours never the same one.
const Plan kPlans[] = {
    // Everybody at once
    {1.45f,
     {{{Runner, Swarm, 2, 0.4f}, {Grunt, Rank, 0, 0.6f, 0, 4}},
      {{Shield, Line, 0, 0.4f}, {Archer, Line, 1, 0.3f, 0, 7}, {Runner, File, 1, 0.3f, kLeft, 3}},
      {{Flyer, Line, 0, 0.3f}, {Rider, Wedge, 1, 0.3f}, {Grunt, Rank, 0, 0.4f, 0, 6}},
      {{Brute, File, 1, 0.5f}, {Runner, File, 0, 0.25f, kLeft}, {Runner, File, 0, 0.25f, kRight}}}},
    // On the road, rank by rank, and a heavy one at the end
    {1.55f,
     {{{Grunt, Rank, 0, 0.8f}, {Runner, File, 0, 0.2f, kRight}},
      {{Shield, Line, 1, 0.4f}, {Grunt, Rank, 0, 0.6f, 0, 4}},
      {{Grunt, Wedge, 2, 0.7f}, {Runner, File, 1, 0.3f, kLeft}},
      {{Brute, File, 1, 0.6f}, {Grunt, Rank, 0, 0.4f, 0, 4}}}},
    // Young ones slip past on both sides
    {1.15f,
     {{{Runner, File, 0, 0.5f, kLeft}, {Grunt, Wedge, 1, 0.5f}},
      {{Runner, File, 2, 0.6f, kRight}, {Grunt, Rank, 0, 0.4f}},
      {{Grunt, Rank, 1}},
      {{Runner, File, 0, 0.5f, kLeft}, {Runner, File, 0, 0.5f, kRight, 8}}}},
    // Wings over spears
    {1.35f,
     {{{Flyer, Line, 0, 0.4f}, {Grunt, Rank, 0, 0.6f}},
      {{Grunt, Wedge, 1}},
      {{Flyer, Swarm, 0, 0.8f}, {Runner, File, 2, 0.2f, kLeft}},
      {{Grunt, Rank, 2, 0.6f}, {Flyer, Wedge, 1, 0.4f}}}},
    // Giants, each with a few around him
    {1.6f,
     {{{Brute, File, 0, 0.6f}, {Runner, Swarm, 0, 0.4f}},
      {{Grunt, Rank, 0, 0.7f}, {Runner, File, 0, 0.3f, kLeft}},
      {{Brute, Rank, 2, 0.6f}, {Runner, Swarm, 1, 0.4f}},
      {{Brute, Line, 1}}}},
    // Shooters stand behind a wall of bodies
    {1.35f,
     {{{Shield, Line, 0, 0.5f}, {Archer, Line, 1, 0.5f, 0, 7}},
      {{Grunt, Rank, 0, 0.5f}, {Archer, Line, 0, 0.5f, 0, 7}},
      {{Runner, File, 2, 0.5f, kLeft}, {Runner, File, 2, 0.5f, kRight}},
      {{Shield, Line, 1, 0.4f}, {Archer, Line, 2, 0.6f, 0, 7}}}},
    // A swarm, a pause, the next swarm
    {1.2f,
     {{{Runner, Swarm, 0}},
      {{Grunt, Swarm, 2, 1, 0, 14}},
      {{Runner, Swarm, 1, 0.6f, 0, 8}, {Bomber, Line, 1, 0.4f, 0, 10}},
      {{Grunt, Swarm, 0, 1, 0, 14}}}},
    // Riders look for the heroes
    {1.25f,
     {{{Rider, Wedge, 1, 0.6f}, {Grunt, Rank, 0, 0.4f, 0, 4}},
      {{Grunt, Rank, 0, 0.7f}, {Flyer, Wedge, 1, 0.3f}},
      {{Rider, File, 0, 0.5f, -14}, {Rider, File, 0, 0.5f, 14}},
      {{Archer, Line, 1, 0.5f}, {Runner, File, 2, 0.5f, kRight}}}},
    // Pincers
    {1.3f,
     {{{Grunt, File, 0, 0.5f, -14}, {Grunt, File, 1, 0.5f, 14}},
      {{Runner, File, 0, 0.5f, kLeft - 4}, {Runner, File, 2, 0.5f, kRight + 4}},
      {{Grunt, Wedge, 0, 0.5f, -16}, {Grunt, Wedge, 1, 0.5f, 16}},
      {{Brute, File, 2, 0.5f, -8}, {Grunt, File, 0, 0.5f, 12}}}},
    // Fire runs ahead of the ranks
    {1.5f,
     {{{Bomber, Line, 0, 0.4f}, {Grunt, Rank, 0, 0.6f, 0, 6}},
      {{Grunt, Rank, 1, 0.7f}, {Runner, File, 0, 0.3f, kLeft}},
      {{Bomber, Line, 1, 0.5f}, {Runner, Swarm, 2, 0.5f, 0, 6}},
      {{Grunt, Rank, 0, 0.6f}, {Archer, Line, 0, 0.4f, 0, 8}}}},
    // The sky is full
    {1.45f,
     {{{Flyer, Swarm, 1}},
      {{Grunt, Rank, 0, 0.7f}, {Archer, Line, 0, 0.3f, 0, 8}},
      {{Flyer, Line, 0, 0.6f}, {Flyer, Line, 2, 0.4f, 0, 8}},
      {{Grunt, Wedge, 1}}}}};
// Around a king: his runners go for the wall while the soldiers are busy with him.
const Plan kKingsPlan = {1.1f,
                         {{{Shield, Line, 1, 0.4f}, {Grunt, Rank, 1, 0.6f, 0, 4}},
                          {{Runner, File, 1, 0.6f, kLeft}, {Archer, Line, 0, 0.4f}},
                          {{Runner, File, 2, 0.6f, kRight}, {Grunt, Rank, 0, 0.4f}},
                          {{Flyer, Line, 1, 0.5f}, {Grunt, Rank, 1, 0.5f}}}};
// What a member of each role weighs against a common one.
constexpr float kWeights[] = {1, 0.55f, 5, 0.9f, 0.7f, 1.4f, 1.1f, 1.5f, 0.3f};
static_assert(std::size(kWeights) == content::kDraskRoles);

std::optional<int> NewEnemyOn(int day) { return EnemyData::NewOn(day, content::EnemiesTold()); }
std::optional<int> NewBossOn(int day) { return EnemyData::NewOn(day, content::BossesTold()); }

int NewestKind(int day) {
  int newest = 0;
  for (int kind = 0; kind < kEnemyKinds; ++kind)
    if (content::EnemyKinds()[kind].day <= day) newest = kind;
  return newest;
}

EnemyGroup March(const engine::Template* unit, int count) {
  EnemyGroup group;
  Join(group, unit, {.count = count});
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

// How much a full group of this kind can do there, against the first armies.
float ForceAtTheWall(int kind) {
  constexpr float kFirstForce = 5;
  const content::EnemyKind& of = content::EnemyKinds()[kind];
  return static_cast<float>(of.group) * of.row.share.hp * of.row.share.damage / kFirstForce;
}

Squad Muster(const Part& part, int newest, float share) {
  constexpr float kTooFew = 0.6f;  // of so heavy a kind; an older one sends somebody
  int kind = std::max(0, newest - part.age);
  const auto count = [&] {
    const bool goesForTheWall = part.role == Runner || part.role == Flyer;
    return static_cast<float>(content::EnemyKinds()[kind].group) * share * part.share /
           kWeights[static_cast<size_t>(part.role)] /
           (goesForTheWall ? std::max(1.0f, ForceAtTheWall(kind)) : 1);
  };
  while (kind > 0 && (!content::CanBe(content::EnemyKinds()[kind].look, part.role) || count() < kTooFew))
    --kind;
  return {part.role, std::max(1, static_cast<int>(count() + 0.5f)), part.shape, part.side, part.behind, kind};
}

// The days by rule: a plan, and as much of it as the day is dangerous. Each squad comes in two halves, a few
// seconds apart.
DayScript ScriptOf(int day) {
  constexpr float kSecondHalf = 18;
  const bool isKingsDay = NewBossOn(day).has_value();
  const Plan& plan = isKingsDay ? kKingsPlan : kPlans[static_cast<size_t>(day) % std::size(kPlans)];
  const int groups =
      std::min(kMostPhases, kFirstPhases + day / kDaysAPhase) - (isKingsDay ? kPlaceOfAKing : 0);
  const float share = ShareOn(day) * kTide[day % 10] * plan.danger;
  DayScript script;
  for (int i = 0; i < groups; ++i) {
    const float swell = 0.85f + 0.05f * static_cast<float>(i);  // the day builds up
    std::vector<Squad>& group = script.emplace_back();
    for (const Part& part : plan.groups[static_cast<size_t>(i) % plan.groups.size()]) {
      Squad squad = Muster(part, NewestKind(day), share * swell);
      const int later = squad.count / 2;
      squad.count -= later;
      group.push_back(squad);
      squad.count = later;
      squad.behind += kSecondHalf;
      group.push_back(squad);
    }
  }
  return script;
}

WaveRow Day(int day, const EnemyBook& book) {
  WaveRow row;
  for (const std::vector<Squad>& squads : day <= kFirstDays ? FirstDay(day) : ScriptOf(day)) {
    EnemyGroup& group = row.phases.emplace_back();
    for (const Squad& squad : squads) Join(group, squad, book);
  }
  StandAhead(row.phases.front());
  // Who is presented comes with the first ones, but from afar.
  const auto present = [&](const engine::Template* unit) {
    row.phases.front().members.insert(row.phases.front().members.begin(), {unit});
  };
  if (const auto newcomer = NewEnemyOn(day)) present(book.enemy(*newcomer, Grunt));
  if (const auto boss = NewBossOn(day)) present(book.boss(*boss));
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
    if (i % 6 == 5) Join(group, book.boss(kBosses - 1 - i / 6), kBehindHisMen);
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
      Join(row.phases.back(), book.boss(stage * kBosses / kInfinityStages), kBehindHisMen);
    stages.waves.push_back(std::move(row));
  }
}

void FillInfinityLoop(InfinityWaveDataLoop& loop, const EnemyBook& book) {
  WaveRow pool;
  for (int i = 0; i < 20; ++i) {
    const int kind = kEnemyKinds - 1 - i;
    pool.phases.push_back(March(book.enemy(kind, Grunt), Share(kind, 1.2f)));
    if (i % 5 == 4) Join(pool.phases.back(), book.boss(kBosses - 1 - i / 5), kBehindHisMen);
  }
  loop.waves = {pool};
}

}  // namespace drask
