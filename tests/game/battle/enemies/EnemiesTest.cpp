// The Drask on their way to the castle.
#include "game/battle/ArmyTest.h"
#include "game/battle/enemies/EnemyStateController.h"

namespace drask {
namespace {

using State = MoveBase::HeroState;

using EnemiesTest = ArmyTest;

TEST_F(EnemiesTest, EveryKindOfEnemyReachesAndDamagesTheCastle) {
  uint64_t& hp = castle->hmController->currentHp;
  for (int kind = 0; kind < content::kEnemyKinds; ++kind) {
    engine::Object& enemy = Drask(kind, {6, 0, 40});
    hp = castle->hmController->maxHp;
    EXPECT_TRUE(RunUntil([&] { return hp < castle->hmController->maxHp; }, 40)) << enemy.SpawnedFrom()->name;
    enemy.Get<EnemyHpController>()->ForceDeath();
    Run(3);
  }
}

TEST_F(EnemiesTest, SlowsAddUpButTheLongerOfTwoFreezesCounts) {
  engine::Object& enemy = Drask(enemy::Conster, {0, 0, 80});
  const auto& stats = *enemy.Get<StatController>();
  const float speed = stats.finalMoveSpeed;
  Run(0.1f);
  WalkerOf(enemy).Slow(30, 3);
  WalkerOf(enemy).Slow(20, 1);
  EXPECT_FLOAT_EQ(stats.finalMoveSpeed, speed * 0.5f);
  Run(2);
  EXPECT_FLOAT_EQ(stats.finalMoveSpeed, speed * 0.7f);
  Run(1.5f);
  EXPECT_FLOAT_EQ(stats.finalMoveSpeed, speed);

  WalkerOf(enemy).Freeze(2);
  WalkerOf(enemy).Freeze(1);
  const glm::vec3 held = enemy.Position();
  Run(1.5f);
  EXPECT_EQ(enemy.Position(), held);
  EXPECT_EQ(enemy.Get<engine::Animator>()->speed, 0);
  Run(1);
  EXPECT_EQ(enemy.Get<engine::Animator>()->speed, 1) << "the animation runs again after two freezes";
  EXPECT_LT(enemy.Position().z, held.z);
}

TEST_F(EnemiesTest, AShortStunDoesNotEndAFreeze) {
  engine::Object& enemy = Drask(enemy::Conster, {0, 0, 80});
  Run(0.5f);
  WalkerOf(enemy).Freeze(3);
  enemy.Get<EnemyStateController>()->Stun(0.5f);
  const glm::vec3 held = enemy.Position();
  Run(2.5f);
  EXPECT_EQ(enemy.Position(), held);
  EXPECT_EQ(enemy.Get<engine::Animator>()->speed, 0) << "the animation of a frozen enemy stands still";
  Run(1.5f);
  EXPECT_LT(enemy.Position().z, held.z);
}

TEST_F(EnemiesTest, AStunDoesNotReviveADeadEnemy) {
  engine::Object& enemy = Drask(enemy::Conster, {0, 0, 60});
  Run(0.2f);
  enemy.Get<EnemyHpController>()->ForceDeath();
  enemy.Get<EnemyStateController>()->Stun(1);
  Run(0.5f);
  EXPECT_EQ(WalkerOf(enemy).heroState, State::Dead);
  EXPECT_TRUE(enemy.Get<engine::Animator>()->IsInState("Die"));
}

TEST_F(EnemiesTest, OnlyBossesAttackAHeroWithShadowGuard) {
  engine::Object& hidden = Hero(56, {0, 0, 20});
  hidden.Get<HeroInfo>()->m_skills = {71};
  engine::Object& enemy = Drask(enemy::Conster, {0, 0, 26});
  hidden.Get<TankerMoveController>()->SetEnabled(false);
  EXPECT_FALSE(RunUntil([&] { return WalkerOf(enemy).heroState == State::Attacking; }, 2));
  engine::Object& boss = Drask(content::BossTemplate(boss::ConsterKing), {3, 0, 26});
  EXPECT_TRUE(RunUntil([&] { return WalkerOf(boss).heroState == State::Attacking; }, 2));
}

TEST_F(EnemiesTest, EnemiesOutOfBoundsDieAndGiveExperience) {
  engine::Object& enemy = Drask(enemy::Conster, {45, 0, 50});
  const float before = levels->userExp;
  Run(0.1f);
  EXPECT_EQ(HpOf(enemy), 0u);
  EXPECT_GT(levels->userExp, before);
}

TEST_F(EnemiesTest, EnemiesWalkThroughTheGateAfterADefeat) {
  engine::Object& enemy = Drask(enemy::Conster, {0, 0, 6});
  Run(1);
  flow->isGameOver = true;
  EXPECT_TRUE(RunUntil([&] { return enemy.Position().z < -10; }, 20));
}

}  // namespace
}  // namespace drask
