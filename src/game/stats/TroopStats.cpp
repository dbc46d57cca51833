// Calculates the stats of towers, the soldiers in front of the gate, the archers and mages on the wall, and
// summoned units.
#include "game/core/PlayerProgress.h"
#include "game/stats/GuardAndStatueLevels.h"
#include "game/stats/StatGrowth.h"
#include "game/stats/StatTerms.h"

namespace drask {
namespace {

using namespace UnitKind;
using GemUpgrades = GemUpgradeLevels;
using Bonus = TeamBonuses;
using Level = StatLevels;
using Stat = UnitStats;

constexpr float kMaxAttackSpeed = 3;
constexpr float kMaxWallTroopRange = 68;
constexpr float kMaxWallTroopMoveSpeed = 9;
// Further levels don't raise the ranges of the front troop and of summons.
constexpr int kRangeGrowthLevels = 1500;

// The bonuses on each stat, in percent; they are added up (see StatTerms.h).
constexpr StatTerm kTroopDamage[] = {
    {Spearman, &GemUpgrades::TspearAtkDmgUpLv},
    {Shieldman, &GemUpgrades::TshieldAtkDmgUpLv},
    {Cavalry, &GemUpgrades::TcavalryAtkDmgUpLv},
    {Archer, &GemUpgrades::TarcherAtkDmgUpLv},
    {Mage, &GemUpgrades::TmageAtkDmgUpLv},
    {FrontTroop | WallTroop, &Stat::bonusAttackDamagePercent},
    {FrontTroop | WallTroop | Summon | Tower, &Stat::SevenDamageCo, &Roster::NumSevenLegendary},
    {Tower, &Level::TowerAttackUpLv},
    {FrontTroop, &Stat::TankerBonusDamageValue},
    {FrontTroop, &Stat::TankerDamageUpValue},
    {FrontTroop | WallTroop | Summon, &Stat::AllDamageUpValue},
    {Shieldman | Cavalry | WallTroop | Summon, &Stat::DiscernmentValue},
    {FrontTroop | Summon, &Stat::Vessel},
    {Summon, &Stat::LordOfDarknessValue},
    {FrontTroop, &Level::FrontTroopAttackUpLv},
    {FrontTroop | WallTroop | Summon | Tower, &Stat::AdDamage},  // for watching an advertisement
    {FrontTroop, &Stat::PhysicalTrainingValue},
    {FrontTroop, &Level::TankerAtkPercentLv, 0.2f},
    {WallTroop, &Bonus::archerBonusDamageP},
    {WallTroop, &Stat::ArcherDamageUpValue},
    {WallTroop, &Stat::ArcherDamageUpValue2},
    {Archer, &Level::ArcherAtkDmgLv},
    {Mage, &Level::MageAtkDmgLv},
    {Mage, &Bonus::mageTowerBonusDamagePercent},
    {WallTroop, &Stat::DemonicEmpowermentValue},
    {WallTroop, &Level::RangeAtkPercentLv, 0.1f},
};
constexpr StatTerm kTroopGroundDamage[] = {{WallTroop, &Bonus::bonusGroundDamagePercent}};
constexpr StatTerm kTroopFlyDamage[] = {{WallTroop, &Level::FlyEnemyAttackUpLv},
                                        {WallTroop, &Bonus::bonusFlyDamagePercent},
                                        {WallTroop, &Stat::BlessOfChillValue}};
constexpr StatTerm kTroopBossDamage[] = {{WallTroop, &Level::BossDamageUpLv},
                                         {WallTroop, &Bonus::bonusBossDamagePercent}};
// The three `AtkSpeedUp` levels in this table raise hit points, in spite of their names.
constexpr StatTerm kTroopHp[] = {
    {FrontTroop | WallTroop, &Stat::bonusHpPercent1},
    {FrontTroop, &Stat::ShieldOfNatureHp},
    {FrontTroop | WallTroop, &Stat::ManaShieldValueHp},
    {Spearman, &GemUpgrades::TspearAtkSpeedUpLv},
    {Shieldman, &GemUpgrades::TshieldAtkSpeedUpLv},
    {Cavalry, &GemUpgrades::TcavalryAtkSpeedUpLv},
    {FrontTroop, &Level::TankerHpLv},
    {FrontTroop, &Stat::PhysicalTrainingValue},
    {FrontTroop | WallTroop, &Stat::SevenHpCo, &Roster::NumSevenNormal},
    {FrontTroop, &Level::TankerHpPercentLv, 0.5f},
};
constexpr StatTerm kTroopArmor[] = {
    {Spearman, &GemUpgrades::TspearDefenseUpLv},
    {Shieldman, &GemUpgrades::TshieldDefenseUpLv},
    {Cavalry, &GemUpgrades::TcavalryDefenseUpLv},
    {FrontTroop | WallTroop, &Stat::SevenArmorCo, &Roster::NumSevenUnique},
    {FrontTroop, &Level::FrontTroopDefenseUpLv},
    {FrontTroop | WallTroop, &Stat::bonusArmorPercent},
    {FrontTroop, &Stat::deArmorPercent, -1},
    {FrontTroop | WallTroop, &Stat::ManaShieldValueArmor},
    {FrontTroop, &Level::TankerArmorPercentLv, 0.2f},
};
constexpr StatTerm kTroopAttackSpeed[] = {
    {Tower, &Level::TowerAttackSpeedLv},         {Archer, &GemUpgrades::TarcherAtkSpeedUpLv},
    {Mage, &GemUpgrades::TmageAtkSpeedUpLv},     {FrontTroop | WallTroop, &Stat::bonusAttackSpeedPercent},
    {Spearman, &Level::SpearAtkSpeedLv},         {Shieldman, &Level::ShieldAtkSpeedLv},
    {Cavalry, &Level::CavalryAtkSpeedLv},        {Archer, &Stat::ArcherAsUpPercent},
    {Archer, &Level::ArcherAtkSpeedLv},          {Mage, &Level::MageAtkSpeedLv},
    {Archer, &Bonus::archerTowerBonusAsPercent}, {WallTroop, &Stat::ArcherAsUpValue2},
};
constexpr StatTerm kTroopMoveSpeed[] = {{FrontTroop | Summon, &Stat::bonusMoveSpeedPercent}};
constexpr StatTerm kTroopPenetration[] = {
    {FrontTroop | WallTroop | Summon, &Stat::bonusApPercent},
    {FrontTroop | WallTroop | Summon, &Stat::Recitation},
};

// All soldiers in front of the gate share one level, and all on the wall share another. In town defense each
// kind of guard has its own.
int TroopLevel(uint32_t kind, const StatSources& sources) {
  if (!sources.isTD)
    return (kind & FrontTroop) ? sources.levels.frontTroopLevel : sources.levels.castleTroopLevel;
  switch (kind) {
    case Spearman:
      return sources.guardLevels.TdSpearLv;
    case Shieldman:
      return sources.guardLevels.TdShieldLv;
    case Cavalry:
      return sources.guardLevels.TdCavalryLv;
    case Archer:
      return sources.guardLevels.TdArcherLv;
    default:
      return sources.guardLevels.TdMageLv;
  }
}

float AttackSpeed(const StatSum& sum) {
  return std::min(sum.Scale(AttackSpeedAtLevel(sum.stats), kTroopAttackSpeed), kMaxAttackSpeed);
}

float Penetration(const StatSum& sum) {
  return sum.stats.bonusAp + sum.Scale(ArmorPenetrationAtLevel(sum.stats), kTroopPenetration);
}

void GrowRangesToLimit(Stat& stats) {
  GrowRanges(stats, std::min(LevelsAboveFirst(stats), kRangeGrowthLevels));
}

}  // namespace

bool TryCalculateTower(Stat& stats, const StatSources& sources) {
  const StatSum sum{stats, sources, Tower};
  stats.finalDamage = sum.Scale(DamageAtLevel(stats), kTroopDamage);
  GrowRanges(stats, LevelsAboveFirst(stats));
  stats.finalAttackSpeed = AttackSpeed(sum);
  stats.finalHp = HpAtLevel(stats);
  stats.finalAp = ArmorPenetrationAtLevel(stats);
  stats.finalArmor = ArmorAtLevel(stats);
  return true;
}

bool TryCalculateFrontTroop(Stat& stats, uint32_t kind, const StatSources& sources) {
  stats.level = TroopLevel(kind, sources);
  const StatSum sum{stats, sources, kind};
  SetAllDamage(stats, sum.Scale(DamageAtLevel(stats), kTroopDamage));

  const float hp = sum.Percent(kTroopHp) * 0.01f * static_cast<float>(HpAtLevel(stats));
  stats.finalHp = kind == Cavalry ? SaturatingCast<uint64_t>(hp) : RoundedHp(hp);
  GrowRangesToLimit(stats);

  float speed = sum.Scale(MoveSpeedAtLevel(stats), kTroopMoveSpeed);
  float armor = sum.Scale(ArmorAtLevel(stats), kTroopArmor);
  if (kind == Shieldman) {  // the only kind whose speed and armor are whole numbers
    speed = std::trunc(speed);
    armor = std::trunc(armor);
  }
  stats.finalMoveSpeed = std::min(stats.bonusMoveSpeed + speed, kind == Cavalry ? 11.0f : 10.0f);
  stats.finalArmor = armor + sources.bonuses.tankerTowerBonusArmor + stats.ShieldOfNatureArmor;
  stats.finalAttackSpeed = AttackSpeed(sum);
  stats.finalAp = Penetration(sum);
  return true;
}

bool TryCalculateWallTroop(Stat& stats, uint32_t kind, const StatSources& sources) {
  stats.level = TroopLevel(kind, sources);
  const StatSum sum{stats, sources, kind};
  SetAllDamage(stats, sum.Scale(DamageAtLevel(stats), kTroopDamage));
  stats.groundDamage = sum.Scale(stats.finalDamage, kTroopGroundDamage);
  stats.flyDamage = sum.Scale(stats.finalDamage, kTroopFlyDamage);
  stats.bossDamage = sum.Scale(stats.finalDamage, kTroopBossDamage);
  stats.finalHp = RoundedHp(sum.Percent(kTroopHp) * 0.01f * static_cast<float>(HpAtLevel(stats)));
  stats.finalMoveSpeed = std::min(stats.bonusMoveSpeed + MoveSpeedAtLevel(stats), kMaxWallTroopMoveSpeed);

  // The range upgrade bought with gems raises the attack range; for archers, the detection range, too.
  const int rangeUpgrade =
      kind == Archer ? sources.gemUpgrades.TarcherAtkRangeUpLv : sources.gemUpgrades.TmageAtkRangeUpLv;
  const float factor = 1 + 0.01f * static_cast<float>(rangeUpgrade);
  const float growth = stats.termAttackRange * static_cast<float>(LevelsAboveFirst(stats));
  const float attackRange = (stats.baseAttackRange + growth) * factor + stats.bonusAttackRange +
                            0.001f * stats.DemonicEmpowermentValue;
  SetRanges(stats, std::min(attackRange, kMaxWallTroopRange),
            stats.baseDetectinRange + (kind == Archer ? growth * factor : growth));

  stats.finalAttackSpeed = AttackSpeed(sum);
  stats.finalArmor = sum.Scale(ArmorAtLevel(stats), kTroopArmor);
  stats.finalAp = Penetration(sum);
  return true;
}

bool TryCalculateSummon(Stat& stats, const StatSources& sources) {
  if (stats.level == 0) return false;
  const StatSum sum{stats, sources, Summon};
  const float starBonus = 10 * static_cast<float>(stats.star - 1);
  const float armorPercent = 100 + stats.ManaShieldValueArmor + stats.bonusArmorPercent + starBonus;
  stats.finalArmor = PercentProduct(ArmorAtLevel(stats), armorPercent) +
                     sources.bonuses.tankerTowerBonusArmor + stats.ShieldOfNatureArmor;
  SetAllDamage(stats, sum.Scale(StarFactor(stats) * DamageAtLevel(stats), kTroopDamage));

  const int bonusOfSevenStarHeroes = stats.SevenHpCo * sources.roster.NumSevenNormal;
  const float hpPercent = 100 + stats.bonusHpPercent1 + starBonus + stats.ShieldOfNatureHp +
                          stats.ManaShieldValueHp + static_cast<float>(bonusOfSevenStarHeroes);
  stats.finalHp = RoundedHp(hpPercent * 0.01f * static_cast<float>(HpAtLevel(stats)));
  GrowRangesToLimit(stats);
  stats.finalMoveSpeed =
      std::min(stats.bonusMoveSpeed + sum.Scale(MoveSpeedAtLevel(stats), kTroopMoveSpeed), 10.0f);
  stats.finalAttackSpeed = std::min(AttackSpeedAtLevel(stats), kMaxAttackSpeed);
  stats.finalAp = Penetration(sum);
  return true;
}

}  // namespace drask
