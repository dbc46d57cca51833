// Whole battles at the castle: enemies walk in, fight the defenders in front of the gate, and attack the
// wall.
#include "game/battle/BattleTest.h"

#include "game/battle/enemies/SuicideBomb.h"

using namespace engine;

namespace drask {
namespace {

const Template kEnemyBolt{"Bolt", [](Object& o) { o.Add<EnemyArrow>(); }};
const Template kFireBall{"FireBall", [](Object& o) { o.Add<FireBall>(); }};

class WaveTest : public BattleTest {
 protected:
  void SpawnWave(int count) {
    for (int i = 0; i < count; ++i) {
      const glm::vec3 position(-20 + 4 * (i % 11), 0, 85 + 3 * (i / 11 % 3));
      if (i % 4 == 3) Enemy({.damage = 8, .hp = 60, .range = 7, .bullet = &kEnemyBolt}, position);
      else Enemy({.damage = 10, .hp = 100, .speed = 5}, position, i % 10 == 5 ? "BossEnemy" : "Enemy");
    }
  }
  void SpawnDefenders(int count) {
    for (int i = 0; i < count; ++i) {
      HPController& hero = Soldier({.damage = 30,
                                    .hp = 400,
                                    .range = i % 2 == 0 ? 3.0f : 20.0f,
                                    .attackSpeed = 2,
                                    .bullet = i % 2 == 0 ? nullptr : &kFireBall},
                                   {-12 + 5 * i, 0, 15 + 2 * (i % 2)}, "TankerHero", i);
      hero.object->Get<TankerMoveController>()->isSetComplete = true;
    }
  }
  // The battle's results in one line, for the messages of failed tests.
  std::string Outcome() {
    float dealt = 0, taken = 0;
    for (const float sum : StatisticsManager::Instance()->SumDmg) dealt += sum;
    for (const float sum : StatisticsManager::Instance()->SumDef) taken += sum;
    return fmt::format("{} dead, {} dealt, {} taken, castle {}, exp {}",
                       spawner->NumDeathEnemy + spawner->NumBossEnemy, dealt, taken,
                       castle->hmController->currentHp, levels->userExp);
  }
};

TEST_F(WaveTest, DefendersHoldAgainstASmallWave) {
  SpawnDefenders(6);
  SpawnWave(12);
  const auto isWon = [&] { return targets->spawnedMobList.empty() && targets->spawnedBossMobList.empty(); };
  EXPECT_TRUE(RunUntil(isWon, 180)) << Outcome();
  Run(2.1f);
  EXPECT_EQ(spawner->NumDeathEnemy + spawner->NumBossEnemy, 12) << Outcome();
  EXPECT_EQ(spawner->NumBossEnemy, 1);
  EXPECT_EQ(castle->hmController->currentHp, castle->hmController->maxHp);
  EXPECT_EQ(spawner->EnemyContainer->ChildCount(), 0u) << "all bodies have been removed";
  float dealt = 0;
  for (const float sum : StatisticsManager::Instance()->SumDmg) dealt += sum;
  EXPECT_GE(dealt, 9 * 100 + 3 * 60) << "the statistics count all lost hit points";
}

TEST_F(WaveTest, AnUndefendedCastleFalls) {
  levels->day2 = 10;
  SpawnWave(8);
  EXPECT_TRUE(RunUntil([&] { return flow->isGameOver; }, 180)) << Outcome();
  EXPECT_EQ(castle->hmController->currentHp, 0u);
}

// Enemies that come the same way, on foot or flying, don't stand inside each other at the wall, even if they
// come in two groups.
TEST_F(WaveTest, EnemiesStormTheWallSideBySide) {
  for (const float height : {0.0f, 4.5f}) {
    std::vector<engine::Object*> enemies;
    engine::Object& secondGroup = spawner->EnemyContainer->AddChild("Group");
    for (int i = 0; i < 8; ++i) {
      enemies.push_back(
          Enemy({.damage = 0, .flyHeight = height}, {0, 0, 12 + static_cast<float>(i) * 1.5f}).object);
      if (i % 2) enemies.back()->SetParent(&secondGroup);
    }
    Run(12);
    std::vector<float> positions;
    for (const engine::Object* enemy : enemies) {
      EXPECT_LE(enemy->Position().z, 3);
      positions.push_back(enemy->Position().x);
    }
    std::ranges::sort(positions);
    for (size_t i = 1; i < positions.size(); ++i) EXPECT_GT(positions[i] - positions[i - 1], 0.7f);
  }
}

TEST_F(WaveTest, AFrozenEnemyKeepsOnlyThePlaceWhereItStands) {
  const auto arrive = [this] {
    EnemyMoveController& enemy = *Enemy({.damage = 0}, {0, 0, 12}).object->Get<EnemyMoveController>();
    RunUntil([&] { return enemy.object->Position().z <= 3; }, 10);
    return &enemy;
  };
  EnemyMoveController& first = *arrive();
  first.object->SetPosition({0, 0, 60});
  first.Freeze(100);
  EnemyMoveController& second = *arrive();
  EXPECT_LT(std::abs(second.object->Position().x), 0.1f) << "the first one's place at the wall is free again";
  for (const float distance : {3.0f, 3.5f}) {  // at its place, and shortly before
    second.object->SetPosition({0, 0, distance});
    second.Freeze(100);
    EXPECT_GT(std::abs(arrive()->object->Position().x), 0.7f)
        << "no enemy may stand inside the second one, frozen at " << distance;
  }
}

// In the crowd in front of the wall, enemies are often turned away from it.
TEST_F(WaveTest, AnEnemyThatDoesNotFaceTheWallStillAttacksIt) {
  const EnemyHpController& enemy = Enemy({}, {5, 0, 20});
  const auto& mover = *enemy.object->Get<EnemyMoveController>();
  RunUntil(
      [&] {
        if (mover.heroState == MoveBase::HeroState::AttackCastle) return true;
        enemy.object->LookAt({100, 0, enemy.object->Position().z});
        return false;
      },
      10);
  EXPECT_TRUE(RunUntil([&] { return castle->hmController->currentHp < castle->hmController->maxHp; }, 10));
  EXPECT_LT(std::abs(enemy.object->Position().x), 6);
}

}  // namespace
}  // namespace drask
