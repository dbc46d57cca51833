#include "content/units/Strength.h"

namespace content {
namespace {

using drask::UnitStats;

// Value at level 1, and what each further level adds.
struct Growth {
  float base, term;
};

// A normal hero; the factors of the roles apply to these values.
constexpr Growth kAllyDamage{40, 9};
constexpr Growth kAllyHp{800, 115};
constexpr Growth kAllyArmor{15, 1.2f};

// The first Drask die after a few hits. With each level, a Drask gains more than three times as many hit
// points as a hero, but only about half as much damage.
constexpr Growth kDraskHp{110, 390};
constexpr Growth kDraskDamage{10, 5};
constexpr float kDraskArmorTerm = 1.5f;
constexpr int kDraskMaxDamage = 400'000;  // of one hit, at any level

struct RoleRow {
  float damage, hp, armor;
  float attackSpeed, range;
  int moveSpeed;
  float critical;  // percent
};

constexpr RoleRow kRoles[] = {
    {1.0f, 1.0f, 1.0f, 0.95f, 2.8f, 5, 8},     // Fighter
    {0.7f, 1.5f, 2.0f, 0.8f, 2.8f, 5, 5},      // Guard
    {1.55f, 1.15f, 1.1f, 0.62f, 3.2f, 5, 10},  // Bruiser
    {0.8f, 0.8f, 0.7f, 1.45f, 2.6f, 6, 18},    // Duelist
    {1.1f, 1.1f, 1.1f, 0.9f, 3.2f, 8, 10},     // Rider
    {0.85f, 0.7f, 0.5f, 1.0f, 14, 5, 12},      // Shooter
    {0.8f, 0.5f, 0.4f, 1.1f, 34, 5, 12},       // Archer
    {1.7f, 0.5f, 0.4f, 0.55f, 42, 5, 25},      // Sniper
    {0.4f, 0.5f, 0.4f, 0.8f, 34, 5, 10},       // Volley
    {1.15f, 0.45f, 0.3f, 0.75f, 32, 5, 6},     // Mage
    {0.9f, 0.5f, 0.4f, 0.6f, 40, 5, 0},        // Healer
};

int Rounded(float value) { return static_cast<int>(std::lround(value)); }

}  // namespace

UnitStats AllyStats(Role role, float power) {
  const RoleRow& row = kRoles[static_cast<size_t>(role)];
  UnitStats stats;
  stats.baseDamage = Rounded(kAllyDamage.base * row.damage * power);
  stats.termDamage = std::max(1, Rounded(kAllyDamage.term * row.damage * power));
  stats.baseHp = static_cast<uint64_t>(Rounded(kAllyHp.base * row.hp * power));
  stats.termHp = static_cast<uint64_t>(Rounded(kAllyHp.term * row.hp * power));
  stats.baseArmor = kAllyArmor.base * row.armor;
  stats.termArmor = kAllyArmor.term * row.armor;
  stats.baseAp = 2;
  stats.termAp = 0.3f;
  stats.baseAttackSpeed = row.attackSpeed;
  stats.termAttckSpeed = 0.0005f;
  stats.baseAttackRange = row.range;
  stats.termAttackRange = StandsOnWall(role) ? 0.01f : 0;
  stats.baseDetectinRange = std::max(row.range, 20.0f);
  stats.baseMoveSpeed = row.moveSpeed;
  stats.defaultCriticalProbability = row.critical;
  return stats;
}

UnitStats EnemyStats(const EnemyKindStats& kind) {
  UnitStats stats;
  stats.baseDamage = Rounded(kDraskDamage.base * kind.damageFactor);
  stats.termDamage = std::max(1, Rounded(kDraskDamage.term * kind.damageFactor));
  stats.maxDamage = Rounded(static_cast<float>(kDraskMaxDamage) * kind.damageFactor);
  stats.baseHp = static_cast<uint64_t>(Rounded(kDraskHp.base * kind.hpFactor));
  stats.termHp = static_cast<uint64_t>(Rounded(kDraskHp.term * kind.hpFactor));
  stats.baseArmor = kind.armor;
  stats.termArmor = kDraskArmorTerm;
  stats.termAp = 1;
  stats.baseAttackSpeed = kind.attackSpeed;
  stats.baseAttackRange = kind.range;
  stats.baseDetectinRange = 10;
  stats.baseMoveSpeed = kind.moveSpeed;
  stats.baseExp = kind.exp;
  return stats;
}

}  // namespace content
