// The final stats of each kind of unit. The expected numbers are calculated by hand.
#include "game/core/PlayerProgress.h"
#include "game/core/Roster.h"
#include "game/core/Wallet.h"
#include "game/skills/SkillController.h"
#include "game/stats/GemUpgradeLevels.h"
#include "game/stats/GuardAndStatueLevels.h"
#include "game/stats/SkillTable.h"
#include "game/stats/StatCalculation.h"
#include "game/stats/StatLevels.h"
#include "game/stats/TeamBonuses.h"

using namespace drask;

namespace {

constexpr uint64_t kMaxHp = std::numeric_limits<int32_t>::max();

class StatCalculationTest : public ::testing::Test {
 protected:
  bool Calculate(uint32_t kind) {
    return TryCalculateStats(unit, kind,
                             {.levels = levels,
                              .statLevels = statLevels,
                              .gemUpgrades = gemUpgrades,
                              .guardLevels = guardLevels,
                              .roster = roster,
                              .wallet = wallet,
                              .team = team,
                              .bonuses = bonuses,
                              .isTD = isTD,
                              .castleAttackRange = castleAttackRange,
                              .heroIdx = heroIdx});
  }

  UnitStats unit;
  PlayerProgress levels;
  StatLevels statLevels;
  GemUpgradeLevels gemUpgrades;
  GuardAndStatueLevels guardLevels;
  Roster roster;
  Wallet wallet;
  SkillController team;
  TeamBonuses bonuses;
  bool isTD = false;
  int heroIdx = -1;
  float castleAttackRange = 0;
};

// ---- Enemies

TEST_F(StatCalculationTest, EnemyStatsGrowWithTheirLevel) {
  struct Row {
    int level;
    float damage;
    uint64_t hp;
    float armor, exp;
  };
  for (const Row& row : {Row{1, 10, 100, 5, 3}, Row{10, 28, 280, 14, 30}, Row{500, 500, 10'080, 504, 1500},
                         Row{12'030, 500, 240'680, 2500, 36'090}}) {
    unit = {.baseDamage = 10,
            .termDamage = 2,
            .maxDamage = 500,
            .baseHp = 100,
            .termHp = 20,
            .baseArmor = 5,
            .termArmor = 1,
            .baseExp = 3,
            .level = row.level};
    ASSERT_TRUE(Calculate(UnitKind::GroundEnemy));
    EXPECT_FLOAT_EQ(unit.finalDamage, row.damage) << row.level;
    EXPECT_EQ(unit.finalHp, row.hp) << row.level;
    EXPECT_FLOAT_EQ(unit.finalArmor, row.armor) << row.level;
    EXPECT_FLOAT_EQ(unit.finalExp, row.exp) << row.level;
  }
}

TEST_F(StatCalculationTest, DamageAndExperienceStopAtThe32BitLimit) {
  unit = {.baseDamage = 1, .termDamage = 1'000'000, .baseExp = 1'000'000, .level = 12'030};
  Calculate(UnitKind::BossOrFlyer);
  EXPECT_FLOAT_EQ(unit.finalDamage, 2'147'483'647.0f);
  EXPECT_FLOAT_EQ(unit.finalExp, 2'147'483'647.0f);
}

TEST_F(StatCalculationTest, AnEnemysStatsAreCalculatedFromLevelForStats) {
  unit = {.baseDamage = 10, .termDamage = 2, .baseHp = 100, .termHp = 20, .baseExp = 3, .level = 8000};
  unit.levelForStats = 10;
  ASSERT_TRUE(Calculate(UnitKind::GroundEnemy));
  EXPECT_EQ(unit.finalDamage, 28);
  EXPECT_EQ(unit.finalHp, 280u);
  EXPECT_EQ(unit.finalExp, 30);
  EXPECT_EQ(unit.level, 8000) << "the label still shows the enemy's own level";
}

TEST_F(StatCalculationTest, AnEnemyWithoutALevelKeepsItsValues) {
  unit = {.baseDamage = 10, .bonusAttackDamagePercent = -5, .finalDamage = 77};
  EXPECT_FALSE(Calculate(UnitKind::GroundEnemy));
  EXPECT_EQ(unit.finalDamage, 77);
  EXPECT_EQ(unit.bonusAttackDamagePercent, 0) << "a negative bonus is still set to 0";
}

TEST_F(StatCalculationTest, GroundEnemiesAreCappedLowerThanBosses) {
  const UnitStats quick{.baseAttackSpeed = 2, .baseArmor = 3000, .level = 1};
  unit = quick;
  Calculate(UnitKind::GroundEnemy);
  EXPECT_FLOAT_EQ(unit.finalAttackSpeed, 0.83f);
  EXPECT_FLOAT_EQ(unit.finalArmor, 2500);
  unit = quick;
  Calculate(UnitKind::BossOrFlyer);
  EXPECT_FLOAT_EQ(unit.finalAttackSpeed, 1.24f);
  EXPECT_FLOAT_EQ(unit.finalArmor, 3000);
}

TEST_F(StatCalculationTest, EnemiesAreSlowedWithinBounds) {
  struct Row {
    int base;
    float maxSlow, slow, bonus, expected;
  };
  for (const Row& row : {Row{10, 0, 95, 0, 2}, Row{10, 50, 95, 0, 5}, Row{2, 0, 80, 0, 1},
                         Row{9, 0, 0, 3, 10}, Row{8, 0, 25, 0, 6}}) {
    unit = {.baseMoveSpeed = row.base,
            .maxSlowPercent = row.maxSlow,
            .bonusMoveSpeed = row.bonus,
            .level = 1,
            .minusMoveSpeedPercent = row.slow};
    Calculate(UnitKind::GroundEnemy);
    EXPECT_FLOAT_EQ(unit.finalMoveSpeed, row.expected) << row.base << " slowed by " << row.slow;
  }
  statLevels.SlowEnemyLv = 30;
  unit = {.baseMoveSpeed = 10, .level = 1};
  Calculate(UnitKind::GroundEnemy);
  EXPECT_FLOAT_EQ(unit.finalMoveSpeed, 7);
}

TEST_F(StatCalculationTest, EveryBonusRaisesTheExperience) {
  statLevels.ExpUpLv = 10;
  team.BonusExp1Value = 20;
  team.BonusExpValue = 30;
  bonuses.bonusExpPercent3 = 40;
  unit = {.baseExp = 3, .level = 100};
  Calculate(UnitKind::GroundEnemy);
  EXPECT_FLOAT_EQ(unit.finalExp, 2 * 300);
}

TEST_F(StatCalculationTest, StatPointsReduceTheDamageOrArmorOfTheirEnemyFamily) {
  statLevels.WeakenDLv = 20;
  statLevels.WeakenDxLv = 40;
  statLevels.WeakenSmLv = 20;
  statLevels.DeArmorLv = 50;
  const std::array<std::pair<float, float>, 4> expected{{{100, 50}, {90, 50}, {80, 50}, {100, 30}}};
  for (int family = 0; family < 4; family++) {
    unit = {.baseDamage = 100, .baseArmor = 200, .enemyIdx = family, .level = 1};
    Calculate(UnitKind::GroundEnemy);
    EXPECT_FLOAT_EQ(unit.finalDamage, expected[family].first) << family;
    EXPECT_FLOAT_EQ(unit.finalArmor, expected[family].second) << family;
  }
  unit.deArmorPercent = 120;
  Calculate(UnitKind::GroundEnemy);
  EXPECT_LT(unit.finalArmor, -150) << "armor may fall below zero";
}

// ---- Heroes

constexpr UnitStats kHero{.baseDamage = 40,
                          .termDamage = 4,
                          .baseAp = 10,
                          .baseHp = 1000,
                          .termHp = 100,
                          .baseMoveSpeed = 5,
                          .baseAttackRange = 20,
                          .baseAttackSpeed = 1,
                          .baseArmor = 100,
                          .level = 1,
                          .star = 1};

TEST_F(StatCalculationTest, AFieldHeroWithoutBonusesHasTheStatsOfItsTemplate) {
  unit = kHero;
  ASSERT_TRUE(Calculate(UnitKind::FieldHero));
  EXPECT_EQ(unit.finalDamage, 40);
  EXPECT_EQ(unit.defaultDamage, 40);
  EXPECT_EQ(unit.finalHp, 1000u);
  EXPECT_EQ(unit.finalMoveSpeed, 5);
  EXPECT_EQ(unit.finalAttackRange, 20);
  EXPECT_EQ(unit.powFinalAttackRange, 400);
  EXPECT_EQ(unit.criticalCoefficent, 2);
}

TEST_F(StatCalculationTest, HeroesGrowByLevelAndStar) {
  struct Row {
    int level, star;
    float damage;
    uint64_t hp;
  };
  for (const Row& row : {Row{1, 7, 64, 1600}, Row{100, 1, 436, 10'900}, Row{1500, 1, 6036, 150'900},
                         Row{1500, 7, 9657.6f, 241'440}}) {
    for (const uint32_t kind : {UnitKind::FieldHero, UnitKind::CastleTanker}) {
      unit = kHero;
      unit.level = row.level;
      unit.star = row.star;
      Calculate(kind);
      EXPECT_FLOAT_EQ(unit.finalDamage, row.damage);
      EXPECT_EQ(unit.finalHp, row.hp);
    }
  }
  unit.star = 7;
  Calculate(UnitKind::FieldHero);
  EXPECT_FLOAT_EQ(unit.finalAttackRange, 26);
  Calculate(UnitKind::CastleTanker);
  EXPECT_FLOAT_EQ(unit.finalAttackRange, 23.6f);
}

TEST_F(StatCalculationTest, HeroHpStopsAtThe32BitLimit) {
  unit = kHero;
  unit.baseHp = 5'000'000'000;
  Calculate(UnitKind::FieldHero);
  EXPECT_EQ(unit.finalHp, kMaxHp);
}

TEST_F(StatCalculationTest, EachDamageBonusRaisesOnlyItsKindsOfHeroes) {
  // What each of these bonuses does to a hero's damage of 40.
  struct Row {
    const char* bonus;
    std::function<void()> give;
    float field, tanker, archer, mage;
  };
  const Row rows[] = {
      {"own buff", [&] { unit.bonusAttackDamagePercent = 50; }, 60, 60, 60, 60},
      {"second damage passive", [&] { unit.BonusDamage2Percent = 100; }, 40, 80, 80, 40},
      {"mage tower", [&] { bonuses.mageTowerBonusDamagePercent = 50; }, 40, 40, 40, 60},
      {"tanker buff", [&] { unit.TankerDamageUpValue = 50; }, 60, 40, 40, 40},
      {"archer buff", [&] { bonuses.archerBonusDamageP = 50; }, 40, 60, 60, 60},
      {"melee stat points", [&] { statLevels.TankerAtkPercentLv = 50; }, 44, 40, 40, 40},
      {"ranged stat points", [&] { statLevels.RangeAtkPercentLv = 50; }, 40, 42, 42, 42},
      {"seven-star legends", [&] { roster.NumSevenLegendary = 10; }, 44, 44, 44, 44},
      {"flat item damage", [&] { unit.itemNormalDmg = 5; }, 45, 45, 45, 45},
      {"flat template damage", [&] { unit.bonusAttackDamage = 5; }, 45, 40, 40, 40},
  };
  for (const Row& row : rows) {
    const std::pair<uint32_t, float> kinds[] = {{UnitKind::FieldHero, row.field},
                                                {UnitKind::CastleTanker, row.tanker},
                                                {UnitKind::CastleArcher, row.archer},
                                                {UnitKind::CastleMage, row.mage}};
    unit = kHero;
    row.give();
    for (const auto& [kind, damage] : kinds) {
      Calculate(kind);
      EXPECT_FLOAT_EQ(unit.finalDamage, damage) << row.bonus << ", kind " << kind;
    }
    bonuses = {};
    statLevels = {};
    roster.NumSevenLegendary = 0;
  }
}

TEST_F(StatCalculationTest, StatPointsAddFlatHpAfterThePercents) {
  unit = kHero;
  unit.bonusHpPercent1 = 20;
  unit.itemBonusHp = 50;
  statLevels.HeroHpLv = 10;
  Calculate(UnitKind::CastleMage);
  EXPECT_EQ(unit.finalHp, 1550u);
}

TEST_F(StatCalculationTest, BonusesRaiseACastleArchersRangeOnlyToALimit) {
  unit = kHero;
  unit.termAttackRange = 0.1f;
  unit.baseDetectinRange = 30;
  unit.level = 101;
  castleAttackRange = 15;
  Calculate(UnitKind::CastleArcher);
  EXPECT_FLOAT_EQ(unit.finalAttackRange, 45);
  EXPECT_FLOAT_EQ(unit.detectionRange, 40);
  gemUpgrades.TarcherAtkRangeUpLv = 10;
  Calculate(UnitKind::CastleArcher);
  EXPECT_FLOAT_EQ(unit.finalAttackRange, 49.5f);
  EXPECT_FLOAT_EQ(unit.detectionRange, 41);
  unit.itemAttackRange = 40;
  Calculate(UnitKind::CastleArcher);
  EXPECT_FLOAT_EQ(unit.finalAttackRange, 70);
}

TEST_F(StatCalculationTest, EachSevenStarMythicHeroRaisesTheCriticalDamageOfAllHeroes) {
  unit = kHero;
  unit.itemBonusCriticalDamage = 15;
  roster.NumSevenMythic = 3;
  Calculate(UnitKind::FieldHero);
  EXPECT_FLOAT_EQ(unit.criticalCoefficent, 2.45f);
}

TEST_F(StatCalculationTest, TheGemHerosDamageGrowsWithThePlayersGems) {
  constexpr int kGemSkill = 75;
  for (int i = 0; i < 60; i++)
    roster.heroDatas.push_back({.heroIdx = i, .star = 3, .skills = {74, kGemSkill}});
  heroIdx = 59;
  const float percent = SkillTable()[kGemSkill].values[2];
  for (const auto& [gems, counted] : {std::pair{0, 0}, {5000, 5000}, {2'500'000, 1'000'000}}) {
    unit = kHero;
    wallet.gem = gems;
    Calculate(UnitKind::FieldHero);
    EXPECT_FLOAT_EQ(unit.finalDamage, 40 + static_cast<float>(counted) * percent * 0.01f);
    EXPECT_FLOAT_EQ(unit.bossDamage, unit.finalDamage);
  }
}

TEST_F(StatCalculationTest, EachStatPointRaisesItsStat) {
  const auto expectRise = [&](int StatLevels::*level, uint32_t kind, auto UnitStats::*stat) {
    unit = kHero;
    ASSERT_TRUE(Calculate(kind));
    const auto before = unit.*stat;
    statLevels.*level = 10;
    Calculate(kind);
    EXPECT_GT(unit.*stat, before) << "kind " << kind << ", after " << before;
    statLevels = {};
  };
  using namespace UnitKind;
  using Level = StatLevels;
  using Stat = UnitStats;
  levels.frontTroopLevel = levels.castleTroopLevel = 1;
  expectRise(&Level::HeroSpeedLv, FieldHero, &Stat::finalMoveSpeed);
  expectRise(&Level::TankerHpPercentLv, FieldHero, &Stat::finalHp);
  expectRise(&Level::TankerArmorPercentLv, FieldHero, &Stat::finalArmor);
  expectRise(&Level::TankerHeroCriticalLv, FieldHero, &Stat::criticalProbability);
  expectRise(&Level::CastleHeroCriticalLv, CastleArcher, &Stat::criticalProbability);
  expectRise(&Level::FlyEnemyAttackUpLv, CastleArcher, &Stat::flyDamage);
  expectRise(&Level::BossDamageUpLv, CastleArcher, &Stat::bossDamage);
  expectRise(&Level::FrontTroopAttackUpLv, Spearman, &Stat::finalDamage);
  expectRise(&Level::FrontTroopDefenseUpLv, Spearman, &Stat::finalArmor);
  expectRise(&Level::TankerHpLv, Spearman, &Stat::finalHp);
  expectRise(&Level::SpearAtkSpeedLv, Spearman, &Stat::finalAttackSpeed);
  expectRise(&Level::ShieldAtkSpeedLv, Shieldman, &Stat::finalAttackSpeed);
  expectRise(&Level::CavalryAtkSpeedLv, Cavalry, &Stat::finalAttackSpeed);
  expectRise(&Level::ArcherAtkDmgLv, Archer, &Stat::finalDamage);
  expectRise(&Level::ArcherAtkSpeedLv, Archer, &Stat::finalAttackSpeed);
  expectRise(&Level::MageAtkDmgLv, Mage, &Stat::finalDamage);
  expectRise(&Level::MageAtkSpeedLv, Mage, &Stat::finalAttackSpeed);
  expectRise(&Level::TowerAttackSpeedLv, Tower, &Stat::finalAttackSpeed);
}

// ---- Towers, troops and summons

TEST_F(StatCalculationTest, SoldiersTakeTheLevelOfTheirTroop) {
  levels.frontTroopLevel = 30;
  levels.castleTroopLevel = 20;
  guardLevels.TdSpearLv = 12;
  guardLevels.TdShieldLv = 11;
  guardLevels.TdCavalryLv = 10;
  guardLevels.TdArcherLv = 8;
  guardLevels.TdMageLv = 7;
  struct Row {
    uint32_t kind;
    int atHome, inTown;
  };
  for (const Row& row :
       {Row{UnitKind::Spearman, 30, 12}, Row{UnitKind::Shieldman, 30, 11}, Row{UnitKind::Cavalry, 30, 10},
        Row{UnitKind::Archer, 20, 8}, Row{UnitKind::Mage, 20, 7}}) {
    isTD = false;
    Calculate(row.kind);
    EXPECT_EQ(unit.level, row.atHome);
    isTD = true;
    Calculate(row.kind);
    EXPECT_EQ(unit.level, row.inTown);
  }
}

TEST_F(StatCalculationTest, AttackRangesOfBothTroopsHaveALimit) {
  levels.frontTroopLevel = levels.castleTroopLevel = 2000;
  unit = {.baseAttackRange = 2, .termAttackRange = 0.01f};
  Calculate(UnitKind::Spearman);
  EXPECT_FLOAT_EQ(unit.finalAttackRange, 17);
  Calculate(UnitKind::Archer);
  EXPECT_FLOAT_EQ(unit.finalAttackRange, 21.99f);
  unit.baseAttackRange = 60;
  Calculate(UnitKind::Archer);
  EXPECT_FLOAT_EQ(unit.finalAttackRange, 68);
}

TEST_F(StatCalculationTest, SpeedAndArmorOfShieldmenAreRoundedDownBeforeFlatBonuses) {
  levels.frontTroopLevel = 1;
  unit = {.baseMoveSpeed = 7,
          .termMoveSpeed = 0,
          .baseArmor = 123.7f,
          .bonusMoveSpeed = 0.5f,
          .bonusMoveSpeedPercent = 13};
  bonuses.tankerTowerBonusArmor = 2.5f;
  Calculate(UnitKind::Shieldman);
  EXPECT_FLOAT_EQ(unit.finalMoveSpeed, 7.5f);
  EXPECT_FLOAT_EQ(unit.finalArmor, 125.5f);
  Calculate(UnitKind::Spearman);
  EXPECT_FLOAT_EQ(unit.finalMoveSpeed, 8.41f);
  EXPECT_FLOAT_EQ(unit.finalArmor, 126.2f);
}

TEST_F(StatCalculationTest, OnlyCavalryHpMayExceedThe32BitLimit) {
  levels.frontTroopLevel = 1;
  unit = {.baseHp = 5'000'000'000};
  Calculate(UnitKind::Cavalry);
  EXPECT_EQ(unit.finalHp, 5'000'000'000u);
  Calculate(UnitKind::Spearman);
  EXPECT_EQ(unit.finalHp, kMaxHp);
}

TEST_F(StatCalculationTest, GemUpgradesRaiseOnlyTheirOwnKindOfSoldier) {
  levels.frontTroopLevel = levels.castleTroopLevel = 1;
  gemUpgrades.TspearAtkDmgUpLv = 20;
  gemUpgrades.TspearAtkSpeedUpLv = 7;  // named after attack speed, but the player buys it as health
  gemUpgrades.TspearDefenseUpLv = 10;
  gemUpgrades.TshieldAtkDmgUpLv = 30;
  gemUpgrades.TshieldAtkSpeedUpLv = 8;
  gemUpgrades.TshieldDefenseUpLv = 11;
  gemUpgrades.TcavalryAtkDmgUpLv = 40;
  gemUpgrades.TcavalryAtkSpeedUpLv = 9;
  gemUpgrades.TcavalryDefenseUpLv = 12;
  gemUpgrades.TarcherAtkDmgUpLv = 60;
  gemUpgrades.TmageAtkDmgUpLv = 50;
  const UnitStats soldier{.baseDamage = 100, .baseHp = 1000, .baseArmor = 100};
  struct Row {
    uint32_t kind;
    float damage;
    uint64_t hp;
    float armor;
  };
  for (const Row& row : {Row{UnitKind::Spearman, 120, 1070, 110}, Row{UnitKind::Shieldman, 130, 1080, 111},
                         Row{UnitKind::Cavalry, 140, 1090, 112}, Row{UnitKind::Archer, 160, 1000, 100},
                         Row{UnitKind::Mage, 150, 1000, 100}}) {
    unit = soldier;
    Calculate(row.kind);
    EXPECT_FLOAT_EQ(unit.finalDamage, row.damage) << row.kind;
    EXPECT_EQ(unit.finalHp, row.hp) << row.kind;
    EXPECT_FLOAT_EQ(unit.finalArmor, row.armor) << row.kind;
  }
}

TEST_F(StatCalculationTest, SummonedUnitsGetStrongerWithTheirHerosStars) {
  unit = {.baseDamage = 100, .baseHp = 1000, .baseArmor = 100, .level = 1, .star = 3};
  ASSERT_TRUE(Calculate(UnitKind::Summon));
  EXPECT_FLOAT_EQ(unit.finalDamage, 120);
  EXPECT_EQ(unit.finalHp, 1200u);
  EXPECT_FLOAT_EQ(unit.finalArmor, 120);
  unit.level = 0;
  EXPECT_FALSE(Calculate(UnitKind::Summon));
}

TEST_F(StatCalculationTest, StatPointsRaiseTowerDamageButNotTheMaximumAttackSpeed) {
  statLevels.TowerAttackUpLv = 30;
  statLevels.TowerAttackSpeedLv = 20;
  unit = {.baseDamage = 100, .termDamage = 10, .baseAttackSpeed = 3, .level = 11};
  ASSERT_TRUE(Calculate(UnitKind::Tower));
  EXPECT_FLOAT_EQ(unit.finalDamage, 260);
  EXPECT_FLOAT_EQ(unit.finalAttackSpeed, 3);
}

TEST_F(StatCalculationTest, ArmorBreakingHitsReduceADefendersArmor) {
  levels.frontTroopLevel = 30;
  for (const uint32_t kind : {UnitKind::Spearman, UnitKind::FieldHero}) {
    unit = {};
    unit.level = 30;
    unit.star = 1;
    unit.defaultArmor = unit.baseArmor = 100;
    Calculate(kind);
    const float whole = unit.finalArmor;
    ASSERT_GT(whole, 0);
    unit.deArmorPercent = 15;
    Calculate(kind);
    EXPECT_LT(unit.finalArmor, whole) << kind;
  }
}

}  // namespace
