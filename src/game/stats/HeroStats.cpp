// The final stats of a hero: his base values by level and stars, raised by the bonuses in these tables.
#include "game/core/Wallet.h"
#include "game/stats/SkillTable.h"
#include "game/stats/StatGrowth.h"
#include "game/stats/StatTerms.h"

namespace drask {
namespace {

using namespace UnitKind;
using Bonus = TeamBonuses;
using Level = StatLevels;
using Stat = UnitStats;

constexpr int kHpPerStatLevel = 30;  // for each level that the player has bought with stat points
constexpr float kCriticalChancePerStatLevel = 0.1f;
constexpr float kCriticalDamagePercent = 200;  // damage of a critical hit before bonuses

struct HeroCaps {
  float moveSpeed, attackSpeed, range;
};
constexpr HeroCaps kFieldCaps{
    .moveSpeed = 11, .attackSpeed = 6, .range = std::numeric_limits<float>::infinity()};
constexpr HeroCaps kCastleCaps{.moveSpeed = 10, .attackSpeed = 6, .range = 70};

constexpr StatTerm kHeroDamage[] = {
    {Hero, &Stat::bonusAttackDamagePercent},
    {CastleTanker | CastleArcher, &Stat::BonusDamage2Percent},  // no hero is a CastleTanker
    {CastleMage, &Bonus::mageTowerBonusDamagePercent},
    {FieldHero, &Stat::TankerBonusDamageValue},
    {Hero, &Stat::SevenDamageCo, &Roster::NumSevenLegendary},
    {FieldHero, &Stat::TankerDamageUpValue},
    {Hero, &Stat::itemNormalDmgPercent},
    {Hero, &Stat::AllDamageUpValue},
    {Hero, &Stat::DiscernmentValue},
    {FieldHero, &Stat::Vessel},
    {Hero, &Stat::LordOfDarknessValue},
    {Hero, &Stat::AdDamage},  // for watching an advertisement
    {FieldHero, &Stat::PhysicalTrainingValue},
    {CastleHero, &Bonus::archerBonusDamageP},
    {CastleHero, &Stat::ArcherDamageUpValue},
    {CastleHero, &Stat::ArcherDamageUpValue2},
    {FieldHero, &Level::TankerAtkPercentLv, 0.2f},
    {CastleHero, &Level::RangeAtkPercentLv, 0.1f},
};
constexpr StatTerm kHeroGroundDamage[] = {
    {Hero, &Stat::itemGroundDmgPercent},
    {Hero, &Bonus::bonusGroundDamagePercent},
};
constexpr StatTerm kHeroFlyDamage[] = {
    {Hero, &Stat::itemFlyDmgPercent},       {Hero, &Bonus::bonusFlyDamagePercent},
    {Hero, &Level::FlyEnemyAttackUpLv},     {CastleHero, &Stat::birdBonusDamagePercent},
    {CastleHero, &Stat::BlessOfChillValue},
};
constexpr StatTerm kBuildingDamage[] = {
    {Hero, &Stat::itemBuildingDmgPercent},
    {FieldHero, &Stat::buildingBonusDamagePercent},
};
constexpr StatTerm kHeroBossDamage[] = {
    {Hero, &Stat::itemBossDmgPercent},
    {Hero, &Bonus::bonusBossDamagePercent},
    {Hero, &Level::BossDamageUpLv},
};
constexpr StatTerm kHeroHp[] = {
    {Hero, &Stat::itemBonusHpPercent},
    {Hero, &Stat::bonusHpPercent1},
    {Hero, &Stat::ShieldOfNatureHp},
    {Hero, &Stat::ManaShieldValueHp},
    {FieldHero, &Stat::PhysicalTrainingValue},
    {Hero, &Stat::SevenHpCo, &Roster::NumSevenNormal},
    {FieldHero, &Level::TankerHpPercentLv, 0.5f},
};
constexpr StatTerm kHeroArmor[] = {
    {FieldHero, &Bonus::tankerTowerBonusArmorPercent},
    {Hero, &Stat::SevenArmorCo, &Roster::NumSevenUnique},
    {Hero, &Stat::itemBonusArmorPercent},
    {Hero, &Stat::bonusArmorPercent},
    {Hero, &Stat::deArmorPercent, -1},
    {FieldHero, &Stat::PbonusArmorPercent},
    {Hero, &Stat::ManaShieldValueArmor},
    {FieldHero, &Level::TankerArmorPercentLv, 0.2f},
};
constexpr StatTerm kHeroMoveSpeed[] = {
    {Hero, &Stat::bonusMoveSpeedPercent},
    {Hero, &Stat::itemMoveSpeedPercent},
    {Hero, &Level::HeroSpeedLv},
};
constexpr StatTerm kHeroAttackSpeed[] = {
    {Hero, &Stat::itemAtkSpeedPercent},     {CastleArcher, &Bonus::archerTowerBonusAsPercent},
    {Hero, &Stat::bonusAttackSpeedPercent}, {FieldHero, &Stat::AsUpPercent},
    {CastleHero, &Stat::ArcherAsUpValue2},
};
constexpr StatTerm kHeroPenetration[] = {
    {Hero, &Stat::bonusApPercent},
    {Hero, &Stat::itemPenetrationPercent},
    {Hero, &Stat::Recitation},
};

// This hero's damage grows with the player's gems.
constexpr int kGemHero = 59;
constexpr int kMaxGemsCounted = 1'000'000;

float GemDamage(const StatSources& sources) {
  if (sources.heroIdx != kGemHero || sources.roster.heroDatas.size() <= size_t{kGemHero}) return 0;
  const HeroData& hero = sources.roster.heroDatas[kGemHero];
  if (hero.skills.size() < 2 || hero.star < 1 || hero.star > kMaxStar) return 0;
  const int skill = hero.skills[1];
  if (skill < 0 || skill >= kSkillCount) return 0;
  const int gems = std::min(sources.wallet.GetGem(), kMaxGemsCounted);
  return static_cast<float>(gems) * SkillTable()[skill].values[hero.star - 1] * 0.01f;
}

void SetDamage(Stat& stats, const StatSum& sum, bool onField) {
  stats.defaultDamage = StarFactor(stats) * DamageAtLevel(stats);
  stats.finalItemNormalDamage =
      stats.itemNormalDmg + PercentProduct(stats.itemNormalDmgPercent, stats.defaultDamage);
  const float flatDamage = stats.itemNormalDmg + static_cast<float>(onField ? stats.bonusAttackDamage : 0);
  stats.finalDamage = flatDamage + sum.Scale(stats.defaultDamage, kHeroDamage);
  if (onField) stats.finalDamage += GemDamage(sum.sources);

  stats.normalDamage = stats.finalDamage;
  stats.groundDamage = sum.Scale(stats.finalDamage, kHeroGroundDamage);
  stats.flyDamage = sum.Scale(stats.finalDamage, kHeroFlyDamage);
  stats.buildingDamage = sum.Scale(stats.finalDamage, kBuildingDamage);
  stats.bossDamage = sum.Scale(stats.finalDamage, kHeroBossDamage);
}

void SetHp(Stat& stats, const StatSum& sum) {
  stats.defaultHp = RoundedHp(StarFactor(stats) * static_cast<float>(HpAtLevel(stats)));
  const float defaultHp = static_cast<float>(stats.defaultHp);
  stats.finalItemHp = RoundedHp(stats.itemBonusHp + stats.itemBonusHpPercent * 0.01f * defaultHp);
  stats.finalHp = RoundedHp(stats.itemBonusHp + sum.Scale(defaultHp, kHeroHp) +
                            static_cast<float>(kHpPerStatLevel * sum.sources.statLevels.HeroHpLv));
}

void SetSpeeds(Stat& stats, const StatSum& sum, const HeroCaps& caps) {
  stats.defaultMoveSpeed = MoveSpeedAtLevel(stats);
  stats.finalItemMoveSpeed = PercentProduct(stats.itemMoveSpeedPercent, stats.defaultMoveSpeed);
  stats.finalMoveSpeed = std::min(sum.Scale(stats.defaultMoveSpeed, kHeroMoveSpeed), caps.moveSpeed);

  stats.defaultAttackSpeed = AttackSpeedAtLevel(stats);
  stats.finalItemAttackSpeed = PercentProduct(stats.defaultAttackSpeed, stats.itemAtkSpeedPercent);
  stats.finalAttackSpeed = std::min(sum.Scale(stats.defaultAttackSpeed, kHeroAttackSpeed), caps.attackSpeed);
}

void SetFieldRanges(Stat& stats) {
  const float growth = stats.termAttackRange * static_cast<float>(LevelsAboveFirst(stats));
  const float rangeWithStars = stats.baseAttackRange * (1 + 0.05f * static_cast<float>(stats.star - 1));
  SetRanges(stats, rangeWithStars + growth + 0.05f * stats.itemAttackRange, stats.baseDetectinRange + growth);
}

void SetCastleRanges(Stat& stats, const StatSources& sources) {
  const float growth = stats.termAttackRange * static_cast<float>(LevelsAboveFirst(stats));
  const float rangeWithStars = stats.baseAttackRange * (1 + 0.03f * static_cast<float>(stats.star - 1));
  const float reach = growth + rangeWithStars + sources.castleAttackRange;
  // Each level of the archer guild's range upgrade raises the attack range, but only the first one the
  // detection range.
  const int rangeUpgrade = sources.gemUpgrades.TarcherAtkRangeUpLv;
  const float attackRange = stats.itemAttackRange + reach * (1 + 0.01f * static_cast<float>(rangeUpgrade));
  SetRanges(stats, std::min(attackRange, kCastleCaps.range),
            stats.baseDetectinRange + (rangeUpgrade > 0 ? growth * 1.1f : growth));
}

void SetArmor(Stat& stats, const StatSum& sum, bool onField) {
  stats.defaultArmor = StarFactor(stats) * ArmorAtLevel(stats);
  stats.finalItemArmor =
      stats.itemBonusArmor + PercentProduct(stats.itemBonusArmorPercent, stats.defaultArmor);
  stats.finalArmor = sum.Scale(stats.defaultArmor, kHeroArmor);
  if (onField)
    stats.finalArmor = stats.finalArmor + sum.sources.bonuses.tankerTowerBonusArmor + stats.tauntArmor;
  stats.finalArmor = stats.finalArmor + stats.itemBonusArmor + stats.ShieldOfNatureArmor;
}

void SetPenetration(Stat& stats, const StatSum& sum, bool onField) {
  stats.defaultAp = ArmorPenetrationAtLevel(stats) * StarFactor(stats);
  stats.finalItemAp = stats.itemPenetration + PercentProduct(stats.itemPenetrationPercent, stats.defaultAp);
  const float passiveAp = onField ? stats.BonusAp2Value : stats.BonusAp3Value + stats.BonusApValue;
  stats.finalAp =
      stats.itemPenetration + passiveAp + stats.bonusAp + sum.Scale(stats.defaultAp, kHeroPenetration);
}

void SetCriticalAndHealing(Stat& stats, const StatSources& sources, bool onField) {
  const int level =
      onField ? sources.statLevels.TankerHeroCriticalLv : sources.statLevels.CastleHeroCriticalLv;
  stats.criticalProbability = stats.defaultCriticalProbability +
                              kCriticalChancePerStatLevel * static_cast<float>(level) +
                              stats.itemCriticalProb;
  if (!onField) stats.criticalProbability += stats.bonusCriticalPercent;
  const int mythicBonus = stats.SevenCriticalDamageCo * sources.roster.NumSevenMythic;
  stats.criticalCoefficent =
      (kCriticalDamagePercent + stats.itemBonusCriticalDamage + static_cast<float>(mythicBonus)) * 0.01f;
  stats.healEfficiency = stats.itemHealAmountPercent;
}

}  // namespace

bool TryCalculateHero(Stat& stats, uint32_t kind, const StatSources& sources) {
  const bool onField = kind == FieldHero;
  if (onField && stats.level == 0) return false;
  const StatSum sum{stats, sources, kind};
  SetDamage(stats, sum, onField);
  SetHp(stats, sum);
  SetSpeeds(stats, sum, onField ? kFieldCaps : kCastleCaps);
  onField ? SetFieldRanges(stats) : SetCastleRanges(stats, sources);
  SetArmor(stats, sum, onField);
  SetPenetration(stats, sum, onField);
  SetCriticalAndHealing(stats, sources, onField);
  return true;
}

}  // namespace drask
