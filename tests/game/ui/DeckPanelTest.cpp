// Lining up the castle's deck with the finger: who is placed, raised and released stands there after a
// restart.
#include "game/battle/units/HeroInfo.h"
#include "game/roster/DeckPanel.h"
#include "game/roster/LineUp.h"
#include "game/roster/TroopManager.h"
#include "game/stats/StatController.h"
#include "game/ui/PanelTest.h"

using namespace engine;

namespace drask {
namespace {

constexpr int kTanker = 3, kArcher = 43, kTankerStatue = 6;

class DeckPanelTest : public PanelTest {
 protected:
  void Play(const GameData& record) {
    PanelTest::Play(record);
    deck = world->Root().GetInChildren<DeckPanel>();
    troops = TroopManager::Instance();
  }
  static GameData Owner() {
    GameData record = Day(60);
    record.castleLevel = 200;
    record.frontTroopLevel = 200;
    record.mithril = 1e6f;
    for (int hero : {kTanker, kArcher}) record.heroDataList.Items()[hero].isHave = true;
    record.towerDatas.Items()[kTankerStatue].isHave = true;
    return record;
  }
  void Choose(int slot, int candidate) {
    Press(deck->slots[slot]->button);
    Pass(0.1f);
    Press(*deck->candidates->CellOf(candidate));
    Pass(0.1f);
  }
  static int HeroOn(const Ref<Object>& unit) { return unit ? unit->Get<HeroInfo>()->m_heroIdx : -1; }

  DeckPanel* deck = nullptr;
  TroopManager* troops = nullptr;
};

TEST_F(DeckPanelTest, WhoIsPlacedAndRaisedStandsThereAfterARestart) {
  Play(Owner());
  Press(*ui->TroopArrangementBtn);
  Pass(0.5f);
  Choose(0, 0);
  Press(deck->arrange);
  EXPECT_EQ(HeroOn(troops->heroTroop[0]), kArcher);

  Choose(5, 0);
  Press(deck->arrange);
  Press(deck->levelUp);
  Press(deck->levelUp);
  Press(troops->HeroLevelup10Btn);
  EXPECT_EQ(troops->heroDatas[kTanker].level, 13);

  Press(deck->slots[0]->button);
  Press(deck->arrange);
  EXPECT_EQ(HeroOn(troops->heroTroop[0]), -1) << "released";
  Press(deck->closeBtn);
  data->LocalMainSave();

  Play(Stored());
  EXPECT_EQ(HeroOn(troops->heroTroop[5]), kTanker);
  EXPECT_EQ(HeroOn(troops->heroTroop[0]), -1);
  EXPECT_EQ(troops->heroTroop[5]->Get<StatController>()->level, 13);
}

TEST_F(DeckPanelTest, AClosedSlotTellsWhatItNeeds) {
  Play(Owner());
  Press(*ui->TroopArrangementBtn);
  Pass(0.5f);
  Press(deck->slots[6]->button);
  EXPECT_EQ(ui->AlertText->Text(), Lang::Get().F3Tooltip());
  EXPECT_FALSE(deck->sheet->IsActive());
}

TEST_F(DeckPanelTest, TheTenLevelsOnOfferAreThoseOfTheHeroOnShow) {
  GameData record = Owner();
  record.heroDataList.Items()[7].isHave = true;
  Play(record);
  Press(*ui->TroopArrangementBtn);
  Pass(0.5f);
  Choose(4, 0);
  Press(deck->levelUp);
  Press(deck->levelUp);
  ASSERT_TRUE(troops->HeroLevelup10Btn->IsOffered());
  Press(*deck->candidates->CellOf(1));
  EXPECT_FALSE(troops->HeroLevelup10Btn->IsOffered());
}

TEST_F(DeckPanelTest, ATowerSharesItsBonusWhileItStands) {
  Play(Owner());
  Press(*ui->TroopArrangementBtn);
  Pass(0.5f);
  Choose(8, 1);
  EXPECT_EQ(game->tankerTowerBonusArmor, 0) << "only tried";
  Press(deck->arrange);
  Pass(0.1f);
  EXPECT_EQ(game->tankerTowerBonusArmor, 10);
  Press(deck->levelUp);
  EXPECT_EQ(game->tankerTowerBonusArmor, 20);

  Choose(8, 0);
  Choose(9, 1);  // tried on another slot while it stands on the first
  Press(deck->closeBtn);
  Pass(0.1f);
  EXPECT_EQ(game->tankerTowerBonusArmor, 20);
}

TEST_F(DeckPanelTest, ATriedTowerShowsWhatALevelBringsAndTakesOrders) {
  Play(Owner());
  Press(*ui->TroopArrangementBtn);
  Pass(0.5f);
  Choose(8, 0);
  const std::string before = deck->stats->Text();
  Press(deck->levelUp);
  EXPECT_NE(deck->stats->Text(), before);
  Press(deck->priority);
  EXPECT_EQ(troops->towerDatas[0].mode, 1);
  EXPECT_EQ(deck->priorityText->Text(), Lang::Get().Boss());
  Choose(8, 1);
  EXPECT_FALSE(deck->priority->object->IsActive()) << "a statue shoots at nobody";
}

TEST_F(DeckPanelTest, AFreshStartEmptiesEveryDeck) {
  GameData record = Owner();
  record.heroDataList.Items()[kTanker].placedIdx = {5, -1, 4, 2, -1, -1, 0, -1, -1};
  record.towerDatas.Items()[kTankerStatue].placedIdx = {0, 1, 2, -1};
  Play(record);
  EXPECT_EQ(HeroOn(troops->heroTroop[5]), kTanker);
  Press(*ui->TroopArrangementBtn);
  Pass(0.5f);
  Press(*world->FindByName("ResetHeroes"));
  EXPECT_EQ(HeroOn(troops->heroTroop[5]), kTanker) << "asked first";
  Press(ui->OkCancelDialog->ok);
  EXPECT_FALSE(troops->heroTroop[5]);
  EXPECT_FALSE(troops->towerTroop[0]);
  for (const int slot : troops->heroDatas[kTanker].placedIdx) EXPECT_EQ(slot, -1);
  EXPECT_FALSE(deck->slots[5]->portrait->object->IsActive());
}

TEST_F(DeckPanelTest, TheChosenFormationIsKept) {
  Play(Owner());
  Press(ui->LineUpBtn);
  Pass(0.5f);
  const LineUp& lineUp = *ui->LineUpPanel->Get<LineUp>();
  Press(lineUp.choices[2].button);
  EXPECT_TRUE(lineUp.choices[2].done->IsActive());
  EXPECT_FALSE(lineUp.choices[0].done->IsActive());
  data->LocalMainSave();
  EXPECT_EQ(Stored().FormType, 2);
}

}  // namespace
}  // namespace drask
