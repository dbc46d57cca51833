// The castle's hit points and mana: potions, slow recovery, and the fall of a lost castle.
#include "game/battle/BattleTest.h"
#include "game/core/Wallet.h"
#include "game/stats/GemUpgradeLevels.h"
#include "game/stats/StatLevels.h"

namespace drask {
namespace {

class CastlePoolsTest : public BattleTest {
 protected:
  CastleHpMpController& pools = *castle->hmController;
};

TEST_F(CastlePoolsTest, APotionIsPaidOnlyWhenItHelps) {
  levels->castleLevel = 100;
  castle->calculateCastleStat();  // 14,300 hit points and 400 mana
  struct Case {
    const char* what;
    int gems;
    uint64_t lostHp;
    int lostMp;
    void (CastleHpMpController::*drink)();
    int paid;
    uint64_t hp;
    int mp;
  };
  const Case cases[] = {
      {"too little is missing", 10, 2144, 0, &CastleHpMpController::UseHpPotion, 0, 12'156, 400},
      {"fifteen percent", 10, 5000, 0, &CastleHpMpController::UseHpPotion, 2, 11'445, 400},
      {"one gem is not enough", 1, 5000, 0, &CastleHpMpController::UseHpPotion, 0, 9300, 400},
      {"149 mana missing", 10, 0, 149, &CastleHpMpController::UseMpPotion, 0, 14'300, 251},
      {"150 mana missing", 10, 0, 150, &CastleHpMpController::UseMpPotion, 2, 14'300, 400},
  };
  for (const Case& c : cases) {
    pools.ResetHpMp();
    pools.GetTrueDamage(static_cast<int>(c.lostHp));
    pools.UseMp(c.lostMp);
    Wallet::Instance().SetGem(c.gems);
    std::invoke(c.drink, pools);
    EXPECT_EQ(Wallet::Instance().GetGem(), c.gems - c.paid) << c.what;
    EXPECT_EQ(pools.currentHp, c.hp) << c.what;
    EXPECT_EQ(pools.currentMp, c.mp) << c.what;
  }
}

TEST_F(CastlePoolsTest, ManaBoughtInTheTownRaisesTheMaximum) {
  levels->castleLevel = 100;
  GemUpgradeLevels::Instance().purchaseMpLv = 3;
  castle->calculateCastleStat();
  EXPECT_EQ(pools.maxMp, 400 + 45);
}

TEST_F(CastlePoolsTest, StatPointsStrengthenTheCastle) {
  levels->castleLevel = 100;
  castle->calculateCastleStat();
  const float hpRegen = castle->hpRegenSpeed, mpRegen = castle->mpRegenSpeed;
  StatLevels& points = StatLevels::Instance();
  points.MaxCastleHpLv = 10;
  points.MaxManaLv = 20;
  points.CastleDefenseLv = 30;
  points.CastleHpRegenLv = 40;
  points.ManaRegenLv = 50;
  castle->calculateCastleStat();
  EXPECT_EQ(pools.maxHp, 18'590u);
  EXPECT_EQ(pools.maxMp, 480);
  EXPECT_FLOAT_EQ(pools.castleArmor, 165);
  EXPECT_FLOAT_EQ(castle->hpRegenSpeed, hpRegen * 2.2f);
  EXPECT_FLOAT_EQ(castle->mpRegenSpeed, mpRegen * 1.5f);
}

TEST_F(CastlePoolsTest, TheCastleRecoversEverySevenSecondsOfBattle) {
  pools.GetTrueDamage(100);
  pools.UseMp(50);
  const uint64_t hp = pools.currentHp;
  const int mp = pools.currentMp;
  Run(10);
  EXPECT_EQ(pools.currentHp, hp) << "the castle doesn't recover between battles";
  castle->RegenerateHpMp();
  Run(6.9f);
  EXPECT_EQ(pools.currentHp, hp);
  Run(0.2f);
  EXPECT_EQ(pools.currentHp, hp + 10);
  EXPECT_EQ(pools.currentMp, mp + 5);
  castle->StopRegenHpMpCoroutine();
  castle->RegenerateMp();
  Run(7.1f);
  EXPECT_EQ(pools.currentHp, hp + 10) << "away from the castle, only mana recovers";
  EXPECT_EQ(pools.currentMp, mp + 10);
  pools.RecoverHp(1'000'000);
  pools.RecoverMp(1'000'000);
  EXPECT_EQ(pools.currentHp, pools.maxHp) << "hit points stop at the maximum";
  EXPECT_EQ(pools.currentMp, pools.maxMp);
}

TEST_F(CastlePoolsTest, ALostCastleSinksAndStandsAgain) {
  engine::Object& model = world->Root().AddChild("Model");
  castle->CastleContainer = model;
  castle->SinkCastle();
  Run(0.9f);
  EXPECT_EQ(model.Position().y, 0);
  Run(4, 0.1f);  // however long the frames are
  EXPECT_NEAR(model.Position().y, -5, 0.25f);
  castle->SinkCastle();
  Run(2);
  castle->StopSinkCastle();
  castle->ResetCastlePosition();
  Run(2);
  EXPECT_EQ(model.Position(), glm::vec3(0));
}

}  // namespace
}  // namespace drask
