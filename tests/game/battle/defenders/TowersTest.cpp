// The player's towers: which enemies they shoot at, and which bonuses the others give.
#include "game/battle/ArmyTest.h"
#include "game/battle/defenders/BonusTowers.h"
#include "game/battle/defenders/TowerBase.h"
#include "game/core/Roster.h"

namespace drask {
namespace {

enum Kind { Arrow, Fire, Ice, Gold, Exp, Air, Tanker, Archer, Mage, Teleport, Mana };

class TowersTest : public ArmyTest {
 protected:
  Object& Tower(Kind kind, glm::vec3 position, int level = 1) {
    return world->pool.Spawn(content::TowerTemplate(kind), nullptr, [&](Object& o) {
      o.SetPosition(position);
      o.Get<StatController>()->level = level;
      o.Get<StatController>()->calculateStat();
    });
  }
  Object& Standing(const engine::Template& made, glm::vec3 position) {
    Object& enemy = Drask(made, position, 900);
    WalkerOf(enemy).SetEnabled(false);
    return enemy;
  }
  static bool IsHurt(const Object& enemy) { return HpOf(enemy) < enemy.Get<HitPoints>()->totalHp; }
};

TEST_F(TowersTest, EachTowerShootsOnlyAtItsKindsOfEnemies) {
  for (const Kind kind : {Arrow, Fire, Ice, Air, Teleport}) {
    Object& tower = Tower(kind, {0, 0, 10});
    for (const bool isFlyer : {true, false}) {
      Object& enemy = Standing(
          isFlyer ? content::EnemyTemplate(enemy::RedDragon) : content::BossTemplate(boss::StoneGolem),
          {9, 0, 35});
      battles->Running()->state = Battle::State::Wait;
      Run(2);
      EXPECT_FALSE(IsHurt(enemy)) << "tower " << kind << " before the battle";
      battles->Running()->state = Battle::State::Spawning;
      Run(4);
      EXPECT_EQ(IsHurt(enemy), isFlyer || kind != Air) << "tower " << kind;
      enemy.Get<EnemyHpController>()->ForceDeath();
      Run(2.1f);
    }
    world->pool.Despawn(tower);
  }
}

TEST_F(TowersTest, TowersWithBossPriorityTargetBossesFirst) {
  Standing(content::EnemyTemplate(enemy::Conster), {0, 0, 15});
  Standing(content::EnemyTemplate(enemy::Conster), {3, 0, 15});
  for (const Kind kind : {Arrow, Ice, Teleport}) {
    Roster::Instance().towerDatas[kind].mode = 1;
    Object& tower = Tower(kind, {0, 0, 10});
    Run(0.1f);
    EXPECT_TRUE(tower.Get<TowerBase>()->target)
        << "without a boss, other enemies are targets of tower " << kind;
    world->pool.Despawn(tower);
    Object& boss = Standing(content::BossTemplate(boss::StoneGolem), {0, 0, 40});
    Object& second = Tower(kind, {0, 0, 10});
    for (int i = 0; i < 20; ++i) {
      Run(0.02f);
      ASSERT_EQ(second.Get<TowerBase>()->target.object, &boss) << "tower " << kind;
    }
    world->pool.Despawn(second);
    boss.Get<EnemyHpController>()->ForceDeath();
    Run(2.1f);
  }
}

TEST_F(TowersTest, AirDefenseWithBossPriorityTargetsFlyingBossesFirst) {
  int flyingBoss = 0;
  while (world->pool.Prototype(content::BossTemplate(flyingBoss)).Get<StatController>()->flyHeight == 0)
    ++flyingBoss;
  for (int i = 0; i < 4; ++i) Standing(content::EnemyTemplate(enemy::RedDragon), {3 * i, 0, 25});
  Standing(content::BossTemplate(boss::StoneGolem), {0, 0, 30});
  const Object& boss = Standing(content::BossTemplate(flyingBoss), {0, 0, 40});
  for (const int mode : {0, 1}) {
    Roster::Instance().towerDatas[Air].mode = mode;
    Object& tower = Tower(Air, {0, 0, 10});
    Run(0.1f);
    const auto& targets = tower.Get<SkyTurretTower>()->targets;
    ASSERT_EQ(targets.size(), SkyTurretTower::kTargets);
    EXPECT_EQ(targets.front().object == &boss, mode == 1);
    for (const auto& enemy : targets) EXPECT_GT(enemy.stat->flyHeight, 0);
    world->pool.Despawn(tower);
  }
}

TEST_F(TowersTest, TheIceTowerTargetsNoFrozenEnemies) {
  Object& frozen = Standing(content::EnemyTemplate(enemy::Conster), {-3, 0, 25});
  Object& other = Standing(content::EnemyTemplate(enemy::Conster), {3, 0, 25});
  WalkerOf(frozen).Freeze(20);
  Object& tower = Tower(Ice, {0, 0, 10});
  for (int i = 0; i < 20; ++i) {
    Run(0.02f);
    ASSERT_EQ(tower.Get<TowerBase>()->target.object, &other);
  }
}

TEST_F(TowersTest, BonusTowersGiveABonusByLevelUntilTheyAreRemoved) {
  const std::pair<Kind, std::function<float()>> bonuses[] = {
      {Gold, [&] { return team->bonusGoldPercent3; }},
      {Exp, [&] { return team->bonusExpPercent3; }},
      {Tanker, [&] { return team->tankerTowerBonusArmor / 10; }},
      {Archer, [&] { return team->archerTowerBonusAsPercent; }},
      {Mage, [&] { return team->mageTowerBonusDamagePercent; }},
      {Mana, [&] { return static_cast<float>(team->manaTowerValue); }},
  };
  Object& hero = Hero(1, {0, 0, 20});
  const float armor = hero.Get<StatController>()->finalArmor;
  for (const auto& [kind, bonus] : bonuses) {
    Object& tower = Tower(kind, {20, 0, 0}, 7);
    Run(0.1f);
    EXPECT_EQ(bonus(), 7) << "tower " << kind;
    if (kind == Tanker) {
      EXPECT_FLOAT_EQ(hero.Get<StatController>()->finalArmor, armor + 70);
    }

    tower.Get<StatController>()->level = 8;
    tower.Get<BonusTower>()->UpdateValue();
    const bool growsAtOnce = kind == Tanker || kind == Archer || kind == Mage;
    EXPECT_EQ(bonus(), growsAtOnce ? 8 : 7) << "tower " << kind;
    world->pool.Despawn(tower);
    EXPECT_EQ(bonus(), 0) << "tower " << kind;
  }
  EXPECT_FLOAT_EQ(hero.Get<StatController>()->finalArmor, armor);
}

}  // namespace
}  // namespace drask
