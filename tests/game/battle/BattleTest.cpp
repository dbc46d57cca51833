// Whole battles at the castle: enemies walk in, fight who stands before the gate, and strike the wall.
#include "game/battle/BattleField.h"
#include "game/battle/units/SuicideBomb.h"

using namespace engine;

namespace drask {
namespace {

const Template kEnemyBolt{"Bolt", [](Object& o) { o.Add<EnemyArrow>(); }};
const Template kFireBall{"FireBall", [](Object& o) { o.Add<FireBall>(); }};

class WaveTest : public BattleTest {
 protected:
  void SpawnWave(int count) {
    for (int i = 0; i < count; ++i) {
      const glm::vec3 at(-20 + 4 * (i % 11), 0, 85 + 3 * (i / 11 % 3));
      if (i % 4 == 3) Enemy({.damage = 8, .hp = 60, .range = 15, .bullet = &kEnemyBolt}, at);
      else Enemy({.damage = 10, .hp = 100, .speed = 5}, at, i % 10 == 5 ? "BossEnemy" : "Enemy");
    }
  }
  void Defend(int count) {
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
  // Everything that a battle leaves behind, as one line.
  std::string Outcome() {
    float dealt = 0, taken = 0;
    for (const float sum : StatisticsManager::Instance()->SumDmg) dealt += sum;
    for (const float sum : StatisticsManager::Instance()->SumDef) taken += sum;
    return fmt::format("{} dead, {} dealt, {} taken, castle {}, exp {}",
                       wave->NumDeathEnemy + wave->NumBossEnemy, dealt, taken,
                       castle->hmController->currentHp, game->userExp);
  }
};

TEST_F(WaveTest, DefendersHoldAgainstASmallWave) {
  Defend(6);
  SpawnWave(12);
  const auto isWon = [&] { return wave->spawnedMobList.empty() && wave->spawnedBossMobList.empty(); };
  EXPECT_TRUE(RunUntil(isWon, 180)) << Outcome();
  Run(2.1f);
  EXPECT_EQ(wave->NumDeathEnemy + wave->NumBossEnemy, 12) << Outcome();
  EXPECT_EQ(wave->NumBossEnemy, 1);
  EXPECT_EQ(castle->hmController->currentHp, castle->hmController->maxHp);
  EXPECT_EQ(wave->EnemyContainer->ChildCount(), 0u) << "nobody lies about";
  float dealt = 0;
  for (const float sum : StatisticsManager::Instance()->SumDmg) dealt += sum;
  EXPECT_GE(dealt, 9 * 100 + 3 * 60) << "every hit point was taken by somebody";
}

TEST_F(WaveTest, AnUndefendedCastleFalls) {
  game->day2 = 10;
  SpawnWave(8);
  EXPECT_TRUE(RunUntil([&] { return game->isGameOver; }, 180)) << Outcome();
  EXPECT_EQ(castle->hmController->currentHp, 0u);
}

// An hour of constant fighting: nothing may pile up, and nobody may stand about for ever.
TEST_F(WaveTest, AnHourOfBattleLeavesNothingBehind) {
  game->day2 = 1;
  size_t objectsAfterWarmUp = 0, pooledAfterWarmUp = 0;
  constexpr int kMinutes = 60, kWave = 20;
  for (int minute = 0; minute < kMinutes; ++minute) {
    Defend(6);
    SpawnWave(kWave);
    const Ref<Object> someone = *wave->spawnedMobList.begin();
    Run(10);
    if (someone && someone->Get<EnemyHpController>()->currentHp > 0) {
      someone->Get<EnemyMoveController>()->Slow(50, 3);
      someone->Get<EnemyHpController>()->Poisoning(5, 1, 0);
      someone->Get<EnemyMoveController>()->Freeze(2);
    }
    Run(35);
    // Who is left fights to the end; then the field is cleared as between two battles.
    for (Object* container : {wave->EnemyContainer.Get(), troops->HeroContainer.Get()})
      for (Object* unit : std::vector<Object*>(container->Children())) {
        if (auto* enemy = unit->Get<EnemyHpController>()) enemy->ForceDeath();
        if (unit->Get<HPController>()) world->pool.Despawn(unit);
      }
    Run(15);
    EXPECT_EQ(wave->EnemyContainer->ChildCount(), 0u);
    EXPECT_TRUE(wave->spawnedMobList.empty());
    size_t objects = 0;
    for (const Object* child : world->Root().Children()) objects += 1 + child->ChildCount();
    if (minute == kMinutes / 4) {
      objectsAfterWarmUp = objects;
      pooledAfterWarmUp = world->pool.IdleCount();
    }
    if (minute > kMinutes / 4) {
      ASSERT_EQ(objects, objectsAfterWarmUp) << "in minute " << minute;
    }
  }
  EXPECT_EQ(wave->NumDeathEnemy + wave->NumBossEnemy, kMinutes * kWave);
  EXPECT_LE(world->pool.IdleCount(), pooledAfterWarmUp + 12);
  EXPECT_LT(world->routines.Count(), 10u);
}

}  // namespace
}  // namespace drask
