// The soldiers before the gate and on the walls, as they grow, fall and come back.
#include "game/roster/DeckTest.h"

namespace drask {
namespace {

class TroopTest : public DeckTest {
 protected:
  const TroopGear& GearOf(const engine::Ref<Object>& soldier) { return soldier->Get<ShapeData>()->Gear(); }
  size_t Standing() {
    return std::ranges::count_if(troops->TroopContainer->Children(), [](Object* o) { return o->IsActive(); });
  }
};

TEST_F(TroopTest, SoldiersWalkOutOneByOne) {
  Begin();
  for (levels->frontTroopLevel = 1; levels->frontTroopLevel < 10; levels->frontTroopLevel++)
    troops->UpgradeFrontTroop2(levels->frontTroopLevel);
  EXPECT_EQ(Standing(), 6u);
  EXPECT_EQ(GearOf(troops->frontTroop[0][2])[0], 1);
  EXPECT_EQ(GearOf(troops->frontTroop[0][3])[0], 0);
  EXPECT_LT(troops->frontTroop[0][0]->Position().z, -3) << "behind the gate";
  Pass(8);
  EXPECT_EQ(troops->frontTroop[0][4]->Position(), glm::vec3(4, 0, 20));
}

TEST_F(TroopTest, TheFallenStandAgainWhenABattleBegins) {
  Begin();
  levels->frontTroopLevel = 8;
  troops->SetSavedFrontTroop2(8);
  EXPECT_EQ(Standing(), 6u);
  troops->frontTroop[0][1]->SetActive(false);
  troops->SetTroop();
  troops->SetTroop();
  Pass(0.3f);
  EXPECT_EQ(Standing(), 6u);
  EXPECT_EQ(troops->frontTroop[0][1]->Position(), glm::vec3(1, 0, 20));
}

TEST_F(TroopTest, NobodyIsBornAway) {
  Begin();
  troops->frontTroopCase = 1;
  troops->SetSavedFrontTroop2(100);
  EXPECT_EQ(Standing(), 0u);
}

TEST_F(TroopTest, TheWallFillsAndAsksForAHigherCastle) {
  Begin();
  int level = 1;
  const auto grow = [&](int until) {
    for (; level < until; level++) troops->NewCastleTroopUpgrade(level);
  };
  grow(36);
  EXPECT_EQ(troops->troopUpLimit, 0);
  EXPECT_TRUE(troops->castleTroop[11]);
  EXPECT_FALSE(troops->castleTroop[12]);
  grow(37);
  EXPECT_EQ(troops->troopUpLimit, 22);
  grow(150);
  EXPECT_EQ(troops->troopUpLimit, 97);
  const TroopGear grown = GearOf(troops->castleTroop[27]);

  world->pool.DespawnChildren(*troops->CastleTroopContainer);
  troops->New2SetSavedCastleTroop(150);
  EXPECT_EQ(troops->CastleTroopContainer->ChildCount(), 34u);
  EXPECT_EQ(GearOf(troops->castleTroop[27]), grown);
}

}  // namespace
}  // namespace drask
