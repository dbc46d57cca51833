// Soldiers that attack a building which spawns enemies without end.
#include "game/battle/BattleTest.h"

namespace drask {
namespace {

using SiegeTest = BattleTest;

TEST_F(SiegeTest, AUnitAttackingABuildingTurnsOnlyToEnemiesInRange) {
  constexpr uint64_t kHp = 1'000'000;
  constexpr float kSearchSeconds = 4.5f;
  battles->Prepare<Battle>(Battle::State::Seige, Battlefield{.hasEndlessSpawns = true});
  const auto enemy = [this](const glm::vec3& position, const char* tag = "Enemy") {
    return &Enemy({.damage = 0, .hp = kHp, .speed = 0}, position, tag);
  };
  const auto targetOf = [](const HPController& unit) {
    return unit.object->Get<TankerMoveController>()->target->Get<EnemyHpController>();
  };
  EnemyHpController* building = enemy({0, 0, 30}, "EnemyBuilding");
  const HPController &soldier = Soldier({.hp = kHp, .range = 3}, {0, 0, 28}),
                     &archer = Soldier({.hp = kHp, .range = 20, .bullet = &kTestArrow}, {5, 0, 24});
  Run(1);
  EXPECT_EQ(targetOf(soldier), building);
  EXPECT_EQ(targetOf(archer), building);

  EnemyHpController* far = enemy({-6, 0, 34});
  Run(kSearchSeconds);
  EXPECT_EQ(targetOf(soldier), building) << "the enemy is out of the soldier's range";
  EXPECT_EQ(targetOf(archer), far);

  far->ForceDeath();
  EnemyHpController* beside = enemy({-3, 0, 28});
  Run(kSearchSeconds);
  EXPECT_EQ(targetOf(soldier), beside);

  enemy({-6, 0, 34});
  beside->ForceDeath();
  Run(1);
  EXPECT_EQ(targetOf(soldier), building) << "the soldier doesn't follow an enemy out of range";

  battles->Running()->areAllSpawned = true;
  auto& mover = *soldier.object->Get<TankerMoveController>();
  mover.SetAtkPos();
  EXPECT_EQ(mover.attackPos, building->object->Position())
      << "a go order leads to the building, though an enemy is left";
}

}  // namespace
}  // namespace drask
