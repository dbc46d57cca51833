// The soldiers in front of the gate and on the walls: upgrades, deaths and revivals.
#include "game/roster/DeckTest.h"
#include "game/troops/TroopUpgrades.h"

namespace drask {
namespace {

class TroopTest : public DeckTest {
 protected:
  const TroopGear& GearOf(const engine::Ref<Object>& soldier) { return soldier->Get<ShapeData>()->Gear(); }
  size_t CountActive() {
    return std::ranges::count_if(units->TroopContainer->Children(), [](Object* o) { return o->IsActive(); });
  }
};

TEST_F(TroopTest, UpgradesSpawnSoldiersThatWalkOutOfTheGate) {
  Begin();
  for (levels->frontTroopLevel = 1; levels->frontTroopLevel < 10; levels->frontTroopLevel++)
    soldiers->UpgradeFrontTroop2(levels->frontTroopLevel);
  EXPECT_EQ(CountActive(), 6u);
  EXPECT_EQ(GearOf(soldiers->frontTroop[0][2])[0], 1);
  EXPECT_EQ(GearOf(soldiers->frontTroop[0][3])[0], 0);
  EXPECT_LT(soldiers->frontTroop[0][0]->Position().z, -3) << "the soldier starts behind the gate";
  Pass(8);
  EXPECT_EQ(soldiers->frontTroop[0][4]->Position(), glm::vec3(4, 0, 20));
}

TEST_F(TroopTest, DeadSoldiersReturnWhenABattleBegins) {
  Begin();
  levels->frontTroopLevel = 8;
  soldiers->SetSavedFrontTroop2(8);
  EXPECT_EQ(CountActive(), 6u);
  soldiers->frontTroop[0][1]->SetActive(false);
  soldiers->SetTroop();
  soldiers->SetTroop();
  Pass(0.3f);
  EXPECT_EQ(CountActive(), 6u);
  EXPECT_EQ(soldiers->frontTroop[0][1]->Position(), glm::vec3(1, 0, 20));
}

TEST_F(TroopTest, NoSoldierIsSpawnedWhileTheArmyIsAway) {
  Begin();
  Formations::Instance().frontTroopCase = 1;
  soldiers->SetSavedFrontTroop2(100);
  EXPECT_EQ(CountActive(), 0u);
}

TEST_F(TroopTest, CastleTroopUpgradesAddUnitsAndNeedAHigherCastle) {
  Begin();
  int level = 1;
  const auto grow = [&](int until) {
    for (; level < until; level++) wall->NewCastleTroopUpgrade(level);
  };
  grow(36);
  EXPECT_EQ(wall->troopUpLimit, 0);
  EXPECT_TRUE(wall->castleTroop[11]);
  EXPECT_FALSE(wall->castleTroop[12]);
  grow(37);
  EXPECT_EQ(wall->troopUpLimit, 22);
  for (const int castle : {21, 22}) {
    levels->castleLevel = castle;
    EXPECT_EQ(TroopUpgrades::Instance().IsForSale(UpgradeTarget::CastleTroop), castle == 22);
  }
  grow(150);
  EXPECT_EQ(wall->troopUpLimit, 97);
  const TroopGear grown = GearOf(wall->castleTroop[27]);

  world->pool.DespawnChildren(*units->CastleTroopContainer);
  wall->New2SetSavedCastleTroop(150);
  EXPECT_EQ(units->CastleTroopContainer->ChildCount(), 34u);
  EXPECT_EQ(GearOf(wall->castleTroop[27]), grown);
}

}  // namespace
}  // namespace drask
