// Arithmetic that all kinds of units share: growth with the level, rounding and ranges.
#pragma once

#include "game/core/Numbers.h"
#include "game/stats/UnitStats.h"

namespace drask {

// The level from which the unit's stats are computed. It may differ from `level`.
inline int EffectiveLevel(const UnitStats& stats) {
  return stats.levelForStats != 0 ? stats.levelForStats : stats.level;
}
// The number of levels above the first.
inline int LevelsAboveFirst(const UnitStats& stats) { return EffectiveLevel(stats) - 1; }

// The value at the unit's level; `term` is the growth per level.
inline float ValueAtLevel(const UnitStats& stats, float base, float term) {
  return base + term * static_cast<float>(LevelsAboveFirst(stats));
}
inline float DamageAtLevel(const UnitStats& stats) {
  return static_cast<float>(
      SaturatingCast<int32_t>(stats.baseDamage + int64_t{stats.termDamage} * LevelsAboveFirst(stats)));
}
inline uint64_t HpAtLevel(const UnitStats& stats) {
  return stats.baseHp + stats.termHp * static_cast<uint64_t>(int64_t{LevelsAboveFirst(stats)});
}
inline float MoveSpeedAtLevel(const UnitStats& stats) {
  return ValueAtLevel(stats, static_cast<float>(stats.baseMoveSpeed), stats.termMoveSpeed);
}
inline float AttackSpeedAtLevel(const UnitStats& stats) {
  return ValueAtLevel(stats, stats.baseAttackSpeed, stats.termAttckSpeed);
}
inline float ArmorAtLevel(const UnitStats& stats) {
  return ValueAtLevel(stats, stats.baseArmor, stats.termArmor);
}
inline float ArmorPenetrationAtLevel(const UnitStats& stats) {
  return ValueAtLevel(stats, stats.baseAp, stats.termAp);
}

// The arguments are a value and a percentage, in either order.
inline float PercentProduct(float a, float b) { return a * b * 0.01f; }
inline float StarFactor(const UnitStats& stats) { return 1 + 0.1f * static_cast<float>(stats.star - 1); }

// Rounds hit points, and limits them to the signed 32-bit range.
inline uint64_t RoundedHp(float value) {
  return static_cast<uint64_t>(static_cast<int64_t>(Rounded<int32_t>(value)));
}

inline void SetRanges(UnitStats& stats, float attack, float detection) {
  stats.finalAttackRange = attack;
  stats.powFinalAttackRange = attack * attack;
  stats.detectionRange = detection;
  stats.powDetectionRange = detection * detection;
}

// Both ranges grow by termAttackRange per level.
inline void GrowRanges(UnitStats& stats, int levels) {
  const float growth = stats.termAttackRange * static_cast<float>(levels);
  SetRanges(stats, stats.baseAttackRange + growth, stats.baseDetectinRange + growth);
}

inline void SetAllDamage(UnitStats& stats, float damage) {
  stats.finalDamage = stats.normalDamage = stats.groundDamage = damage;
  stats.buildingDamage = stats.bossDamage = stats.flyDamage = damage;
}

}  // namespace drask
