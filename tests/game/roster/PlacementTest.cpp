// Decks as a player edits them: arrange, move, release, and find everything again after a restart.
#include "DeckTest.h"
#include "game/roster/Decks.h"
#include "game/roster/Parties.h"

namespace drask {
namespace {

class PlacementTest : public DeckTest {
 protected:
  void Place(int heroIdx, int slot) {
    arrangement->HeroPositionNum = slot;
    arrangement->UpdateHeroPlacement(heroIdx);
  }
};

TEST_F(PlacementTest, HeroesAndTowersKeepTheirPlacesAfterARestart) {
  Begin();
  wallet->mithril = 1e6f;
  Place(43, 5);
  Place(21, 0);
  arrangement->selectedTowerPositionIdx = 2;
  arrangement->UpdateTowerPlacement(0);
  levelUps->UpgradeHeroLevel(43);
  data->LocalMainSave();

  Begin();
  EXPECT_EQ(HeroOn(units->heroTroop[5]), 43);
  EXPECT_EQ(HeroOn(units->heroTroop[0]), 21);
  EXPECT_TRUE(units->towerTroop[2]);
  EXPECT_EQ(units->heroTroop[5]->Get<StatController>()->level, 2);
  EXPECT_EQ(units->heroTroop[5]->Get<StatController>()->finalDamage, 11);
  EXPECT_EQ(units->heroTroop[5]->Position(), glm::vec3(5, 0, 10));
}

TEST_F(PlacementTest, ASlotHoldsOneHeroAndAHeroOneSlot) {
  Begin();
  Place(43, 5);
  Place(21, 5);
  EXPECT_EQ(HeroOn(units->heroTroop[5]), 21);
  EXPECT_EQ(roster->heroDatas[43].placedIdx[0], -1);

  Place(21, 2);
  EXPECT_FALSE(units->heroTroop[5]);
  EXPECT_EQ(HeroOn(units->heroTroop[2]), 21);

  arrangement->UnarrangeHero();
  EXPECT_FALSE(units->heroTroop[2]);
  EXPECT_EQ(roster->heroDatas[21].placedIdx[0], -1);
  EXPECT_EQ(units->HeroContainer->ChildCount(), 0u) << "nobody is left over on the field";
}

TEST_F(PlacementTest, APreviewChangesNothing) {
  Begin();
  Place(43, 5);
  arrangement->SetHeroInPlace(21);
  arrangement->SetHeroInPlace(7);
  EXPECT_EQ(HeroOn(arrangement->TempHeroTroop), 7);
  EXPECT_EQ(units->HeroContainer->ChildCount(), 1u) << "a preview must not add to the army's strength";
  EXPECT_EQ(HeroOn(units->heroTroop[5]), 43);
  EXPECT_EQ(roster->heroDatas[7].placedIdx[0], -1);
  Place(7, 5);
  EXPECT_FALSE(arrangement->TempHeroTroop);
  EXPECT_EQ(units->HeroContainer->ChildCount(), 1u);
}

TEST_F(PlacementTest, TheStatsShownForAHeroMatchThoseAfterPlacement) {
  constexpr int kGeneral = 37, kTried = 3;  // the general raises the damage of all heroes on foot
  Begin();
  Place(kGeneral, 4);
  for (const int slot : {5, 4}) {  // beside the general, then in his slot
    arrangement->HeroPositionNum = slot;
    const float shownDamage = kCastleParty.StatsOf(kTried).finalDamage;
    EXPECT_EQ(shownDamage > 10, slot == 5);
    arrangement->UpdateHeroPlacement(kTried);
    EXPECT_EQ(units->heroTroop[slot]->Get<StatController>()->finalDamage, shownDamage);
  }
}

TEST_F(PlacementTest, EveryDeckKeepsItsOwnPlaces) {
  Begin();
  Place(43, 5);
  Decks::Instance().ChangeDeck(1);
  EXPECT_FALSE(units->heroTroop[5]);
  Place(43, 1);
  Decks::Instance().ChangeDeck(0);
  EXPECT_EQ(HeroOn(units->heroTroop[5]), 43);
  EXPECT_FALSE(units->heroTroop[1]);
  Decks::Instance().ChangeDeck(1);
  Decks::Instance().ChangeDungeonDeck(4);
  Decks::Instance().ChangeTdDeck(8);
  Begin();
  EXPECT_EQ(Decks::Instance().currentDeck, 1) << "the chosen deck must be saved";
  EXPECT_EQ(Decks::Instance().dungeonDeckIdx, 4);
  EXPECT_EQ(Decks::Instance().tdDeckIdx, 8);
}

TEST_F(PlacementTest, AFormationMovesTheHeroes) {
  Begin();
  Place(43, 5);
  Formations::Instance().FormType = 2;
  deck->FormationChangeTroop();
  EXPECT_EQ(units->heroTroop[5]->Position(), glm::vec3(5, 0, 12));
}

TEST_F(PlacementTest, OldSaveRecordsAreExtendedWithEmptyDecks) {
  Roster roster;
  roster.heroDatas = {{.items = {12, 40}, .placedIdx = {2, -1, 5}},
                      {.items = {1, 2, 3}, .placedIdx = {0, 1, 2, 3, 4, 0}},
                      {.placedIdx = {7, 1, 2, 3, 4}}};
  roster.CheckPlaceIdx();
  EXPECT_EQ(roster.heroDatas[0].items, (SharedList<int>{12, 40, -1}));
  EXPECT_EQ(roster.heroDatas[0].placedIdx, (SharedList<int>{2, -1, 5, -1, -1, -1, -1, -1, -1}));
  EXPECT_EQ(roster.heroDatas[1].placedIdx, (SharedList<int>{0, 1, 2, 3, 4, 0, -1, -1, -1}));
  EXPECT_EQ(roster.heroDatas[2].placedIdx, (SharedList<int>{7, 1, 2, -1, -1, -1, -1, -1, -1}));
}

TEST_F(PlacementTest, ATowerIsPaidOnceAndOnlyInFull) {
  Begin();
  constexpr int kFireTower = 1, kStatue = 6, kManaTower = 10;
  wallet->mithril = 599'999;
  wallet->gem = 100;
  levelUps->BuyTower(kFireTower);
  EXPECT_FALSE(roster->towerDatas[kFireTower].isHave);
  wallet->mithril = 1'300'000;
  for (int i = 0; i < 2; ++i) {
    levelUps->BuyTower(kFireTower);
    levelUps->BuyTower(kStatue);
    levelUps->BuyTower(kManaTower);
  }
  EXPECT_EQ(wallet->mithril, 700'000);
  EXPECT_EQ(wallet->gem, 0);
  for (const int tower : {kFireTower, kStatue, kManaTower}) EXPECT_TRUE(roster->towerDatas[tower].isHave);
}

}  // namespace
}  // namespace drask
