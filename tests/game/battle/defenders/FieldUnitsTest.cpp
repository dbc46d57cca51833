// Soldiers and heroes on the field: which enemies they fight, where they go, and how they follow orders.
#include "engine/look/Figure.h"
#include "engine/ui/Joystick.h"
#include "engine/ui/Selectable.h"
#include "game/battle/ArmyTest.h"
#include "game/battle/defenders/HealerMoveController.h"
#include "game/battle/defenders/MultishotTankerMoveController.h"
#include "game/battle/defenders/ShowAttackRange.h"
#include "game/battle/defenders/TroopOrders.h"
#include "game/core/Wallet.h"
#include "game/modes/Fields.h"
#include "game/skills/HeroSkills.h"

namespace drask {
namespace {

using State = MoveBase::HeroState;

using FieldUnitsTest = ArmyTest;

constexpr int kKenshin = 16, kAstra = 72, kClark = 13;

TEST_F(FieldUnitsTest, AnIdleSoldierAttacksOnlyEnemiesNearby) {
  engine::Object& soldier = FrontSoldier(0, {0, 0, 10});
  engine::Object& enemy = Drask(enemy::Conster, {0, 0, 21});
  enemy.Get<EnemyMoveController>()->SetEnabled(false);
  Run(0.5f);
  EXPECT_EQ(MoverOf(soldier).heroState, State::Idle) << "an enemy 11 world units away is too far";
  enemy.SetPosition({0, 0, 19.5f});
  Run(0.5f);
  EXPECT_EQ(MoverOf(soldier).heroState, State::Attacking);
  EXPECT_TRUE(RunUntil([&] { return HpOf(enemy) == 0; }, 20));
  EXPECT_TRUE(RunUntil([&] { return MoverOf(soldier).heroState == State::Idle; }, 1));
}

TEST_F(FieldUnitsTest, OnlyShootersReachFlyers) {
  engine::Object& fencer = Hero(kKenshin, {0, 0, 10});
  engine::Object& dragon = Drask(enemy::RedDragon, {0, 0, 15}, 1);
  dragon.Get<EnemyMoveController>()->SetEnabled(false);
  Run(1);
  EXPECT_EQ(MoverOf(fencer).heroState, State::Idle);
  Hero(kClark, {2, 0, 10});
  const uint64_t before = HpOf(dragon);
  Run(3);
  EXPECT_LT(HpOf(dragon), before);
}

TEST_F(FieldUnitsTest, ATapOnADefenderShowsItsAttackRange) {
  engine::Object& archer = Hero(kClark, {0, 0, 10});
  const auto& circle = archer.Get<ShowAttackRange>()->line->points;
  EXPECT_TRUE(circle.empty());
  archer.Get<engine::Selectable>()->onSelect.Call();
  ASSERT_EQ(circle.size(), 51u);
  EXPECT_LT(glm::distance(circle.front(), circle.back()), 0.01f) << "the circle is closed";
  for (const glm::vec3& point : circle)
    EXPECT_NEAR(glm::length(point), archer.Get<StatController>()->finalAttackRange, 0.01f);
  archer.Get<engine::Selectable>()->onDeselect.Call();
  EXPECT_TRUE(circle.empty());
}

// Dead units shrink before they are removed. A unit that is revived meanwhile grows to its full size again.
TEST_F(FieldUnitsTest, DeadAndRevivedUnitsShrinkAndGrowGradually) {
  engine::Object& soldier = FrontSoldier(0, {0, 0, 10});
  auto& body = *soldier.Get<engine::Figure>();
  float seen = 1, jump = 0;  // fraction of the soldier's size that is drawn; greatest change in a frame
  const auto watch = [&](float seconds) {
    for (float time = 0; time < seconds; time += 0.02f) {
      Run(0.02f);
      engine::DrawList list;
      if (soldier.IsActive()) body.Draw(list, soldier.WorldMatrix(), {.now = world->clock.now});
      const float sizeFraction =
          list.joints.empty() ? 0 : glm::length(glm::vec3(list.joints[0].rows[1])) / body.size;
      jump = std::max(jump, std::abs(sizeFraction - std::exchange(seen, sizeFraction)));
    }
  };
  auto& health = *soldier.Get<HPController>();
  watch(0.1f);
  health.ForceDeath();
  watch(1.3f);
  EXPECT_LT(seen, 0.9f);
  health.HPreset();
  watch(0.3f);
  EXPECT_NEAR(seen, 1, 0.01f);
  health.ForceDeath();
  watch(2);
  EXPECT_FALSE(soldier.IsActive());
  EXPECT_LT(jump, 0.2f);
}

TEST_F(FieldUnitsTest, ASoldierObeysGoHoldAndBackOrders) {
  engine::Object& soldier = FrontSoldier(2, {10, 0, 12});
  TankerMoveController& mover = MoverOf(soldier);
  mover.UserCommand(TroopOrder::Go);
  EXPECT_EQ(mover.attackPos, glm::vec3(5, 0, 65)) << "soldiers on the right march in their own lane";
  Run(3);
  EXPECT_GT(soldier.Position().z, 20);
  mover.CommandHold(true);
  Run(1);  // a horse needs a moment to stop
  const glm::vec3 held = soldier.Position();
  Run(1);
  EXPECT_LT(glm::distance(held, soldier.Position()), 0.1f);
  mover.UserCommand(TroopOrder::Back);
  EXPECT_TRUE(RunUntil([&] { return mover.heroState == State::Idle; }, 20));
  EXPECT_EQ(soldier.Position(), mover.originPos);
  mover.UserCommand(TroopOrder::Back);
  EXPECT_EQ(mover.heroState, State::Idle) << "the soldier is at its position already";
  mover.UserCommand(TroopOrder::Go);
  mover.UserCommand(TroopOrder::Back);
  Run(2);
  EXPECT_EQ(soldier.Position(), mover.originPos) << "the soldier was called back before it had left";
  mover.UserCommand(TroopOrder::Go);
  Run(2);
  StandStillFor(mover, 0.5f, true);
  const glm::vec3 castPosition = soldier.Position();
  mover.UserCommand(TroopOrder::Back);
  mover.UserCommand(TroopOrder::Go);
  Run(0.4f);
  EXPECT_EQ(soldier.Position(), castPosition) << "the soldier finishes its skill first";
  Run(1);
  EXPECT_GT(soldier.Position().z, castPosition.z);
  StandStillFor(mover, 0.5f, true);
  mover.UserCommand(TroopOrder::Back);
  EXPECT_TRUE(RunUntil([&] { return soldier.Position() == mover.originPos; }, 20))
      << "the soldier goes back after its skill";
}

TEST_F(FieldUnitsTest, ASoldierOnHoldAttacksANewEnemyInRange) {
  engine::Object& soldier = FrontSoldier(0, {0, 0, 12});
  TroopOrders::Instance().isHold = true;
  MoverOf(soldier).CommandHold(true);
  const auto spawnEnemy = [&](const glm::vec3& position, int level) -> engine::Object& {
    engine::Object& enemy = Drask(enemy::Conster, position, level);
    WalkerOf(enemy).SetEnabled(false);
    return enemy;
  };
  for (const float x : {-3.0f, -1.0f, 1.0f, 3.0f}) spawnEnemy({x, 0, 20}, 900);
  Run(1);
  engine::Object& near = spawnEnemy({0, 0, 14}, 1);
  const uint64_t before = HpOf(near);
  Run(3);
  EXPECT_LT(HpOf(near), before);
  EXPECT_NEAR(soldier.Position().z, 12, 0.1f);
}

// Away from the castle, the last of several orders counts after the fight.
TEST_F(FieldUnitsTest, AnOrderGivenDuringAFightCountsOnlyInBattlesAwayFromTheCastle) {
  constexpr char kGo = 'g', kHold = 'h';  // any other letter: an order to go back
  struct Case {
    const char* presses;
    bool isAway;
    float from, to;  // the soldier's z some seconds after the enemy's death lies between these
  };
  TroopOrders& orders = TroopOrders::Instance();
  for (const auto& [presses, isAway, from, to] :
       {Case{"g", true, 20, 60}, Case{"bg", true, 20, 60}, Case{"ghh", true, 20, 60},
        Case{"gbhh", true, 11, 13}, Case{"g", false, 11, 15}}) {
    SCOPED_TRACE(fmt::format("{} {}", presses, isAway ? "away" : "at home"));
    battles->Prepare<Battle>(Battle::State::Conquer, isAway ? fields::Conquest() : Battlefield());
    orders.lastOrder = TroopOrder::Stop;
    engine::Object& soldier = FrontSoldier(0, {0, 0, 12});
    engine::Object& enemy = Drask(enemy::Conster, {0, 0, 14});
    WalkerOf(enemy).SetEnabled(false);
    const auto fights = [&] { return MoverOf(soldier).target == &enemy; };
    ASSERT_TRUE(RunUntil(fights, 3));
    for (const char* press = presses; *press; ++press) {
      if (*press == kHold) orders.CommandHold();
      else orders.CommandTanker(*press == kGo ? TroopOrder::Go : TroopOrder::Back);
      ASSERT_TRUE(RunUntil(fights, 3));
    }
    enemy.Get<EnemyHpController>()->ForceDeath();
    Run(4);
    EXPECT_GT(soldier.Position().z, from);
    EXPECT_LT(soldier.Position().z, to);
    world->pool.Despawn(soldier);
  }
}

TEST_F(FieldUnitsTest, ASoldierAtTheEndOfItsMarchAttacksTheOnlyRemainingEnemy) {
  battles->Prepare<Battle>(Battle::State::Raid, fields::Raid(60));
  engine::Object& soldier = FrontSoldier(0, {0, 0, 12});
  MoverOf(soldier).UserCommand(TroopOrder::Go);
  engine::Object& enemy = Drask(enemy::Conster, {0, 0, 95});
  WalkerOf(enemy).SetEnabled(false);
  EXPECT_TRUE(RunUntil([&] { return MoverOf(soldier).target == &enemy; }, 30));
}

TEST_F(FieldUnitsTest, AMarchingSoldierTurnsBackForTheLastEnemies) {
  battles->Prepare<Battle>(Battle::State::Conquer, fields::Conquest());
  engine::Object& soldier = FrontSoldier(0, {0, 0, 40});
  for (const float z : {-20.0f, 10.0f}) WalkerOf(Drask(enemy::Conster, {0, 0, z})).SetEnabled(false);
  MoverOf(soldier).UserCommand(TroopOrder::Go);
  Run(1);
  EXPECT_FALSE(MoverOf(soldier).target) << "more enemies may still come";
  battles->Running()->areAllSpawned = true;
  Run(0.1f);
  ASSERT_TRUE(MoverOf(soldier).target);
  EXPECT_NEAR(MoverOf(soldier).target->Position().z, 10, 1) << "the target is the nearest enemy";
}

TEST_F(FieldUnitsTest, AHeroReusedFromThePoolHasNoOldOrder) {
  engine::Object& first = Hero(kKenshin, {0, 0, 12});
  Run(0.1f);
  MoverOf(first).UserCommand(TroopOrder::Go);
  world->pool.Despawn(first);
  Run(0.1f);
  const engine::Object& second = Hero(kKenshin, {0, 0, 12});
  WalkerOf(Drask(enemy::Conster, {0, 0, 26})).SetEnabled(false);  // only marching units search that far
  Run(2);
  EXPECT_NEAR(second.Position().z, 12, 0.1f);
}

TEST_F(FieldUnitsTest, VolleysAimAtBossesThenFlyersThenTheRest) {
  battles->Prepare<Battle>(Battle::State::Dungeon, fields::Dungeon());
  engine::Object& astra = Hero(kAstra, {0, 0, 20});
  for (int i = 0; i < 5; ++i) Drask(enemy::Conster, {i - 2.0f, 0, 30});
  for (int i = 0; i < 3; ++i) Drask(enemy::RedDragon, {i * 2.0f, 0, 32});
  engine::Object& boss = Drask(content::BossTemplate(boss::ConsterKing), {0, 0, 34});
  auto& mover = *astra.Get<MultishotTankerMoveController>();
  astra.Get<HeroBase>()->SetEnabled(false);
  astra.Get<HPController>()->SetEnabled(true);
  mover.SetEnabled(true);
  Run(0.06f);
  ASSERT_EQ(mover.targets.size(), 6u);
  EXPECT_EQ(mover.targets[0].object, &boss);
  for (int i = 1; i < 4; ++i) EXPECT_EQ(mover.targets[i].object->tag, UnitNames::TAG_FLY_ENEMY);
  for (int i = 4; i < 6; ++i) EXPECT_EQ(mover.targets[i].object->tag, UnitNames::TAG_ENEMY);
}

TEST_F(FieldUnitsTest, HealersOnTheWallHealWoundedUnits) {
  engine::Object& whole = Hero(kKenshin, {2, 0, 12});
  engine::Object& wounded = FrontSoldier(1, {-2, 0, 12});
  for (const int healer : {kNature, kSaints}) {
    engine::Object& hero = Hero(healer, {0, 3, 0});
    Run(0.1f);
    wounded.Get<HPController>()->GetTrueDamage(300);
    const uint64_t before = HpOf(wounded);
    Run(6);
    EXPECT_GT(HpOf(wounded), before) << "by hero " << healer;
    world->pool.Despawn(hero);
  }
  EXPECT_EQ(HpOf(whole), whole.Get<HPController>()->totalHp);
}

TEST_F(FieldUnitsTest, ThePotionForUnitsHealsHeroesAndSoldiers) {
  Wallet::Instance().SetGem(2);
  std::vector<HPController*> hurt;
  for (engine::Object* unit : {&Hero(kKenshin, {2, 0, 12}), &FrontSoldier(1, {-2, 0, 12})})
    hurt.push_back(unit->Get<HPController>());
  Run(0.1f);
  for (HPController* unit : hurt) unit->currentHp = unit->totalHp / 2;
  units->UseHealUnitPotion();
  EXPECT_EQ(Wallet::Instance().GetGem(), 0);
  for (const HPController* unit : hurt) EXPECT_NEAR(unit->currentHp, 0.8 * unit->totalHp, 1);
}

// Away from the castle, the wall's healers walk with the army.
TEST_F(FieldUnitsTest, FieldHealersWalkToTheWoundedAndHomeAgain) {
  engine::Object& healer = Hero(kNature, {0, 0, 5});
  healer.Get<HeroBase>()->SetEnabled(false);
  healer.Get<HPController>()->SetEnabled(true);
  auto& mover = *healer.Get<HealerMoveController>();
  mover.SetEnabled(true);
  engine::Object& wounded = FrontSoldier(1, {0, 0, 70});
  Run(0.1f);
  wounded.Get<HPController>()->GetTrueDamage(500);
  const uint64_t before = HpOf(wounded);
  EXPECT_TRUE(RunUntil([&] { return HpOf(wounded) > before; }, 20));
  EXPECT_GT(healer.Position().z, 10) << "the healer had to come closer";
  EXPECT_TRUE(RunUntil([&] { return mover.heroState == State::Idle && !mover.target; }, 60))
      << "the healer stops when the soldier has all its hit points";
  mover.UserCommand(TroopOrder::Back);
  EXPECT_TRUE(RunUntil([&] { return healer.Position() == mover.originPos; }, 20));
}

TEST_F(FieldUnitsTest, ThePartyFollowsTheJoystickAndFightsWhenItIsReleased) {
  auto& stick = world->Root().AddChild("Stick").Add<engine::Joystick>();
  units->floatingJoystick = stick;
  engine::Object& enemy = Drask(content::BossTemplate(boss::StoneGolem), {0, 0, 33}, 900);
  WalkerOf(enemy).SetEnabled(false);
  const std::pair<Battlefield, glm::vec3> directions[] = {{fields::Dungeon(), {1, 0, 0}},
                                                          {fields::Town(), {0, 0, 1}}};
  for (const auto& [field, direction] : directions) {
    battles->Prepare<Battle>(Battle::State::Spawning, field);
    targets->AddEnemy(enemy);
    engine::Object& hero = Hero(kKenshin, {0, 0, 20});
    Run(0.1f);
    EXPECT_EQ(MoverOf(hero).heroState, State::Attacking);
    stick.OnPress({0, 0});
    stick.OnDrag({80, 0});  // to the right
    Run(0.1f);
    EXPECT_FALSE(MoverOf(hero).target);
    const glm::vec3 from = hero.Position();
    Run(0.5f);
    EXPECT_GT(glm::dot(hero.Position() - from, direction), 2);
    stick.HandleReset();
    Run(0.1f);
    EXPECT_EQ(MoverOf(hero).heroState, State::Attacking);
    world->pool.Despawn(hero);
  }
}

// When a save is restored, the soldiers on the wall are removed and spawned again.
TEST_F(FieldUnitsTest, AnArcherReusedFromThePoolHasItsFullAttackRange) {
  const auto spawnArcher = [&]() -> engine::Object& {
    return world->pool.Spawn(content::WallSoldierTemplate(0), units->HeroContainer, [](Object& o) {
      o.SetPosition({0, 5, 0});
    });
  };
  engine::Object& first = spawnArcher();
  Run(0.1f);
  const float reach = first.Get<StatController>()->powFinalAttackRange;
  world->pool.Despawn(first);
  engine::Object& second = spawnArcher();
  Run(0.1f);
  EXPECT_GT(reach, 0);
  EXPECT_EQ(second.Get<StatController>()->powFinalAttackRange, reach);
}

TEST_F(FieldUnitsTest, EverySoulDamagesEnemies) {
  for (int i = 0; i < 8; ++i) {
    const float x = static_cast<float>(i) * 8 - 28;
    WalkerOf(Drask(content::BossTemplate(boss::StoneGolem), {x, 0, 20}, 900)).SetEnabled(false);
    world->pool.Spawn(content::SoulTemplate(i % 4, i >= 4), units->HeroContainer, [&](Object& o) {
      o.SetPosition({x, 0, 12});
    });
  }
  Run(10);
  for (int slot = 215; slot < 223; ++slot)
    EXPECT_GT(StatisticsManager::Instance()->SumDmg[slot], 0) << "soul in slot " << slot;
}

TEST_F(FieldUnitsTest, ARevivedSoldierFightsOnWhereItFell) {
  engine::Object& soldier = FrontSoldier(0, {0, 0, 12});
  Run(0.1f);
  soldier.Get<HPController>()->GetTrueDamage(1e9f);
  Run(0.5f);
  ASSERT_EQ(MoverOf(soldier).heroState, State::Dead);
  soldier.Get<HPController>()->KillDieCoroutine();
  soldier.Get<HPController>()->HPreset(50.0f);
  engine::Object& enemy = Drask(enemy::Conster, {0, 0, 16});
  EXPECT_TRUE(RunUntil([&] { return HpOf(enemy) < enemy.Get<EnemyHpController>()->totalHp; }, 10));
  EXPECT_FALSE(soldier.Get<engine::Animator>()->IsInState("Die")) << "the soldier stands while it fights";
}

}  // namespace
}  // namespace drask
