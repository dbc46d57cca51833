// The final stats of an enemy: its base values by level, changed by the player's bonuses.
#include "game/stats/StatCalculation.h"
#include "game/stats/StatGrowth.h"
#include "game/stats/StatLevels.h"
#include "game/stats/TeamBonuses.h"
#include "game/stats/TeamValues.h"

namespace drask {
namespace {

constexpr float kDefaultMaxSlowPercent = 80;
constexpr float kWeakenPerLevel = 0.005f;
constexpr int kDeArmorPerLevel = 3;
constexpr float kMinMoveSpeed = 1, kMaxMoveSpeed = 10;

struct EnemyCaps {
  float attackSpeed;
  float armor;  // before bonuses
};
constexpr EnemyCaps kGroundCaps{.attackSpeed = 0.83f, .armor = 2500};
constexpr EnemyCaps kBossOrFlyerCaps{.attackSpeed = 1.24f, .armor = 3500};

// The player's stat points weaken three groups of enemies: `enemyIdx` 1 catapults, 2 ballistas, 3 stone
// monsters.
float Weaken(float value, int level) { return value * (1 - kWeakenPerLevel * static_cast<float>(level)); }

float Damage(const UnitStats& stats, const StatLevels& levels) {
  float damage = (1 + stats.debuffDamagePercent * 0.01f) * DamageAtLevel(stats);
  if (stats.enemyIdx == 1) damage = Weaken(damage, levels.WeakenDLv);
  if (stats.enemyIdx == 2) damage = Weaken(damage, levels.WeakenDxLv);
  return stats.maxDamage != 0 ? std::min(damage, static_cast<float>(stats.maxDamage)) : damage;
}

float MoveSpeed(UnitStats& stats, const StatSources& sources) {
  if (stats.maxSlowPercent == 0) stats.maxSlowPercent = kDefaultMaxSlowPercent;
  const float speed =
      PercentProduct(MoveSpeedAtLevel(stats), static_cast<float>(100 - sources.statLevels.SlowEnemyLv));
  const float slowPercent = std::min(stats.minusMoveSpeedPercent + sources.bonuses.debuffEnemyMoveSlowPercent,
                                     stats.maxSlowPercent);
  const float percent = 100 + stats.bonusMoveSpeedPercent - slowPercent;
  return std::clamp(stats.bonusMoveSpeed + PercentProduct(speed, percent), kMinMoveSpeed, kMaxMoveSpeed);
}

// The result may be negative.
float Armor(const UnitStats& stats, const StatLevels& levels, float cap) {
  float armor = ArmorAtLevel(stats);
  if (stats.enemyIdx == 3) armor = Weaken(armor, levels.WeakenSmLv);
  armor = PercentProduct(std::min(armor, cap),
                         100 + stats.bonusArmorPercent - stats.deArmorPercent - stats.deArmorSkillPercent);
  return armor + stats.bonusArmor - static_cast<float>(kDeArmorPerLevel * levels.DeArmorLv);
}

float Experience(const UnitStats& stats, const StatSources& sources) {
  const float percent = static_cast<float>(100 + sources.statLevels.ExpUpLv) + sources.team.BonusExp1Value +
                        sources.team.BonusExpValue + sources.bonuses.bonusExpPercent3;
  return percent *
         static_cast<float>(SaturatingCast<int32_t>(int64_t{EffectiveLevel(stats)} * stats.baseExp)) * 0.01f;
}

}  // namespace

bool TryCalculateEnemy(UnitStats& stats, uint32_t kind, const StatSources& sources) {
  if (stats.level == 0) return false;
  const EnemyCaps& caps = kind == UnitKind::BossOrFlyer ? kBossOrFlyerCaps : kGroundCaps;
  stats.finalDamage = Damage(stats, sources.statLevels);
  stats.finalHp = HpAtLevel(stats);
  stats.finalMoveSpeed = MoveSpeed(stats, sources);
  GrowRanges(stats, LevelsAboveFirst(stats));
  stats.finalAttackSpeed = std::min(AttackSpeedAtLevel(stats), caps.attackSpeed) /
                           (1 + sources.bonuses.debuffEnemyAttackSpeedPercent * 0.01f);
  stats.finalExp = Experience(stats, sources);
  stats.finalArmor = Armor(stats, sources.statLevels, caps.armor);
  stats.finalAp = ArmorPenetrationAtLevel(stats);
  return true;
}

}  // namespace drask
