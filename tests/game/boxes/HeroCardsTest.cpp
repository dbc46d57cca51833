// Heroes are summoned, raised and fused through their panels.
#include "game/WholeGame.h"
#include "game/battle/defenders/CombatPower.h"
#include "game/boxes/FusionPanel.h"
#include "game/boxes/HeroCards.h"
#include "game/boxes/HeroCardsPanel.h"
#include "game/core/HeroKinds.h"
#include "game/core/Inventory.h"
#include "game/core/Roster.h"
#include "game/market/MarketPanel.h"
#include "game/modes/DungeonPanel.h"
#include "game/modes/WorldMapPanel.h"
#include "game/roster/CastleDeck.h"
#include "game/roster/PartyPanel.h"
#include "game/roster/SetHeroDetail.h"

namespace drask {
namespace {

class HeroCardsTest : public WholeGame {
 protected:
  // The soldiers' level is high enough for tanker heroes.
  static GameData Rich() {
    GameData record = Day(30);
    record.frontTroopLevel = 20;
    record.mithril = 1e6f;
    record.gem = 1000;
    record.MythicStoneNum = 150;
    return record;
  }
  void Enter(const GameData& record, int hero) {
    Open(record);
    panel = PanelOf<HeroCardsPanel>();
    panel->Open();
    panel->ShowHero(hero);
    Pass(0.1f);
  }
  static HeroData& Hero(int hero) { return Roster::Instance().heroDatas[hero]; }

