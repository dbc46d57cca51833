/*
 * Sorts units into kinds and sends each kind to its own calculation. KindOf turns a tag into a
 * single UnitKind flag, and TryCalculateStats picks the calculation by that flag. ArmorFactor
 * stands apart and turns armor into a damage multiplier. No state is kept between calls.
 */
#include "game/stats/StatCalculation.h"

#include "game/core/UnitNames.h"

namespace drask {

uint32_t KindOf(engine::Tag tag, int heroType) {
  using Names = UnitNames;
  struct Row {
    engine::Tag tag;
    uint32_t kind;
  };
  static const Row kKinds[] = {
      {Names::TAG_ENEMY, UnitKind::GroundEnemy},
      {Names::TAG_BUILDING_ENEMY, UnitKind::GroundEnemy},
      {Names::TAG_BOSS_ENEMY, UnitKind::BossOrFlyer},
      {Names::TAG_FLY_ENEMY, UnitKind::BossOrFlyer},
      {Names::TAG_TOWER, UnitKind::Tower},
      {Names::TAG_SPEARMAN, UnitKind::Spearman},
      {Names::TAG_SHIELDMAN, UnitKind::Shieldman},
      {Names::TAG_CAVALRY, UnitKind::Cavalry},
      {Names::TAG_ARCHER, UnitKind::Archer},
      {Names::TAG_MAGE, UnitKind::Mage},
      {Names::TAG_SUMMONED, UnitKind::Summon},
      {Names::TAG_TANKER_HERO, UnitKind::FieldHero},
      {Names::TAG_CASTLE_HERO, UnitKind::CastleHero},
  };
  for (const Row& row : kKinds) {
    if (row.tag != tag) continue;
    // One tag covers all castle heroes, so heroType has to tell them apart.
    if (row.kind != UnitKind::CastleHero) return row.kind;
    return heroType == 1   ? UnitKind::CastleArcher
           : heroType == 2 ? UnitKind::CastleMage
                           : UnitKind::CastleTanker;
  }
  return UnitKind::None;
}

float ArmorFactor(float armor, float armorPenetration) {
  constexpr float kArmorForHalfDamage = 500;
  // Penetration can cancel armor but not take it below zero, where the factor would exceed 1.
  // Armor 700 with penetration 200 leaves 500, so the factor is 1 - 500 / 1000 = 0.5.
  const float remainingArmor = std::max(armor - armorPenetration, 0.0f);
  return 1 - remainingArmor / (remainingArmor + kArmorForHalfDamage);
}

bool TryCalculateStats(UnitStats& stats, uint32_t kind, const StatSources& sources) {
  // Negative bonuses are raised to zero in the caller's stats, before the kind is looked at, so
  // this happens even when no calculation follows.
  for (float UnitStats::*bonus :
       {&UnitStats::bonusApPercent, &UnitStats::bonusArmorPercent, &UnitStats::bonusAttackDamagePercent,
        &UnitStats::bonusAttackSpeedPercent, &UnitStats::bonusHpPercent1, &UnitStats::bonusMoveSpeedPercent})
    stats.*bonus = std::max(stats.*bonus, 0.0f);

  if (kind & (UnitKind::GroundEnemy | UnitKind::BossOrFlyer)) return TryCalculateEnemy(stats, kind, sources);
  if (kind & UnitKind::Hero) return TryCalculateHero(stats, kind, sources);
  if (kind & UnitKind::FrontTroop) return TryCalculateFrontTroop(stats, kind, sources);
  if (kind & UnitKind::WallTroop) return TryCalculateWallTroop(stats, kind, sources);
  if (kind == UnitKind::Summon) return TryCalculateSummon(stats, sources);
  if (kind == UnitKind::Tower) return TryCalculateTower(stats, sources);
  return true;
}

}  // namespace drask
