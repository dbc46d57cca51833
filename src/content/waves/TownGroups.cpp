#include "content/town/Garrison.h"
#include "content/waves/FieldCheck.h"
#include "content/waves/Squads.h"
#include "content/waves/StageGroups.h"

namespace drask {
namespace {

using content::DraskRole;
using enum content::DraskRole;

// Days that suit the same player: x defending the castle ("home"), y defending the town.
constexpr glm::vec2 kEqualDays[] = {{75, 15},  {80, 20},   {100, 30},  {150, 50},
                                    {200, 75}, {300, 120}, {400, 160}, {525, 200}};

int Between(float value, float glm::vec2::*from, float glm::vec2::*to) {
  const auto* next =
      std::ranges::find_if(kEqualDays, [&](const glm::vec2& pair) { return pair.*from >= value; });
  if (next == std::begin(kEqualDays)) return static_cast<int>(next->*to);
  if (next == std::end(kEqualDays)) return static_cast<int>(std::end(kEqualDays)[-1].*to);
  const glm::vec2 before = *(next - 1);
  const float share = (value - before.*from) / (next->*from - before.*from);
  return static_cast<int>(glm::mix(before.*to, next->*to, share));
}

struct Army {
  int groups, enemies;
};
Army ArmyOf(int day) {
  if (day <= 4) return {3, 6};
  if (day <= 9) return {4, 6};
  return {5, day <= 19 ? 6 : 8};
}

// An enemy's strength, 1 for a Conster grunt: by its hit points, or by these and its damage, whichever is
// more.
float StrengthOf(const content::EnemyRow& row) {
  const content::EnemyKindStats& conster = content::EnemyRowOf(enemy::Conster, Grunt).stats;
  constexpr float kHalvingArmor = 500;
  const float hp = row.stats.hp * (1 + row.stats.armor / kHalvingArmor) / conster.hp,
              damage = row.stats.damage / conster.damage;
  return std::max(hp, std::sqrt(hp * damage));
}

// The newest enemy kinds that the player knows from the castle and that can fight in the town.
std::vector<int> KnownKinds(int castleDay) {
  constexpr size_t kNewest = 6;
  std::vector<int> kinds;
  for (int kind = content::kEnemyKinds - 1; kind >= 0 && kinds.size() < kNewest; --kind) {
    const content::EnemyKind& row = content::EnemyKinds()[static_cast<size_t>(kind)];
    if (row.day <= castleDay && row.cameraAngle == 0 && row.row.behaviour == content::EnemyBehaviour::Ground)
      kinds.push_back(kind);
  }
  return kinds;
}

int KnownKing(int castleDay, const EnemyLookup& lookup) {
  constexpr float kMaxStrength = 14;
  int newest = 0;
  const EnemyData::List kings = content::BossDataList();
  for (int king = 0; king < content::kBosses; ++king)
    if (kings[static_cast<size_t>(king)].day <= castleDay &&
        StrengthOf(content::BossRowOf(king)) <= kMaxStrength && content::CanFightAway(*lookup.boss(king)) &&
        !content::Flies(content::BossRowOf(king).behaviour))
      newest = king;
  return newest;
}

// The enemies of a town day; each day has a different mix.
std::vector<StageField> TownDay(int day, const EnemyLookup& lookup) {
  constexpr DraskRole kRoles[] = {Grunt, Shield, Archer, Rider, Bomber, Brute};
  constexpr Shape kShapes[] = {Shape::Rank, Shape::Wedge, Shape::Swarm};
  constexpr int kKingEvery = 10;
  const int castleDay = CastleDayOf(day);
  const std::vector<int> kinds = KnownKinds(castleDay);
  const Army army = ArmyOf(day);
  StageField field{.ground = content::TownGround()};
  for (int turn = 0; turn < army.groups; ++turn) {
    EnemyGroup& group = field.phases.emplace_back();
    if (day % kKingEvery == 0 && turn == army.groups - 1) {
      group.members = {{lookup.boss(KnownKing(castleDay, lookup))}};
      continue;
    }
    const int mix = day * 5 + turn * 7;
    const int kind = kinds[static_cast<size_t>(mix) % kinds.size()];
    const DraskRole wanted = kRoles[static_cast<size_t>(day + turn * (1 + day % 4)) % std::size(kRoles)];
    const auto strengthOf = [&](DraskRole role) { return StrengthOf(content::EnemyRowOf(kind, role)); };
    const auto maxStrength = static_cast<float>(army.enemies);
    const DraskRole role =
        content::HasRole(kind, wanted) && strengthOf(wanted) <= maxStrength ? wanted : Grunt;
    const float enemies = maxStrength / strengthOf(role);
    AddSquad(group,
             {.role = role,
              .count = std::clamp(static_cast<int>(std::lround(enemies)), 1, army.enemies + 2),
              .shape = kShapes[static_cast<size_t>(mix) % std::size(kShapes)],
              .kind = kind},
             lookup);
  }
  return {std::move(field)};
}

}  // namespace

int CastleDayOf(int townDay) { return Between(static_cast<float>(townDay), &glm::vec2::y, &glm::vec2::x); }
int TownDayOf(int castleDay) { return Between(static_cast<float>(castleDay), &glm::vec2::x, &glm::vec2::y); }

void FillTownDays(StageFields& fields, const EnemyLookup& lookup) {
  fields.levelsOf[static_cast<size_t>(StageKind::Town)] = [lookup](int day) { return TownDay(day, lookup); };
}

}  // namespace drask