  HeroCardsPanel* panel = nullptr;
};

TEST_F(HeroCardsTest, CardsSummonAHeroAndRaiseHisStar) {
  GameData record = Rich();
  record.heroDataList[3].amountCard = 7;
  Enter(record, 3);
  Press(panel->UpgradeStarBtn);
  EXPECT_TRUE(Hero(3).isHave);
  EXPECT_EQ(Hero(3).amountCard, 5);
  EXPECT_EQ(wallet->mithril, 1e6f - 5000);
  Press(panel->UpgradeStarBtn);
  EXPECT_EQ(Hero(3).star, 1) << "a double click summons him and no more";
  Pass(0.2f);
  Press(panel->UpgradeStarBtn);
  EXPECT_EQ(Hero(3).star, 2);
  EXPECT_EQ(Hero(3).amountCard, 1);
  EXPECT_EQ(wallet->gem, 1000 - 3);
  Pass(0.1f);
  EXPECT_FALSE(panel->UpgradeStarBtn->object->IsActive()) << "1 card of 9";
}

TEST_F(HeroCardsTest, ClosingTheHeroCardsPanelReopensThePreviousPanel) {
  Open(Rich());
  panel = PanelOf<HeroCardsPanel>();
  auto* map = PanelOf<WorldMapPanel>();
  map->Open();
  panel->OpenForHero(3);
  EXPECT_FALSE(map->IsOpen());
  Pass(0.1f);
  Press(panel->closeBtn);
  EXPECT_TRUE(map->IsOpen());
  map->Back();
  panel->Open();
  panel->Back();
  EXPECT_FALSE(map->IsOpen()) << "the previous panel must be reopened only once";
}

TEST_F(HeroCardsTest, AHeroConsumedByAFusionCannotJoinADungeonParty) {
  GameData record = Rich();
  for (const int source : FusionOf(66)->sources) {
    record.heroDataList[source].isHave = true;
    record.heroDataList[source].star = 7;
  }
  Open(record);
  PanelOf<DungeonPanel>()->Open();
  PartyPanel& party = *PanelOf<DungeonPanel>()->party->panel;
  party.OpenAtSlot(0);
  party.ShowHero(20);
  PanelOf<HeroCardsPanel>()->OpenForHero(20);
  ASSERT_TRUE(FusionHero(66));
  PanelOf<HeroCardsPanel>()->Back();
  Pass(0.1f);
  ASSERT_TRUE(party.IsOpen());
  TryToPress(*party.heroDetail->ArrangeBtn->object);
  EXPECT_EQ(Hero(20).placedIdx[kDungeonParty.firstDeck], -1);
}

// The hero gains levels while the question about joker cards is open.
TEST_F(HeroCardsTest, ANewStarDoesNotChangeTheHerosLevel) {
  GameData record = Rich();
  record.heroDataList[3].isHave = true;
  record.heroDataList[3].amountCard = 3;
  record.heroJokerCard = 5;
  Enter(record, 3);
  Press(panel->UpgradeStarBtn);
  Hero(3).level = 9;
  Press(dialogs->OkCancelDialog->ok);
  EXPECT_EQ(Hero(3).star, 2);
  EXPECT_EQ(Hero(3).level, 9);
  EXPECT_EQ(wallet->heroJokerCard, 4);
}

// Both heroes have enough cards, but a tanker hero can't be summoned until the soldiers are strong enough.
TEST_F(HeroCardsTest, TheHeroCardsPanelOpensWithAHeroWhoCanBeSummoned) {
  GameData record = Day(5);
  record.frontTroopLevel = 3;
  record.castleLevel = 2;  // one slot on the wall
  record.mithril = 1e6f;
  int tanker = 0, archer = 0;
  while (record.heroDataList[tanker].heroType != 0 || record.heroDataList[tanker].isHave) ++tanker;
  while (record.heroDataList[archer].heroType != 1 || record.heroDataList[archer].isHave) ++archer;
  record.heroDataList[tanker].amountCard = record.heroDataList[archer].amountCard = 2;
  Enter(record, tanker);
  EXPECT_TRUE(panel->requiredTroopLevel->object->IsActive());
  Press(panel->UpgradeStarBtn);
  EXPECT_FALSE(Hero(tanker).isHave);
  Press(dialogs->OkDialog->ok);
  panel->Close();
  panel->Open();
  Pass(0.1f);
  EXPECT_FALSE(panel->requiredTroopLevel->object->IsActive());
  Press(panel->UpgradeStarBtn);
  EXPECT_TRUE(Hero(archer).isHave);
}

TEST_F(HeroCardsTest, AHeroWithoutAFreePlaceIsSummonedOnlyAfterAWarning) {
  GameData record = Day(5);
  record.castleLevel = 3;
  record.mithril = 6000;
  HeroData &first = record.heroDataList[43], &second = record.heroDataList[45];
  first.isHave = true;
  first.placedIdx[0] = 0;
  second.amountCard = 2;
  Enter(record, 45);
  EXPECT_THAT(std::string(panel->warning->Text()), testing::HasSubstr("46"));
  Press(panel->UpgradeStarBtn);
  ASSERT_TRUE(dialogs->OkCancelDialog->object->IsActive());
  EXPECT_THAT(std::string(dialogs->OkCancelDialog->content->Text()), testing::HasSubstr("46"));
  Press(dialogs->OkCancelDialog->cancel);
  EXPECT_EQ(wallet->mithril, 6000);
  Press(panel->UpgradeStarBtn);
  Press(dialogs->OkCancelDialog->ok);
  EXPECT_TRUE(Hero(45).isHave);

  Enter(record, 0);
  panel->Close();
  panel->Open();
  EXPECT_EQ(panel->description->name->Text(), "Zere")
      << "the free hero comes first, though the soldiers are too weak";
  Hero(7).amountCard = 0;
  panel->Close();
  panel->Open();
  EXPECT_EQ(panel->description->name->Text(), "Eyes") << "else a hero that the player owns comes first";
}

// Some heroes can be summoned with their own cards only: their panels offer no joker cards.
TEST_F(HeroCardsTest, JokerCardsAreOfferedOnlyForHeroesThatCanUseThem) {
  GameData record = Rich();
  record.heroJokerCard = 2;
  constexpr int kMythicHero = 66;
  Enter(record, kMythicHero);
  for (const int hero : {kMythicHero, kHiddenHero, 3}) {
    panel->ShowHero(hero);
    EXPECT_EQ(panel->UpgradeStarBtn->object->IsActive(), hero == 3) << "hero " << hero;
  }
}

TEST_F(HeroCardsTest, TooFewGemsForAStarLeadToTheMarket) {
  GameData record = Rich();
  record.gem = 0;
  record.heroDataList[3].isHave = true;
  record.heroDataList[3].amountCard = 4;
  Enter(record, 3);
  Press(panel->UpgradeStarBtn);
  EXPECT_EQ(Hero(3).star, 1);
  EXPECT_EQ(Hero(3).amountCard, 4);
  Press(dialogs->OkCancelDialog->ok);
  EXPECT_TRUE(PanelOf<MarketPanel>()->IsOpen());
}

TEST_F(HeroCardsTest, ThreeHeroesFuseIntoAMythicOne) {
  GameData record = Rich();
  record.day2 = 60;
  ItemData weapon{.itemClass = 100, .itemIdx = 4, .isHave = true, .heroIdx = 31};
  record.itemDataList.push_back(weapon);
  record.nextItemIdx = 5;
  for (const int source : {31, 20, 50}) {
    HeroData& hero = record.heroDataList[source];
    hero.isHave = true;
    hero.star = 7;
    hero.level = 90;
  }
  record.heroDataList[20].star = 6;
  record.heroDataList[31].items = {4, -1, -1};
  record.heroDataList[31].placedIdx[0] = 2;
  Enter(record, 0);
  Press(panel->FusionPanelBtn);
  Pass(0.1f);
  auto* fusion = PanelOf<FusionPanel>();
  Press(fusion->FusionBtn);  // one of the three heroes is not ready
  EXPECT_FALSE(Hero(66).isHave);
  EXPECT_EQ(wallet->MythicStoneNum, 150);
  Press(dialogs->OkDialog->ok);

  Hero(20).star = 7;
  wallet->MythicStoneNum = 149;
  EXPECT_FALSE(FusionHero(66));
  Press(dialogs->OkCancelDialog->cancel);  // not to the market
  wallet->MythicStoneNum = 150;
  Press(fusion->FusionBtn);
  Pass(0.1f);
  EXPECT_TRUE(Hero(66).isHave);
  EXPECT_EQ(wallet->MythicStoneNum, 0);
  for (const int source : {31, 20, 50}) {
    EXPECT_FALSE(Hero(source).isHave);
    EXPECT_EQ(Hero(source).star, 1) << "or the next fusion would be free";
    EXPECT_EQ(Hero(source).level, 1);
  }
  EXPECT_EQ(Roster::Instance().NumSevenNormal + Roster::Instance().NumSevenLegendary, 0);
  EXPECT_EQ(Hero(31).placedIdx[0], -1);
  EXPECT_FALSE(CastleDeck::Instance().UnitOn(2));
  EXPECT_EQ(Hero(31).items[0], -1);
  const float shownPower = CombatPower::Instance().FrontCombatpower2;
  CombatPower::Instance().PostCalCombatPowFTroop();
  EXPECT_EQ(shownPower, CombatPower::Instance().FrontCombatpower2)
      << "the combat power must not include the fused heroes";
  EXPECT_EQ(Inventory::Instance()->FindItem(4)->heroIdx, -1);
  EXPECT_FALSE(fusion->FusionBtn->object->IsActive());
  Pass(3);
  EXPECT_FALSE(dialogs->OkDialog->object->IsActive()) << "the message must not cover the new hero at once";
  Pass(1);
  EXPECT_TRUE(dialogs->OkDialog->object->IsActive());
}

// The player could never get a mythic hero without a fusion.
TEST(Fusions, FusionsLeadToEveryMythicHeroAndNoOther) {
  for (int hero = 0; hero < kHeroKinds; ++hero)
    EXPECT_EQ(FusionOf(hero) != nullptr, HeroKindOf(hero).rareness == HeroKind::Mythic) << "hero " << hero;
}

TEST(HeroPrices, HeroPricesGrowWithStarsAndRareness) {
  EXPECT_EQ(SummonHeroCost(0, 3), 5'000);
  EXPECT_EQ(SummonHeroCost(1, 18), 20'000);
  EXPECT_EQ(SummonHeroCost(2, 27), 50'000);
  EXPECT_EQ(SummonHeroCost(3, 66), 100'000);
  EXPECT_EQ(SummonHeroCost(0, 7), 0);
  EXPECT_EQ(UpgradeHeroStarCost(1, 5), 30);
  EXPECT_EQ(UpgradeHeroStarCost(2, 6), 100);
}

}  // namespace
}  // namespace drask
