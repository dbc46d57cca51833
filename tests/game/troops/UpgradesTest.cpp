// What the player buys with mithril in the castle view and in the town.
#include "game/battle/units/StatController.h"
#include "game/castle/CastleManager.h"
#include "game/text/Lang.h"
#include "game/troops/CastleTroop.h"
#include "game/troops/FrontTroop.h"
#include "game/troops/TroopUpgrades.h"
#include "game/ui/PanelTest.h"

namespace drask {
namespace {

class UpgradesTest : public PanelTest {};

// A price that ends in a half is rounded to the even number.
TEST_F(UpgradesTest, EachDiscountLevelReducesUpgradePricesByHalfAPercent) {
  struct Case {
    int level, base, saving, price;
  };
  for (const Case& example : {Case{1, 100, 0, 200}, Case{1, 50, 0, 100}, Case{1, 50, 1, 100},
                              Case{1, 50, 3, 98}, Case{99, 100, 20, 9000}})
    EXPECT_EQ(UpgradePrice(example.level, example.base, example.saving), example.price);
}

TEST_F(UpgradesTest, TheFirstPressBuysTheFirstArcher) {
  Play();
  wallet->mithril = 1000;
  Press(*hud->CastleTroopUpgradeBtnObj);
  EXPECT_EQ(levels->castleTroopLevel, 2);
  EXPECT_EQ(wallet->mithril, 900);
  EXPECT_EQ(hud->CastleTroopLevelText->Text(), "2");
  EXPECT_EQ(hud->CastleTroopUpgradeCost->Text(), "150");
}

TEST_F(UpgradesTest, TwoQuickPressesShowTheButtonForTenLevels) {
  Play();
  wallet->mithril = 10000;
  const engine::Object& tenLevelButton = *hud->CastleUpgradeBtnObj10;
  Press(*hud->CastleUpgradeBtnObj);
  Pass(2.2f);
  Press(*hud->CastleUpgradeBtnObj);
  EXPECT_FALSE(tenLevelButton.IsActive());
  Pass(1.8f);
  Press(*hud->CastleUpgradeBtnObj);
  EXPECT_TRUE(tenLevelButton.IsActive());
  EXPECT_EQ(tenLevelButton.GetInChildren<engine::Label>()->Text(),
            "9,500");  // from level 4: 500 + 600 + … + 1400
  wallet->mithril = 9499;
  Press(tenLevelButton);
  EXPECT_EQ(levels->castleLevel, 4);
  wallet->mithril = 9500;
  Press(tenLevelButton);
  EXPECT_EQ(levels->castleLevel, 14);
  EXPECT_EQ(wallet->mithril, 0);
  Pass(3.2f);
  EXPECT_FALSE(tenLevelButton.IsActive());
}

TEST_F(UpgradesTest, CastleAndTroopsOfferNoTenLevelsNearTheirHighestLevel) {
  Play();
  for (BuildingData& building : buildings->buildingData) building.isHave = true;
  struct Case {
    int& level;
    const engine::Object &button, &tenLevelButton;
    int lastOffer;
  };
  for (const Case& example :
       {Case{levels->castleLevel, *hud->CastleUpgradeBtnObj, *hud->CastleUpgradeBtnObj10, 2990},
        Case{levels->castleTroopLevel, *hud->CastleTroopUpgradeBtnObj, *hud->CastleTroopUpgradeBtnObj10,
             2989},
        Case{levels->frontTroopLevel, *hud->FrontTroopUpgradeBtnObj, *hud->FrontTroopUpgradeBtnObj10, 2989}})
    for (const int level : {example.lastOffer, example.lastOffer + 1}) {
      wallet->mithril = 1e9f;
      example.level = level - 2;
      Press(example.button);
      Press(example.button);
      EXPECT_EQ(example.level, level);
      EXPECT_EQ(example.tenLevelButton.IsActive(), level == example.lastOffer) << level;
      Pass(4);
    }
}

TEST_F(UpgradesTest, ANewLevelStrengthensTheCastleOrItsTroopAtOnce) {
  GameData record = Day(60);
  record.mithril = 1e6f;
  record.castleLevel = record.castleTroopLevel = record.frontTroopLevel = 50;
  record.buildingDataList[building::SpearCamp].isHave = true;
  Play(record);
  const auto& archer = *CastleTroop::Instance().castleTroop[0]->Get<StatController>();
  const auto& soldier = *FrontTroop::Instance().frontTroop[0][0]->Get<StatController>();
  const auto& castle = *CastleManager::Instance()->hmController;
  const float archersDamage = archer.finalDamage, soldiersDamage = soldier.finalDamage;
  const uint64_t castlesHp = castle.maxHp;
  Press(*hud->CastleTroopUpgradeBtnObj);
  Press(*hud->FrontTroopUpgradeBtnObj);
  Press(*hud->CastleUpgradeBtnObj);
  EXPECT_GT(archer.finalDamage, archersDamage);
  EXPECT_GT(soldier.finalDamage, soldiersDamage);
  EXPECT_GT(castle.maxHp, castlesHp);
}

TEST_F(UpgradesTest, ADiscountStatChangesThePriceAtOnceInBothDirections) {
  GameData record = Day(5);
  record.userLevel = 21;
  record.FrontUpSaveLv = 20;
  record.frontTroopLevel = 100;
  Play(record);
  EXPECT_EQ(hud->FrontTroopUpgradeCost->Text(), "4,545");
  stats->ResetUserStatUI();
  EXPECT_EQ(hud->FrontTroopUpgradeCost->Text(), "5,050");
  levels->userStatPoints = 20;
  stats->FrontUpSaveUp(/*buysAll=*/true);
  EXPECT_EQ(hud->FrontTroopUpgradeCost->Text(), "4,545");
}

TEST_F(UpgradesTest, TroopUpgradesStopUntilTheirBuildingIsOwned) {
  struct Case {
    std::vector<int> owned;
    int from, amount, until;
  };
  Play();
  levels->castleLevel = 3000;
  for (const Case& example :
       {Case{{}, 1, 1, 1}, Case{{1}, 60, 1, 61}, Case{{1}, 61, 1, 61}, Case{{1}, 80, 10, 85},
        Case{{1, 2}, 174, 10, 175}, Case{{1, 2, 3}, 175, 1, 176}}) {
    for (BuildingData& building : buildings->buildingData)
      building.isHave = std::ranges::count(example.owned, building.buildingIdx) > 0;
    wallet->mithril = 1e7f;
    levels->frontTroopLevel = example.from;
    EXPECT_EQ(TroopUpgrades::Instance().IsForSale(UpgradeTarget::FrontTroop, example.amount),
              example.until > example.from)
        << example.from;
    TroopUpgrades::Instance().FrontTroopUpgrade(example.amount);
    EXPECT_EQ(levels->frontTroopLevel, example.until) << example.from;
  }
  for (const Case& example : {Case{{}, 55, 1, 55}, Case{{0}, 55, 1, 56}, Case{{0}, 125, 10, 132},
                              Case{{0}, 131, 1, 131}, Case{{0, 7}, 131, 1, 132}}) {
    for (BuildingData& building : buildings->buildingData)
      building.isHave = std::ranges::count(example.owned, building.buildingIdx) > 0;
    wallet->mithril = 1e7f;
    levels->castleTroopLevel = example.from;
    EXPECT_EQ(TroopUpgrades::Instance().IsForSale(UpgradeTarget::CastleTroop, example.amount),
              example.until > example.from)
        << example.from;
    TroopUpgrades::Instance().CastleTroopUpgrade(example.amount);
    EXPECT_EQ(levels->castleTroopLevel, example.until) << example.from;
  }
}

TEST_F(UpgradesTest, ABuildingIsPaidOnce) {
  Play();
  wallet->mithril = 7499;
  buildings->PurchaseBuilding(0);
  EXPECT_FALSE(buildings->buildingData[0].isHave);
  wallet->mithril = 20000;
  buildings->PurchaseBuilding(0);
  buildings->PurchaseBuilding(0);
  EXPECT_TRUE(buildings->buildingData[0].isHave);
  EXPECT_EQ(wallet->mithril, 12500);
}

TEST_F(UpgradesTest, TheVaultKeepsWhatTheMineYieldedWhileThePlayerWasAway) {
  struct Case {
    int hours, gemMiners;
    bool ownsVault, isUnlimited;
    int64_t mithril;
    int gems;
  };
  for (const Case& example : {Case{1, 0, true, false, 16000, 0}, Case{1, 1, true, true, 24480, 2},
                              Case{1, 0, false, false, 0, 0}, Case{-1, 0, true, false, 0, 0}}) {
    GameData record = Day(20);
    record.buildingDataList[building::Mine].isHave = true;
    record.buildingDataList[building::Vault].isHave = example.ownsVault;
    record.MinerLevel = record.StorageLevel = 1;
    record.NumGemMiner = example.gemMiners;
    record.isAutoHarvestPurchased = example.isUnlimited;
    record.LastExitTime = static_cast<int>(now) - example.hours * 3600;
    Play(record);
    const bool isOffered = example.mithril > 0;
    ASSERT_EQ(offline->GetOfflineRewardPanel->IsActive(), isOffered) << example.hours;
    if (!isOffered) continue;
    const float before = wallet->mithril;
    Press(offline->OfflineCollectBtn);
    EXPECT_NEAR(wallet->mithril - before, example.mithril, 70);  // a few seconds may pass
    EXPECT_EQ(wallet->gem, example.gems);
    EXPECT_FALSE(offline->GetOfflineRewardPanel->IsActive());
  }
}

}  // namespace
}  // namespace drask
