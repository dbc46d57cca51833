// Calculates the stats of towers, the soldiers before the gate, the archers and mages on the wall, and
// summoned units.
#include "game/core/Levels.h"
#include "game/stats/GuardLevels.h"
#include "game/stats/StatGrowth.h"
#include "game/stats/StatTerms.h"

namespace drask {
namespace {

using namespace UnitKind;
using Camp = GuildLevels;
using Bonus = TeamBonuses;
using Level = StatLevels;
using Stat = UnitStats;

constexpr float kMaxAttackSpeed = 3;
constexpr float kMaxWallRange = 68;
constexpr float kMaxWallMoveSpeed = 9;
constexpr int kRangeGrowthLevels = 1500;  // the ranges of soldiers and summons grow no further

constexpr StatTerm kTroopDamage[] = {
    {Spearman, &Camp::TspearAtkDmgUpLv},
    {Shieldman, &Camp::TshieldAtkDmgUpLv},
    {Cavalry, &Camp::TcavalryAtkDmgUpLv},
    {Archer, &Camp::TarcherAtkDmgUpLv},
    {Mage, &Camp::TmageAtkDmgUpLv},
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
    {FrontTroop | WallTroop | Summon | Tower, &Stat::AdDamage},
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
constexpr StatTerm kTroopHp[] = {
    {FrontTroop | WallTroop, &Stat::bonusHpPercent1},
    {FrontTroop, &Stat::ShieldOfNatureHp},
    {FrontTroop | WallTroop, &Stat::ManaShieldValueHp},
    {Spearman, &Camp::TspearAtkSpeedUpLv},  // the camps' second upgrade is sold as health
    {Shieldman, &Camp::TshieldAtkSpeedUpLv},
    {Cavalry, &Camp::TcavalryAtkSpeedUpLv},
    {FrontTroop, &Level::TankerHpLv},
    {FrontTroop, &Stat::PhysicalTrainingValue},
    {FrontTroop | WallTroop, &Stat::SevenHpCo, &Roster::NumSevenNormal},
    {FrontTroop, &Level::TankerHpPercentLv, 0.5f},
};
constexpr StatTerm kTroopArmor[] = {
    {Spearman, &Camp::TspearDefenseUpLv},
    {Shieldman, &Camp::TshieldDefenseUpLv},
    {Cavalry, &Camp::TcavalryDefenseUpLv},
    {FrontTroop | WallTroop, &Stat::SevenArmorCo, &Roster::NumSevenUnique},
    {FrontTroop, &Level::FrontTroopDefenseUpLv},
    {FrontTroop | WallTroop, &Stat::bonusArmorPercent},
    {FrontTroop, &Stat::deArmorPercent, -1},
    {FrontTroop | WallTroop, &Stat::ManaShieldValueArmor},
    {FrontTroop, &Level::TankerArmorPercentLv, 0.2f},
};
constexpr StatTerm kTroopAttackSpeed[] = {
    {Tower, &Level::TowerAttackSpeedLv},
    {Archer, &Camp::TarcherAtkSpeedUpLv},
    {Mage, &Camp::TmageAtkSpeedUpLv},
    {FrontTroop | WallTroop, &Stat::bonusAttackSpeedPercent},
    {Spearman, &Level::SpearAtkSpeedLv},
    {Shieldman, &Level::ShieldAtkSpeedLv},
    {Cavalry, &Level::CavalryAtkSpeedLv},
    {Archer, &Stat::ArcherAsUpPercent},
    {Archer, &Level::ArcherAtkSpeedLv},
    {Mage, &Level::MageAtkSpeedLv},
    {Archer, &Bonus::archerTowerBonusAsPercent},
    {WallTroop, &Stat::ArcherAsUpValue2},
};
constexpr StatTerm kTroopMoveSpeed[] = {{FrontTroop | Summon, &Stat::bonusMoveSpeedPercent}};
constexpr StatTerm kTroopPenetration[] = {
    {FrontTroop | WallTroop | Summon, &Stat::bonusApPercent},
    {FrontTroop | WallTroop | Summon, &Stat::Recitation},
};

// A soldier's level is that of its troop; in town defense each kind of guard has its own.
int TroopLevel(uint32_t kind, const StatSources& from) {
  if (!from.isTD) return (kind & FrontTroop) ? from.levels.frontTroopLevel : from.levels.castleTroopLevel;
  switch (kind) {
    case Spearman:
      return from.guards.TdSpearLv;
    case Shieldman:
      return from.guards.TdShieldLv;
    case Cavalry:
      return from.guards.TdCavalryLv;
    case Archer:
      return from.guards.TdArcherLv;
    default:
      return from.guards.TdMageLv;
  }
}

float AttackSpeed(const StatSum& sum) {
  return std::min(sum.Scale(AttackSpeedAtLevel(sum.stats), kTroopAttackSpeed), kMaxAttackSpeed);
}

float Penetration(const StatSum& sum) {
  return sum.stats.bonusAp + sum.Scale(ArmorPenetrationAtLevel(sum.stats), kTroopPenetration);
}

void GrowShortRanges(Stat& stats) {
  GrowRanges(stats, std::min(LevelsAboveFirst(stats), kRangeGrowthLevels));
}

}  // namespace

bool CalculateTower(Stat& stats, const StatSources& from) {
  const StatSum sum{stats, from, Tower};
  stats.finalDamage = sum.Scale(DamageAtLevel(stats), kTroopDamage);
  GrowRanges(stats, LevelsAboveFirst(stats));
  stats.finalAttackSpeed = AttackSpeed(sum);
  stats.finalHp = HpAtLevel(stats);
  stats.finalAp = ArmorPenetrationAtLevel(stats);
  stats.finalArmor = ArmorAtLevel(stats);
  return true;
}

bool CalculateFrontTroop(Stat& stats, uint32_t kind, const StatSources& from) {
  stats.level = TroopLevel(kind, from);
  const StatSum sum{stats, from, kind};
  SetAllDamage(stats, sum.Scale(DamageAtLevel(stats), kTroopDamage));

  const float hp = sum.Percent(kTroopHp) * 0.01f * static_cast<float>(HpAtLevel(stats));
  stats.finalHp = kind == Cavalry ? Truncated<uint64_t>(hp) : RoundedHp(hp);
  GrowShortRanges(stats);

  float speed = sum.Scale(MoveSpeedAtLevel(stats), kTroopMoveSpeed);
  float armor = sum.Scale(ArmorAtLevel(stats), kTroopArmor);
  if (kind == Shieldman) {  // the only kind with whole numbers
    speed = std::trunc(speed);
    armor = std::trunc(armor);
  }
  stats.finalMoveSpeed = std::min(stats.bonusMoveSpeed + speed, kind == Cavalry ? 11.0f : 10.0f);
  stats.finalArmor = armor + from.bonuses.tankerTowerBonusArmor + stats.ShieldOfNatureArmor;
  stats.finalAttackSpeed = AttackSpeed(sum);
  stats.finalAp = Penetration(sum);
  return true;
}

bool CalculateWallTroop(Stat& stats, uint32_t kind, const StatSources& from) {
  stats.level = TroopLevel(kind, from);
  const StatSum sum{stats, from, kind};
  SetAllDamage(stats, sum.Scale(DamageAtLevel(stats), kTroopDamage));
  stats.groundDamage = sum.Scale(stats.finalDamage, kTroopGroundDamage);
  stats.flyDamage = sum.Scale(stats.finalDamage, kTroopFlyDamage);
  stats.bossDamage = sum.Scale(stats.finalDamage, kTroopBossDamage);
  stats.finalHp = RoundedHp(sum.Percent(kTroopHp) * 0.01f * static_cast<float>(HpAtLevel(stats)));
  stats.finalMoveSpeed = std::min(stats.bonusMoveSpeed + MoveSpeedAtLevel(stats), kMaxWallMoveSpeed);

  // The archery camp raises the archers' detection range, too; the mage tower only the attack range.
  const int camp = kind == Archer ? from.guilds.TarcherAtkRangeUpLv : from.guilds.TmageAtkRangeUpLv;
  const float factor = 1 + 0.01f * static_cast<float>(camp);
  const float growth = stats.termAttackRange * static_cast<float>(LevelsAboveFirst(stats));
  const float reach = (stats.baseAttackRange + growth) * factor + stats.bonusAttackRange +
                      0.001f * stats.DemonicEmpowermentValue;
  SetRanges(stats, std::min(reach, kMaxWallRange),
            stats.baseDetectinRange + (kind == Archer ? growth * factor : growth));

  stats.finalAttackSpeed = AttackSpeed(sum);
  stats.finalArmor = sum.Scale(ArmorAtLevel(stats), kTroopArmor);
  stats.finalAp = Penetration(sum);
  return true;
}

bool CalculateSummon(Stat& stats, const StatSources& from) {
  if (stats.level == 0) return false;
  const StatSum sum{stats, from, Summon};
  const float stars = 10 * static_cast<float>(stats.star - 1);
  const float armor = 100 + stats.ManaShieldValueArmor + stats.bonusArmorPercent + stars;
  stats.finalArmor =
      PercentOf(ArmorAtLevel(stats), armor) + from.bonuses.tankerTowerBonusArmor + stats.ShieldOfNatureArmor;
  SetAllDamage(stats, sum.Scale(StarFactor(stats) * DamageAtLevel(stats), kTroopDamage));

  const int sevenStars = stats.SevenHpCo * from.roster.NumSevenNormal;
  const float hp = 100 + stats.bonusHpPercent1 + stars + stats.ShieldOfNatureHp + stats.ManaShieldValueHp +
                   static_cast<float>(sevenStars);
  stats.finalHp = RoundedHp(hp * 0.01f * static_cast<float>(HpAtLevel(stats)));
  GrowShortRanges(stats);
  stats.finalMoveSpeed =
      std::min(stats.bonusMoveSpeed + sum.Scale(MoveSpeedAtLevel(stats), kTroopMoveSpeed), 10.0f);
  stats.finalAttackSpeed = std::min(AttackSpeedAtLevel(stats), kMaxAttackSpeed);
  stats.finalAp = Penetration(sum);
  return true;
}

}  // namespace drask
