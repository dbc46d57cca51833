// The enemies of each day of town defense.
#include "content/town/Garrison.h"
#include "content/waves/FieldCheck.h"
#include "content/waves/Squads.h"
#include "content/waves/StageGroups.h"

namespace drask {
namespace {

using content::EnemyRole;
using enum content::EnemyRole;

// Pairs of days that are equally hard for one player: x is a day of the castle's defense, y one of the
// town's.
constexpr glm::vec2 kEqualDays[] = {{75, 15},  {80, 20},   {100, 30},  {150, 50},
                                    {200, 75}, {300, 120}, {400, 160}, {525, 200}};

int InterpolateDays(float value, float glm::vec2::*from, float glm::vec2::*to) {
  const auto* nextPair =
      std::ranges::find_if(kEqualDays, [&](const glm::vec2& pair) { return pair.*from >= value; });
  if (nextPair == std::begin(kEqualDays)) return static_cast<int>(nextPair->*to);
  if (nextPair == std::end(kEqualDays)) return static_cast<int>(std::end(kEqualDays)[-1].*to);
  const glm::vec2 previousPair = *(nextPair - 1);
  const float fraction = (value - previousPair.*from) / (nextPair->*from - previousPair.*from);
  return static_cast<int>(glm::mix(previousPair.*to, nextPair->*to, fraction));
}

struct Army {
  int groups, groupStrength;  // strength 6: as strong as 6 normal Consters, the first enemy kind
};
Army ArmyOf(int day) {
  if (day <= 4) return {3, 6};
  if (day <= 9) return {4, 6};
  return {5, day <= 19 ? 6 : 8};
}

// An enemy's strength, which is 1 for a normal Conster: from its hit points alone, or from hit points and
// damage, whichever is more.
float StrengthOf(const content::EnemyRow& row) {
  const content::EnemyKindStats& conster = content::EnemyRowOf(enemy::Conster, Normal).stats;
  constexpr float kArmorForHalfDamage = 500;  // armor that halves the damage taken
  const float hp = row.stats.hpFactor * (1 + row.stats.armor / kArmorForHalfDamage) / conster.hpFactor,
              damage = row.stats.damageFactor / conster.damageFactor;
  return std::max(hp, std::sqrt(hp * damage));
}

// The newest enemy kinds that the player knows from the castle and that can fight in the town: ground units,
// but no large ones; `introCamera` tells which kinds are large.
std::vector<int> KnownKinds(int castleDay) {
  constexpr size_t kMaxKinds = 6;
  std::vector<int> kinds;
  for (int kind = content::kEnemyKinds - 1; kind >= 0 && kinds.size() < kMaxKinds; --kind) {
    const content::EnemyKind& enemyKind = content::EnemyKinds()[static_cast<size_t>(kind)];
    if (enemyKind.day <= castleDay && enemyKind.introCamera == 0 &&
        enemyKind.row.behaviour == content::EnemyBehaviour::Ground)
      kinds.push_back(kind);
  }
  return kinds;
}

// The newest boss known from the castle that can fight in the town and isn't too strong for it.
int KnownBoss(int castleDay, const EnemyLookup& lookup) {
  constexpr float kMaxStrength = 14;
  int newestBoss = 0;
  const EnemyData::List bosses = content::BossDataList();
  for (int boss = 0; boss < content::kBosses; ++boss)
    if (bosses[static_cast<size_t>(boss)].day <= castleDay &&
        StrengthOf(content::BossRowOf(boss)) <= kMaxStrength &&
        content::CanFightAwayFromCastle(*lookup.boss(boss)) &&
        !content::Flies(content::BossRowOf(boss).behaviour))
      newestBoss = boss;
  return newestBoss;
}

// The enemies of a town day; each day has a different mix.
std::vector<LandAndEnemies> TownDay(int day, const EnemyLookup& lookup) {
  constexpr EnemyRole kRoles[] = {Normal, Shield, Archer, Rider, Bomber, Brute};
  constexpr SquadShape kShapes[] = {SquadShape::Rows, SquadShape::Wedge, SquadShape::Swarm};
  constexpr int kBossInterval = 10;
  const int castleDay = CastleDayOf(day);
  const std::vector<int> kinds = KnownKinds(castleDay);
  const Army army = ArmyOf(day);
  LandAndEnemies field{.ground = content::TownGround()};
  for (int groupIndex = 0; groupIndex < army.groups; ++groupIndex) {
    EnemyGroup& group = field.phases.emplace_back();
    if (day % kBossInterval == 0 && groupIndex == army.groups - 1) {
      group.members = {{lookup.boss(KnownBoss(castleDay, lookup))}};
      continue;
    }
    const int seed = day * 5 + groupIndex * 7;
    const int kind = kinds[static_cast<size_t>(seed) % kinds.size()];
    const EnemyRole wantedRole =
        kRoles[static_cast<size_t>(day + groupIndex * (1 + day % 4)) % std::size(kRoles)];
    const auto strengthOf = [&](EnemyRole role) { return StrengthOf(content::EnemyRowOf(kind, role)); };
    const auto groupStrength = static_cast<float>(army.groupStrength);
    const EnemyRole role =
        content::HasRole(kind, wantedRole) && strengthOf(wantedRole) <= groupStrength ? wantedRole : Normal;
    const float enemies = groupStrength / strengthOf(role);
    AddSquad(group,
             {.role = role,
              .count = std::clamp(static_cast<int>(std::lround(enemies)), 1, army.groupStrength + 2),
              .shape = kShapes[static_cast<size_t>(seed) % std::size(kShapes)],
              .kind = kind},
             lookup);
  }
  return {std::move(field)};
}

}  // namespace

int CastleDayOf(int townDay) {
  return InterpolateDays(static_cast<float>(townDay), &glm::vec2::y, &glm::vec2::x);
}
int TownDayOf(int castleDay) {
  return InterpolateDays(static_cast<float>(castleDay), &glm::vec2::x, &glm::vec2::y);
}

void FillTownDefense(LandAndEnemiesTable& table, const EnemyLookup& lookup) {
  table.makeLandsAndEnemies[static_cast<size_t>(StageKind::Town)] = [lookup](int day) {
    return TownDay(day, lookup);
  };
}

}  // namespace drask
