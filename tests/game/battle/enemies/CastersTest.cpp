// Bosses that stop to cast, and hit all defenders around them.
#include "game/battle/ArmyTest.h"
#include "game/battle/enemies/EnemyCasters.h"
#include "game/battle/units/TimedEffects.h"

namespace drask {
namespace {

struct CastersTest : ArmyTest {};

TEST_F(CastersTest, ACastingBossHitsNearbyUnitsAndThenFightsOn) {
  int casters = 0;
  for (int i = 0; i < 2 * content::kBosses; ++i) {  // each twice: the second comes out of the pool
    const engine::Template& made = content::BossTemplate(i / 2);
    if (!world->pool.Prototype(made).Get<EnemyCaster>()) continue;
    ++casters;
    Object& enemy = Drask(made, {0, 0, 60});
    Object& near = FrontSoldier(0, {6, 0, 60});
    for (Object* unit : {&enemy, &near}) unit->Get<engine::NavAgent>()->speed = 0;
    near.Get<HPController>()->SetInv(true, 10);
    const engine::Ref<Object> victim = near;
    EXPECT_TRUE(RunUntil([&] { return !WalkerOf(enemy).effects->MayStrike(); }, 11)) << made.name;
    EXPECT_TRUE(RunUntil([&] { return !victim || HpOf(near) == 0; }, 4)) << made.name;
    EXPECT_TRUE(RunUntil([&] { return WalkerOf(enemy).effects->MayStrike(); }, 5)) << made.name;
    enemy.Get<EnemyHpController>()->ForceDeath();
    Run(3);
  }
  EXPECT_GT(casters, 1);
}

}  // namespace
}  // namespace drask
