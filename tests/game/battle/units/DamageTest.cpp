// Damage and death: armor, resistances, shields, poison, projectiles, rewards for kills, and hit-point bars.
#include "game/battle/BattleTest.h"
#include "game/battle/units/HpBars.h"
#include "game/core/Wallet.h"
#include "game/skills/SkillController.h"
#include "game/stats/StatLevels.h"

using namespace engine;

namespace drask {
namespace {

constexpr uint64_t kHp = 1'000'000;

class DamageTest : public BattleTest {
 protected:
  // The hit points that one blow took.
  template <class F>
  uint64_t Lost(HitPoints& unit, F&& blow) {
    const uint64_t before = unit.currentHp;
    blow();
    return before - unit.currentHp;
  }
};

TEST_F(DamageTest, EachKindOfDamageTakesTheExpectedHitPoints) {
  using Blow = std::function<void(EnemyHpController&)>;
  struct Case {
    const char* what;
    float armor, resistance;
    Blow blow;
    uint64_t lost;
    bool countsInStatistics = true;
  };
  const Blow plain = [](EnemyHpController& e) { e.GetDamage(1000, 0, 3, 0); };
  const Case cases[] = {
      {"plain", 0, 0, plain, 1000},
      {"armor 500 halves", 500, 0, plain, 500},
      {"penetration above the armor", 500, 0, [](auto& e) { e.GetDamage(1000, 600, 3, 0); }, 1000},
      {"resistance 50", 0, 50, plain, 500},
      {"resistance 95 leaves a tenth", 0, 95, plain, 100},
      {"an item cancels resistance 95", 0, 95, [](auto& e) { e.GetDamage(1000, 0, 3, 95); }, 1000},
      {"skills ignore armor", 500, 0, [](auto& e) { e.GetTrueDamage(1000, 3, false, 0); }, 1000},
      {"2 % of the maximum", 500, 0, [](auto& e) { e.GetTruePercentDamage(2, 3, 0); }, 20'000},
      {"2 % of the maximum, halved by armor 500", 500, 0, [](auto& e) { e.GetPercentDamage(2, 0, 3, 0); },
       10'000, false},
      {"never negative", 0, 0, [](auto& e) { e.GetDamage(-5, 0, 3, 0); }, 0},
  };
  for (const Case& c : cases) {
    EnemyHpController& enemy = Enemy({.hp = kHp, .armor = c.armor}, {0, 0, 50});
    enemy.armor = c.armor;
    enemy.object->Get<StatController>()->DraskCommanderPassive = c.resistance;
    StatisticsManager::Instance()->SumDmg[3] = 0;
    EXPECT_EQ(Lost(enemy, [&] { c.blow(enemy); }), c.lost) << c.what;
    EXPECT_EQ(StatisticsManager::Instance()->SumDmg[3], c.countsInStatistics ? static_cast<float>(c.lost) : 0)
        << c.what;
  }
}

TEST_F(DamageTest, SkillDamageBonusesRaiseOnlySkillDamage) {
  EnemyHpController& enemy = Enemy({.hp = kHp}, {0, 0, 50});
  enemy.bonusSkillDamage = 20;
  SkillController::Instance()->MageMasterValue = 10;
  EXPECT_EQ(Lost(enemy, [&] { enemy.GetTrueDamage(1000, 3, false, 0); }), 1300u);
  EXPECT_EQ(Lost(enemy, [&] { enemy.GetDamage(1000, 0, 3, 0); }), 1000u);
}

TEST_F(DamageTest, BrokenArmorStaysBrokenUntilTheEnemyIsReused) {
  EnemyHpController& enemy = Enemy({.hp = kHp, .armor = 100}, {0, 0, 50});
  Run(0.1f);
  ASSERT_GT(enemy.armor, 0);
  enemy.BreakArmor();
  enemy.object->Get<EnemyMoveController>()->Slow(50, 1);  // recalculates its stats
  EXPECT_EQ(enemy.armor, 0);
  enemy.object->SetActive(false);
  enemy.object->SetActive(true);
  EXPECT_GT(enemy.armor, 0);
}

TEST_F(DamageTest, PoisonResistancesReducePoisonDamage) {
  HPController& hero = Soldier({.hp = kHp}, {0, 0, 20});
  HPController& other = Soldier({.hp = kHp}, {4, 0, 20});
  Run(0.1f);
  const auto bite = [&](HPController& unit) {
    const uint64_t before = unit.currentHp;
    unit.Poisoning(10);
    Run(0.1f);
    return static_cast<double>(before - unit.currentHp);
  };
  const double full = bite(hero);
  StatLevels::Instance().AntiToxicLv = 40;
  SkillController::Instance()->PoisonMasteryValue = 50;
  EXPECT_NEAR(bite(other), 0.4 * full, 0.001 * full);
}

TEST_F(DamageTest, ADefendersDamageReductionsAddUp) {
  HPController& hero = Soldier({.hp = kHp}, {0, 0, 20});
  Run(0.1f);
  auto& stats = *hero.object->Get<StatController>();
  stats.itemDamageReduction = 20;
  EXPECT_EQ(Lost(hero, [&] { hero.GetDamage(1000, 0); }), 800u);
  stats.itemDamageReduction = 0;
  stats.InspirationValue = 10;
  team->debuffEnemyDamagePercent = 30;
  EXPECT_EQ(Lost(hero, [&] { hero.GetTrueDamage(1000); }), 600u);
  hero.SetInv(true, 1);
  hero.SetInv(true, 0.2f);  // from another source
  Run(0.5f);
  EXPECT_EQ(Lost(hero, [&] { hero.GetDamage(1000, 0); }), 0u) << "the longer of two invincibilities counts";
  Run(0.6f);
  EXPECT_EQ(Lost(hero, [&] { hero.GetTrueDamage(1000); }), 600u) << "the invincibility has ended";
}

TEST_F(DamageTest, ADeadEnemyGivesItsRewardOnceAndIsRemoved) {
  EnemyHpController& enemy = Enemy({.hp = 100}, {0, 0, 50});
  const Ref<Object> body = enemy.object;
  enemy.object->Get<StatController>()->finalExp = 7;
  team->manaTowerValue = 3;
  castle->hmController->UseMp(50);
  const float exp = levels->userExp;
  const int mana = castle->hmController->currentMp;
  enemy.GetDamage(5000, 0, 3, 0);
  enemy.GetDamage(5000, 0, 3, 0);
  enemy.ForceDeath();
  EXPECT_EQ(levels->userExp, exp + 7);
  EXPECT_EQ(castle->hmController->currentMp, mana + 3);
  EXPECT_EQ(StatisticsManager::Instance()->SumDmg[3], 5000);
  EXPECT_TRUE(targets->spawnedMobList.empty());
  EXPECT_EQ(body->tag, UnitNames::TAG_DEAD);
  Run(2.1f);
  EXPECT_FALSE(body);
  EXPECT_EQ(spawner->NumDeathEnemy, 1);
}

TEST_F(DamageTest, EveryHitGivesAllPerHitBonuses) {
  EnemyHpController& enemy = Enemy({.damage = 0, .hp = kHp, .speed = 0}, {0, 0, 23});
  HPController& hero = Soldier({.damage = 200, .hp = kHp}, {0, 0, 21});
  CastleHpMpController& pools = *castle->hmController;
  auto& attack = *hero.object->Get<Attack>();
  attack.hitHpPercent = 10, attack.hitHpItem = 5;
  attack.hitHpCastle = 3, attack.hitMpCastleItem = 2, attack.hitMpCastle41 = 4;
  attack.hitMithril = 52, attack.hitExp = 6;
  Run(0.1f);
  hero.GetTrueDamage(1000);
  pools.GetTrueDamage(50);
  pools.UseMp(50);
  const uint64_t heroHp = hero.currentHp, castleHp = pools.currentHp;
  const int castleMp = pools.currentMp;
  const float mithril = Wallet::Instance().mithril, experience = levels->userExp;
  ASSERT_TRUE(RunUntil([&] { return enemy.currentHp < kHp; }, 3));
  EXPECT_EQ(hero.currentHp - heroHp, 5 + (kHp - enemy.currentHp) / 10);
  EXPECT_EQ(pools.currentHp - castleHp, 3);
  EXPECT_EQ(pools.currentMp - castleMp, 2 + 4);
  EXPECT_EQ(Wallet::Instance().mithril - mithril, 52);
  EXPECT_EQ(levels->userExp - experience, 6);
}

TEST_F(DamageTest, AHitPointBarIsShownForSomeSecondsAfterEachHit) {
  HPController& hero = Soldier({.hp = 1000}, {0, 0, 20});
  Run(0.1f);
  const auto bar = [] { return HpBars::Instance()->Bars().at(0); };
  hero.GetTrueDamage(static_cast<float>(hero.totalHp / 2));
  EXPECT_FLOAT_EQ(bar().hpFraction, 0.5f);
  EXPECT_FLOAT_EQ(bar().lostHpRightEdge, 1) << "the pale strip still shows the lost hit points";
  Run(4);
  EXPECT_TRUE(bar().IsShown()) << "the bar is hidden four seconds after the strip has stopped shrinking";
  Run(1);
  EXPECT_FALSE(bar().IsShown());
  hero.GetTrueDamage(100);
  EXPECT_TRUE(bar().IsShown());
  EXPECT_FLOAT_EQ(bar().lostHpRightEdge, 0.5f);
}

TEST_F(DamageTest, AForcedDeathRemovesTheHitPointBar) {
  EnemyHpController& enemy = Enemy({.hp = 1000}, {0, 0, 90});
  HPController& hero = Soldier({.hp = 1000}, {0, 0, 20});
  Run(0.1f);
  enemy.GetTrueDamage(100, 0, false, 0);
  hero.GetTrueDamage(100);
  ASSERT_EQ(HpBars::Instance()->Bars().size(), 2);
  enemy.ForceDeath();
  hero.ForceDeath();
  EXPECT_TRUE(HpBars::Instance()->Bars().empty());
}

// The seconds at which poison takes hit points.
template <class F>
std::vector<int> Bites(HitPoints& unit, F&& step) {
  std::vector<int> bites;
  uint64_t before = unit.currentHp;
  for (int i = 0; i < 25 * 50; ++i) {
    step(i);
    if (unit.currentHp < before) bites.push_back((i + 25) / 50);
    before = unit.currentHp;
  }
  return bites;
}

TEST_F(DamageTest, PoisonTicksFiveTimesAndLastsLongerWhenRenewed) {
  EnemyHpController& enemy = Enemy({.hp = kHp, .speed = 0}, {0, 0, 90});
  Run(0.1f);
  EXPECT_THAT(Bites(enemy,
                    [&](int i) {
                      if (i == 0) enemy.Poisoning(2, 3, 0);
                      world->Advance(0.02f);
                    }),
              ::testing::ElementsAre(0, 3, 6, 9, 12));
  EXPECT_EQ(enemy.currentHp, kHp - 5 * 20'000);
  EXPECT_FALSE(enemy.IsPoisoned());

  HPController& hero = Soldier({.hp = kHp}, {0, 0, 20});
  Run(0.1f);
  EXPECT_THAT(Bites(hero,
                    [&](int i) {
                      if (i == 0 || i == 350) hero.Poisoning(10);
                      world->Advance(0.02f);
                    }),
              ::testing::ElementsAre(0, 3, 6, 9, 12, 15, 18));
}

TEST_F(DamageTest, RevivingADyingUnitDoesNotStopTheDeathsOfOthers) {
  HPController& first = Soldier({.hp = 100}, {-5, 0, 20});
  HPController& second = Soldier({.hp = 100}, {5, 0, 20});
  HPController& third = Soldier({.hp = 100}, {0, 0, 20});
  third.OnBodyBomb = true;
  third.BodyBombRange = 5;
  third.BodyBombMultiply = 50;
  Run(0.1f);
  EnemyHpController& enemy = Enemy({.damage = 0, .hp = 1000, .speed = 0}, {0, 0, 22});
  for (HPController* hero : {&first, &second, &third}) {
    hero->object->Get<TankerMoveController>()->SetEnabled(false);
    hero->GetDamage(500, 0);
  }
  first.KillDieCoroutine();
  first.HPreset(50);
  Run(1.1f);
  EXPECT_EQ(enemy.currentHp, 1000 - third.totalHp / 2)
      << "the body bomb does half of the dead unit's hit points as damage";
  EXPECT_FALSE(third.object->IsActive());
  Run(0.6f);
  EXPECT_TRUE(first.object->IsActive());
  EXPECT_EQ(first.currentHp, first.totalHp / 2);
  EXPECT_FALSE(second.object->IsActive()) << "the second unit was not revived";
}

TEST_F(DamageTest, AUnitRevivedWhileItDiesStaysOnTheField) {
  HPController& hero = Soldier({.hp = 100}, {0, 0, 20});
  Run(0.1f);
  hero.GetDamage(500, 0);
  Run(1);
  hero.HPreset();  // the battle was left in this moment
  Run(2);
  EXPECT_TRUE(hero.object->IsActive());
  EXPECT_TRUE(hero.object->Get<Collider>()->enabled()) << "hits and heals find the unit again";
  hero.GetDamage(500, 0);
  Run(2);
  EXPECT_FALSE(hero.object->IsActive()) << "the unit can die again";
}

TEST_F(DamageTest, TheCastleCanFallOnlyFromTheFifthDayOn) {
  CastleHpMpController& pools = *castle->hmController;
  for (const auto& [level, hp] : {std::pair{0, 300}, {249, 35'160}, {250, 35'440}}) {
    levels->castleLevel = level;
    castle->calculateCastleStat();
    EXPECT_EQ(pools.maxHp, static_cast<uint64_t>(hp));
  }
  levels->day2 = 4;
  pools.GetTrueDamage(1'000'000);
  EXPECT_EQ(pools.currentHp, 1u);
  levels->day2 = 5;
  pools.castleArmor = 500;
  pools.ResetHpMp();
  pools.GetDamage(100, 0);
  EXPECT_EQ(pools.currentHp, pools.maxHp - 50);
  pools.GetDamage(1e12f, 0);
  EXPECT_EQ(pools.currentHp, 0u);
  EXPECT_TRUE(flow->isGameOver);
}

TEST_F(DamageTest, ShotsArriveAtEveryPlaySpeedAndFrameRate) {
  static const std::pair<const char*, Template> kShots[] = {
      {"straight", {"a", [](Object& o) { o.Add<ArrowLinear>(); }}},
      {"arc", {"b", [](Object& o) { o.Add<Arrow>(); }}},
      {"ball", {"c", [](Object& o) { o.Add<FireBall>(); }}},
      {"fast", {"d", [](Object& o) { o.Add<ArrowLinear>().startSpeed = 500; }}},
      {"at once", {"e", [](Object& o) { o.Add<ArrowTowerLinear>().startSpeed = 0; }}},
  };
  for (const float scale : {1.0f, 2.5f})
    for (const float frame : {0.01f, 0.02f, 0.1f})
      for (const auto& [what, bullet] : kShots) {
        EnemyHpController& enemy = Enemy({.hp = kHp, .speed = 0}, {8, 0, 60});
        world->clock.SetScale(scale);
        ProjectileBase::Launch(bullet, {.from = {0, 6, 5},
                                        .target = enemy.object,
                                        .hit = {.damage = 100, .targetHeight = 1, .heroIdx = 3}});
        Run(3, frame);
        const uint64_t lost = kHp - enemy.currentHp;
        EXPECT_TRUE(lost == 100 || lost == 120) << what << " at " << scale << ", " << frame << ": " << lost;
        enemy.ForceDeath();
      }
}

TEST_F(DamageTest, ShotsWhoseTargetIsGoneAreRemoved) {
  EnemyHpController& enemy = Enemy({.hp = kHp}, {0, 0, 60});
  const Shot shot{.from = {0, 3, 0}, .target = enemy.object, .hit = {.damage = 1}};
  static const Template kBall{"Ball", [](Object& o) { o.Add<FireBall>(); }};
  ProjectileBase::Launch(kTestArrow, shot);
  ProjectileBase::Launch(kBall, shot);
  enemy.Suicide();
  Run(3);
  EXPECT_FALSE(world->FindByName("Arrow"));
  EXPECT_FALSE(world->FindByName("Ball"));
}

// The extra height at which a flyer is drawn doesn't raise the centre of area hits.
TEST_F(DamageTest, AnAreaHitOnAFlyerDamagesGroundEnemiesBelow) {
  static const Template kBall{"Ball", [](Object& o) { o.Add<FireBall>(); }};
  for (const float rise : {0.0f, 4.0f}) {
    const float height = 4.5f + rise;
    EnemyHpController& flyer = Enemy({.hp = kHp, .speed = 0, .flyHeight = height}, {0, 0, 50}, "FlyEnemy");
    flyer.object->Get<StatController>()->areaHitDownwardOffset = rise;
    EnemyHpController& walker = Enemy({.hp = kHp, .speed = 0}, {1, 0, 50});
    ProjectileBase::Launch(kBall, {.from = {0, 6, 20},
                                   .target = flyer.object,
                                   .hit = {.damage = 100, .targetHeight = height + 1, .heroIdx = 3}});
    Run(2);
    EXPECT_LT(walker.currentHp, kHp) << "risen by " << rise;
    flyer.ForceDeath(), walker.ForceDeath();
  }
}

TEST_F(DamageTest, ThornsStrikeBackAtTheArcher) {
  HPController& hero = Soldier({.damage = 0, .hp = kHp}, {0, 0, 20});
  Run(0.1f);
  hero.thornDamagePercent = 20;
  EnemyHpController& enemy = Enemy({.hp = kHp, .speed = 0}, {0, 0, 40});
  static const Template kBolt{"Bolt", [](Object& o) { o.Add<EnemyArrow>(); }};
  ProjectileBase::Launch(
      kBolt, {.from = {0, 1, 40}, .target = hero.object, .hit = {.damage = 100}, .attacker = enemy.object});
  Run(2);
  EXPECT_EQ(hero.currentHp, hero.totalHp - 100);
  EXPECT_EQ(enemy.currentHp, kHp - 120);
}

}  // namespace
}  // namespace drask
