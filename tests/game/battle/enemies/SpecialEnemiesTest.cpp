// Enemies that do more than walk to their target and strike: bombers, siege engines, casting bosses, and the
// Drask's buildings.
#include "content/units/EnemyRows.h"
#include "game/battle/ArmyTest.h"
#include "game/battle/enemies/EnemyCasters.h"
#include "game/battle/enemies/EnemyData.h"
#include "game/modes/Fields.h"

namespace drask {
namespace {

struct SpecialEnemiesTest : ArmyTest {
  SpecialEnemiesTest() { Run(2); }  // until all units have their equipment

  // Makes the unit stand still, with a million hit points.
  Object& Dummy(Object& unit) {
    MoverOf(unit).SetEnabled(false);
    Run(0.1f);
    auto& hp = *unit.Get<HPController>();
    hp.totalHp = hp.currentHp = 1'000'000;
    return unit;
  }
  uint64_t CastleDamage() const { return castle->hmController->maxHp - castle->hmController->currentHp; }
};

TEST_F(SpecialEnemiesTest, EveryKindOfEnemyHasItsMeleeRangedOrSuicideAttack) {
  using namespace enemy;
  const std::set<int> ranged{Gant,         Crank,       Makinto,       RedDragon,   GreenDragon, BlueDragon,
                             PurpleDragon, BlackDragon, FanaticArcher, FanaticMage, D,           EnhancedD,
                             SuperiorD,    DX,          EnhancedDX,    SuperiorDX};
  for (int kind = 0; kind < enemy::Count; ++kind) {
    // Suicide, ranged, melee.
    const char expected = kind == PurpleMetalon ? 'S' : ranged.contains(kind) ? 'R' : 'M';
    EXPECT_EQ("MRS"[content::EnemyDataList()[kind].AttackType], expected)
        << content::EnemyDataList()[kind].name;
  }
}

TEST_F(SpecialEnemiesTest, ABomberThatExplodesDamagesUnitsNearbyAndGivesNoReward) {
  Object& near = Dummy(FrontSoldier(0, {2, 0, 3}));
  Object& far = Dummy(FrontSoldier(0, {14, 0, 3}));
  const uint64_t before = HpOf(near);
  const engine::Ref<Object> bomber = Drask(enemy::PurpleMetalon, {0, 0, 12});
  const auto damage = static_cast<uint64_t>(std::ceil(bomber->Get<StatController>()->finalDamage));
  EXPECT_TRUE(RunUntil([&] { return !bomber; }, 20));
  EXPECT_EQ(before - HpOf(near), damage);
  EXPECT_EQ(HpOf(far), before);
  Run(3);
  EXPECT_TRUE(targets->spawnedMobList.empty());
  EXPECT_EQ(levels->userExp, 0);
  EXPECT_EQ(spawner->NumDeathEnemy, 0);
}

TEST_F(SpecialEnemiesTest, ASiegeEngineAttacksOnlyTheCastle) {
  Object& guard = Dummy(FrontSoldier(0, {6, 0, 40}));
  Object& engine = Drask(enemy::DX, {6, 0, 50});
  EXPECT_TRUE(RunUntil([&] { return CastleDamage() > 0; }, 30));
  EXPECT_NEAR(engine.Position().z, engine.Get<StatController>()->finalAttackRange, 0.2f);
  EXPECT_EQ(HpOf(guard), 1'000'000u);
}

TEST_F(SpecialEnemiesTest, ABossVolleyPassesSoldiersAndHitsTheHeroBehindThem) {
  Object& boss = Drask(content::BossTemplate(boss::Mott), {0, 0, 60});
  boss.LookAt({0, 0, 0});
  WalkerOf(boss).SetEnabled(false);
  Object& soldier = Dummy(FrontSoldier(0, {0, 0, 50}));
  Object& hero = Dummy(Hero(1, {0, 0, 42}));
  boss.Get<EnemyCaster>()->Damage();
  Run(1);
  EXPECT_EQ(HpOf(soldier), 1'000'000u);
  EXPECT_LT(HpOf(hero), 1'000'000u);
}

TEST_F(SpecialEnemiesTest, AnEnemyWalksOnIfASummonedWallDisappearsDuringAFreezeEffect) {
  Object& enemy = Drask(enemy::Conster, {0, 0, 60});
  Run(1);
  WalkerOf(enemy).Block(60, nullptr);
  Run(1);
  const float held = enemy.Position().z;
  Run(1);
  EXPECT_NEAR(enemy.Position().z, held, 0.1f);
  WalkerOf(enemy).Freeze(1);
  Run(0.1f);
  WalkerOf(enemy).Unblock();
  Run(3);
  EXPECT_LT(enemy.Position().z, held - 4);
}

TEST_F(SpecialEnemiesTest, ASummonedWallStillBlocksAnEnemyWhoseStatsChange) {
  Object& enemy = Drask(enemy::Conster, {0, 0, 60});
  Object& wall = world->Root().AddChild("Wall");
  Run(1);
  WalkerOf(enemy).Block(60, &wall);
  enemy.Get<StatController>()->calculateStat();
  WalkerOf(enemy).Slow(20, 2);
  Run(1);
  const float held = enemy.Position().z;
  Run(2);
  EXPECT_NEAR(enemy.Position().z, held, 0.1f);
  wall.SetActive(false);
  Run(2);
  EXPECT_LT(enemy.Position().z, held - 2) << "the enemy walks on when the wall is gone";
}

TEST_F(SpecialEnemiesTest, AnEnemyBlockedByASummonedWallAttacksUnitsInRange) {
  Object& enemy = Drask(enemy::Conster, {0, 0, 60});
  Run(1);
  Dummy(FrontSoldier(0, enemy.Position() - glm::vec3(0, 0, 8)));  // chased until a wall stops the enemy
  Run(0.3f);
  WalkerOf(enemy).Block(60, nullptr);
  Run(1);
  const Object& near = Dummy(FrontSoldier(1, enemy.Position() + glm::vec3(1.5f, 0, 0)));
  Run(3);
  EXPECT_LT(HpOf(near), 1'000'000u);
}

TEST_F(SpecialEnemiesTest, AnEnemyBlockedAtTheCastleAttacksOnlyHeroesInRange) {
  Object& enemy = Drask(enemy::Conster, {10, 0, 12});
  ASSERT_TRUE(RunUntil([&] { return CastleDamage() > 0; }, 20));
  WalkerOf(enemy).Block(60, nullptr);
  Dummy(Hero(1, enemy.Position() + glm::vec3(7, 0, 0)));
  const uint64_t before = CastleDamage();
  Run(3);
  EXPECT_GT(CastleDamage(), before);
  const Object& near = Dummy(Hero(2, enemy.Position() + glm::vec3(1.5f, 0, 0)));
  Run(3);
  EXPECT_LT(HpOf(near), 1'000'000u);
}

TEST_F(SpecialEnemiesTest, EnemiesThatHuntHeroesIgnoreHeroesOnTheWall) {
  Object& onWall = Hero(1, {0, 4, 12});
  onWall.tag = UnitNames::TAG_CASTLE_HERO;
  Object& hunter = Drask(content::EnemyTemplate(enemy::BanditCavalry), {0, 0, 18});
  for (int i = 0; i < 100; ++i) {
    Run(0.02f);
    ASSERT_NE(WalkerOf(hunter).target, &onWall);
  }
}

TEST_F(SpecialEnemiesTest, EveryEnemyShotArrivesAtEveryPlaySpeed) {
  using content::EnemyShot;
  Object& hero = Dummy(Hero(1, {10, 0, 12}));
  for (const float speed : {1.0f, 2.5f})
    for (auto kind = EnemyShot::Acid; kind < EnemyShot::TowerBolt;
         kind = static_cast<EnemyShot>(static_cast<int>(kind) + 1)) {
      world->clock.SetScale(speed);
      castle->hmController->ResetHpMp();
      const uint64_t before = HpOf(hero);
      for (Object* victim : {castle->object, &hero})
        ProjectileBase::Launch(*content::ShotTemplate(kind),
                               {.from = {8, 3, 30}, .target = victim, .hit = {.damage = 50}});
      Run(2);
      EXPECT_GT(CastleDamage(), 0u) << static_cast<int>(kind) << " at " << speed;
      if (kind != EnemyShot::Harpoon) {
        EXPECT_LT(HpOf(hero), before) << static_cast<int>(kind) << " at " << speed;
      }
    }
}

struct DraskLandTest : SpecialEnemiesTest {
  DraskLandTest() { battles->Prepare<Battle>(Battle::State::Conquer, fields::Conquest()); }
  Object& Building(content::EnemyBuilding kind, glm::vec3 position) {
    return Drask(content::EnemyBuildingTemplate(kind), position);
  }
};

TEST_F(DraskLandTest, EnemyTowersShootOnlyAtUnitsInRange) {
  using content::EnemyBuilding;
  for (const EnemyBuilding kind : {EnemyBuilding::WarTower, EnemyBuilding::ThornNest}) {
    battles->Running()->isWaiting = true;
    Object& tower = Building(kind, {0, 0, 60});
    Object& near = Dummy(FrontSoldier(0, {0, 0, 45}));
    Object& far = Dummy(FrontSoldier(0, {0, 0, 20}));
    Run(4);
    EXPECT_EQ(HpOf(near), 1'000'000u) << "towers don't shoot before the march begins";
    battles->Running()->isWaiting = false;
    Run(4);
    EXPECT_LT(HpOf(near), 1'000'000u) << static_cast<int>(kind);
    EXPECT_EQ(HpOf(far), 1'000'000u) << static_cast<int>(kind);
    for (Object* unit : {&tower, &near, &far}) world->pool.Despawn(unit);
  }
}

TEST_F(DraskLandTest, SoldiersTearTheHatcheryDown) {
  const engine::Ref<Object> hatchery = Building(content::EnemyBuilding::Hatchery, {0, 0, 40});
  Run(0.1f);
  hatchery->Get<EnemyHpController>()->currentHp = 100;
  EXPECT_EQ(targets->spawnedBuildingList.size(), 1u);
  Object& soldier = FrontSoldier(0, {0, 0, 33});
  MoverOf(soldier).UserCommand(TroopOrder::Go);
  EXPECT_TRUE(RunUntil([&] { return targets->spawnedBuildingList.empty(); }, 20));
  Run(1);
  EXPECT_LT(hatchery->Position().y, -1) << "the destroyed building sinks";
  Run(1.2f);
  EXPECT_FALSE(hatchery);
}

}  // namespace
}  // namespace drask
