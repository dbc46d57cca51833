// Buying levels with mithril: the prices, the limits, and the button that buys ten levels.
#include "DeckTest.h"
#include "game/roster/Parties.h"
#include "game/ui/DespawnUpgradeBtn.h"

namespace drask {
namespace {

class LevelUpTest : public DeckTest {
 protected:
  HeroData& Hero(int heroIdx) { return roster->heroDatas.Items()[heroIdx]; }
  engine::Ref<DespawnUpgradeBtn> TenLevelButton() {
    Object& panel = world->Root().AddChild("Panel");
    Object& button = panel.AddChild("Ten");
    button.SetActive(false);
    button.Add<engine::Button>();
    return button.Add<DespawnUpgradeBtn>();
  }
};

TEST_F(LevelUpTest, HeroLevelPricesDependOnLevelRarenessAndDiscountStat) {
  Begin();
  struct Row {
    int level, rareness, savings, amount, price;
  };
  for (const Row& row :
       {Row{1, 0, 0, 1, 500}, Row{1, 1, 0, 1, 1000}, Row{1, 0, 20, 1, 450}, Row{1, 0, 1, 1, 498},
        Row{1, 0, 0, 10, 9500}, Row{1499, 3, 0, 1, 601'200}, Row{1, 0, 0, 0, 0}}) {
    Hero(3).level = row.level;
    Hero(3).rareness = row.rareness;
    stats->HeroUpSaveLv = row.savings;
    EXPECT_EQ(levelUps->HeroUpgradeCost(3, row.amount), row.price)
        << "level " << row.level << ", discount level " << row.savings;
  }
}

TEST_F(LevelUpTest, AHeroLevelIsNotSoldWithoutEnoughMithril) {
  Begin();
  wallet->mithril = 499;
  Hero(3).rareness = 0;
  levelUps->UpgradeHeroLevel(3);
  EXPECT_EQ(Hero(3).level, 1);
  EXPECT_EQ(wallet->mithril, 499);
}

TEST_F(LevelUpTest, TheLastHeroLevelsAreBoughtOneByOne) {
  Begin();
  wallet->mithril = 1e9f;
  Hero(3).level = 1489;
  levelUps->UpgradeHeroLevel(3, 10, 1);
  EXPECT_EQ(Hero(3).level, 1499);
  levelUps->UpgradeHeroLevel(3, 10, 1);
  EXPECT_EQ(Hero(3).level, 1499);
  levelUps->UpgradeHeroLevel(3);
  levelUps->UpgradeHeroLevel(3);
  EXPECT_EQ(Hero(3).level, 1500);
}

TEST_F(LevelUpTest, TwoQuickPurchasesShowTheTenLevelButton) {
  Begin();
  wallet->mithril = 1e9f;
  const auto button = levelUps->HeroLevelup10Btn = TenLevelButton();
  levelUps->UpgradeHeroLevel(3);
  Pass(2.5f);
  levelUps->UpgradeHeroLevel(3);
  EXPECT_FALSE(button->IsShown()) << "the second purchase came too late";
  levelUps->UpgradeHeroLevel(3);
  ASSERT_TRUE(button->IsShown());
  button->object->Get<engine::Button>()->Click();
  EXPECT_EQ(Hero(3).level, 14);
  Pass(2);
  EXPECT_TRUE(button->IsShown());
  Pass(1.5f);
  EXPECT_FALSE(button->IsShown()) << "an unused button must disappear";
}

TEST_F(LevelUpTest, ANewLevelRaisesTheStatsOfAHeroOutsideTheDeck) {
  Begin();
  wallet->mithril = 1e6f;
  arrangement->SetHeroInPlace(3);
  levelUps->UpgradeHeroLevel(3);
  EXPECT_EQ(kCastleParty.StatsOf(3).finalDamage, 11);
}

TEST_F(LevelUpTest, LevelsBoughtInTheDungeonPanelApplyAtTheCastleAtOnce) {
  Begin();
  wallet->mithril = 1e6f;
  arrangement->HeroPositionNum = 5;
  arrangement->UpdateHeroPlacement(3);
  levelUps->HeroLevelup10BtnDg = TenLevelButton();
  levelUps->UpgradeHeroLevel(3);
  EXPECT_EQ(units->heroTroop[5]->Get<StatController>()->finalDamage, 11);
}

TEST_F(LevelUpTest, HeroesAndSoulsOfferNoTenLevelsNearTheirHighestLevel) {
  Begin();
  wallet->mithril = 1e9f;
  const auto heroes = levelUps->HeroLevelup10Btn = TenLevelButton();
  const auto souls = levelUps->SoulLevelup10Btn = TenLevelButton();
  for (const bool areLeft : {true, false}) {
    Hero(3).level = areLeft ? 1487 : 1488;
    levels->soulTroopLevel1 = areLeft ? 188 : 189;
    for (int i = 0; i < 2; ++i) {
      levelUps->UpgradeHeroLevel(3);
      levelUps->UpgradeSoulLevel(0);
    }
    EXPECT_EQ(heroes->IsShown(), areLeft);
    EXPECT_EQ(souls->IsShown(), areLeft);
  }
}

TEST_F(LevelUpTest, ResettingStatPointsLowersTheLevelsOfPlacedSoulsAtOnce) {
  Begin();
  stats->GolemSoulLv = 5;
  deck->isGetSoul1 = true;
  deck->SoulTroopArrange(0);
  const auto* stat = units->soulTroop[0]->Get<StatController>();
  EXPECT_EQ(stat->level, 16);
  stats->ResetUserStatUI();
  EXPECT_EQ(stat->level, 1);
}

TEST_F(LevelUpTest, SoulLevelsAndPricesDependOnTheSoulsForm) {
  Begin();
  wallet->mithril = 1e9f;
  stats->SuperImplingSoulLv = 3;
  stats->ImplingSoulLv = 2;
  levels->soulTroopLevel4 = 10;
  levels->sSoulTroopLevel4 = 9;
  deck->isGetSoul4 = true;
  deck->SoulTroopArrange(3);
  EXPECT_EQ(units->soulTroop[3]->Get<StatController>()->level, 17);
  EXPECT_EQ(levelUps->SoulUpgradeCost(3), 360'000);
  deck->isGetSImpling = true;
  deck->SoulTroopArrange(3);
  EXPECT_EQ(levelUps->SoulUpgradeCost(3), 490'000);
  levelUps->UpgradeSoulLevel(3);
  EXPECT_EQ(units->soulTroop[3]->Get<StatController>()->level, 17);

  EXPECT_EQ(levelUps->SoulUpgradeCost(0, 10), 2'450'000);
  levels->soulTroopLevel1 = 190;
  levelUps->UpgradeSoulLevel(0, 10);
  EXPECT_EQ(levels->soulTroopLevel1, 200);
  levelUps->UpgradeSoulLevel(0);
  EXPECT_EQ(levels->soulTroopLevel1, 200);
}

}  // namespace
}  // namespace drask
