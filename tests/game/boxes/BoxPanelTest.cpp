// Boxes are bought and opened by touch. Nothing is lost if the window closes meanwhile.
#include "game/WholeGame.h"
#include "game/boxes/BoxHall.h"
#include "game/boxes/BoxKinds.h"
#include "game/boxes/BoxPanel.h"
#include "game/core/Inventory.h"
#include "game/core/Roster.h"
#include "game/market/Wares.h"
#include "game/text/Lang.h"
#include "game/ui/BuyPanel.h"

namespace drask {
namespace {

class BoxPanelTest : public WholeGame {
 protected:
  void Enter(const GameData& record) {
    Open(record);
    boxes = BoxManager::Instance();
    panel = PanelOf<BoxPanel>();
    panel->Open();
    Pass(0.2f);
  }
  static GameData Boxes(int normal, int premium = 0) {
    GameData record = Day(5);
    record.numOfNormalBox = normal;
    record.numOfLweaponBox = premium;
    return record;
  }
  static int CardsOwned() {
    int cards = 0;
    for (const HeroData& hero : Roster::Instance().heroDatas) cards += hero.amountCard;
    return cards;
  }

  BoxManager* boxes = nullptr;
  BoxPanel* panel = nullptr;
};

TEST_F(BoxPanelTest, ABoxIsBoughtAndOpenedCardByCard) {
  GameData record = Boxes(0);
  record.gem = 10;
  Enter(record);
  Press(panel->offers[kNormalBox].buy);
  Press(PanelOf<BuyPanel>()->BuyAcceptBtn);
  Pass(0.1f);
  EXPECT_EQ(wallet->gem, 0);
  ASSERT_EQ(boxes->numNormalBox, 1);

  const int cards = CardsOwned();
  Press(panel->offers[kNormalBox].open);
  Pass(1);
  EXPECT_EQ(boxes->numNormalBox, 1) << "the box must still be closed";
  Pass(1.2f);
  EXPECT_EQ(boxes->numNormalBox, 0);
  EXPECT_GE(CardsOwned(), cards + 3);
  EXPECT_EQ(Inventory::Instance()->itemDatas.size(), 1);
  Pass(1);
  EXPECT_TRUE(panel->cards.front()->IsTurned());
  EXPECT_FALSE(panel->cards.back()->IsTurned());
  Pass(5);
  EXPECT_TRUE(panel->cards.back()->IsTurned());
  Press(panel->doneBtn);
  Press(panel->closeBtn);
  Pass(0.1f);
  EXPECT_FALSE(panel->IsOpen());
  EXPECT_TRUE(views->MainCamera->enabled());
  EXPECT_FALSE(BoxHall::Instance().IsOpen());
}

TEST_F(BoxPanelTest, ADoubleTapOnAChestOpensOneBox) {
  Enter(Boxes(2));
  engine::Interface& interface = *engine::Interface::Instance();
  const BoxHall& hall = BoxHall::Instance();
  const glm::vec3 chest = hall.chests[kNormalBox].body->Position() + glm::vec3(0, 0.5f, 0);
  const glm::vec2 viewportPoint(hall.camera->ToViewport(chest, interface.Screen()));
  const glm::vec2 seen = glm::vec2(viewportPoint.x, 1 - viewportPoint.y) * interface.Screen();
  for (int tap = 0; tap < 2; ++tap) {
    interface.FingerDown(0, seen);
    interface.FingerUp(0, seen);
  }
  Pass(2.5f);
  EXPECT_EQ(boxes->numNormalBox, 1) << "two quick taps must open only one box";
}

// If all heroes have all their stars, a box has no cards for them. The player is told before paying, here and
// in the market.
TEST_F(BoxPanelTest, ABoxWithNothingInItIsNotSold) {
  constexpr int kGems = 5000;
  GameData record = Boxes(0);
  record.numOfUniqueBox = 0;
  record.gem = kGems;
  for (HeroData& hero : record.heroDataList) hero.star = 7;
  Enter(record);
  const Lang& lang = Lang::Get();
  const auto refuses = [&](const std::string& why) {
    const bool isTold = dialogs->OkDialog->object->IsActive() && dialogs->OkDialog->content->Text() == why;
    dialogs->OkDialog->object->SetActive(false);
    return isTold && !PanelOf<BuyPanel>()->IsOpen() && wallet->gem == kGems;
  };
  for (const BoxKind kind : {kNormalBox, kUniqueBox, kLegendBox}) {
    const std::string& why =
        kind == kLegendBox ? lang.FullUniqueAndLegendaryBox() : lang.FullNormalAndUniqueBox();
    Press(panel->offers[kind].buy);
    EXPECT_TRUE(refuses(why)) << "box kind " << kind;
    for (const Ware& ware : Wares()) {
      if (ware.gems == 0 || ware.goods.front().kind != kBoxes[kind].rewardKind) continue;
      Buy(ware);
      EXPECT_TRUE(refuses(why)) << "market offer for " << ware.gems << " gems";
    }
  }
  Press(panel->offers[kPremiumItemBox].buy);
  EXPECT_TRUE(PanelOf<BuyPanel>()->IsOpen()) << "item boxes must still be sold";
}

// Ten taps in a row: the next box opens as soon as the last one has shown its cards.
TEST_F(BoxPanelTest, TapsHurryAnOpening) {
  Enter(Boxes(2));
  Press(panel->offers[kNormalBox].open);
  Pass(0.1f);
  for (int tap = 0; tap < 5; ++tap) Press(panel->skipStepBtn), Pass(0.1f);
  EXPECT_TRUE(panel->cards.back()->IsTurned());
  Press(panel->againBtn);
  Pass(0.1f);
  Press(panel->skipStepBtn);
  EXPECT_EQ(boxes->numNormalBox, 0);
}

TEST_F(BoxPanelTest, SkippingShowsAllCardsAndPressesNothingElse) {
  Enter(Boxes(2));
  Press(panel->offers[kNormalBox].open);
  Pass(0.1f);
  Press(panel->skipStepBtn);
  for (int click = 0; click < 2; ++click) {
    Click(*panel->turnAllBtn->object);
    Pass(0.1f);
    EXPECT_TRUE(panel->cards.back()->IsTurned());
    EXPECT_TRUE(panel->againBtn->object->IsActive());
  }
  EXPECT_EQ(boxes->numNormalBox, 1);
}

TEST_F(BoxPanelTest, TenBoxesOpenAtOnce) {
  Enter(Boxes(9, 12));
  Press(panel->offers[kNormalBox].openTen);  // one box is missing
  EXPECT_FALSE(boxes->isOpening);
  EXPECT_EQ(dialogs->AlertText->Text(), Lang::Get().NotEnoughChest());
  Press(panel->offers[kPremiumItemBox].openTen);
  Pass(4);
  EXPECT_EQ(boxes->numLweaponBox, 2);
  EXPECT_EQ(Inventory::Instance()->itemDatas.size(), 40);
  for (const ItemData& item : Inventory::Instance()->itemDatas) EXPECT_GE(item.rareness, 1);
  EXPECT_TRUE(panel->rows.back().cards.back()->object->IsActive());
  // Each item's card can be pressed to see its details.
  const BoxPanel::Row& last = panel->rows.back();
  Press(last.cards.front()->button);
  EXPECT_EQ(panel->captionTitle->Text(),
            Lang::Get().ItemNameNew(Inventory::Instance()->itemDatas[36].itemClass));
}

// Also if the program is killed during an opening.
TEST_F(BoxPanelTest, TheSaveRecordAlwaysHasTheBoxOrItsContents) {
  for (const float moment : {0.5f, 1.9f, 2.1f, 3.5f, 7.0f}) {
    Enter(Boxes(1));
    const int cards = CardsOwned();
    data->LocalMainSave();
    Press(panel->offers[kNormalBox].open);
    Pass(moment);
    const GameData saved = Stored();
    int kept = 0;
    for (const HeroData& hero : saved.heroDataList) kept += hero.amountCard;
    if (saved.numOfNormalBox == 1) {
      EXPECT_EQ(kept, cards) << "killed after " << moment << " s";
      EXPECT_TRUE(saved.itemDataList.empty());
    } else {
      EXPECT_GE(kept, cards + 3) << "killed after " << moment << " s";
      EXPECT_EQ(saved.itemDataList.size(), 1);
    }
    EXPECT_EQ(saved.numOfNormalBox, moment < 2 ? 1 : 0) << "killed after " << moment << " s";
  }
}

}  // namespace
}  // namespace drask
