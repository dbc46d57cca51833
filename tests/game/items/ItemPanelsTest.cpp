// The panels of the bag, the smith and the guardian stones, used by their buttons.
#include "game/battle/defenders/CombatPower.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/units/StatController.h"
#include "game/core/Inventory.h"
#include "game/core/OwnedBuildings.h"
#include "game/core/Roster.h"
#include "game/items/BagPanel.h"
#include "game/items/ItemTables.h"
#include "game/items/RewardManager.h"
#include "game/items/Smith.h"
#include "game/items/SmithPanel.h"
#include "game/items/StonePanel.h"
#include "game/items/Wearing.h"
#include "game/quests/QuestManager.h"
#include "game/roster/DeckPanel.h"
#include "game/roster/SetHeroDetail.h"
#include "game/town/TownBuildings.h"
#include "game/town/TownPanels.h"
#include "game/ui/PanelTest.h"

namespace drask {
namespace {

constexpr int kTanker = 3, kOther = 4;

class ItemPanelsTest : public PanelTest {
 protected:
  void Play(const GameData& record) {
    PanelTest::Play(record);
    owned = Inventory::Instance();
    rewards = RewardManager::Instance();
    smith = PanelOf<SmithPanel>();
    bag = PanelOf<BagPanel>();
    units = &FieldUnits::Instance();
    roster = &Roster::Instance();
  }
  static GameData RecordWithSmith() {
    GameData record = Day(60);
    record.mithril = 1e6f;
    record.gem = 1000;
    record.castleLevel = record.frontTroopLevel = 200;
    for (int hero : {kTanker, kOther}) record.heroDataList[hero].isHave = true;
    record.heroDataList[kTanker].placedIdx[0] = 4;
    record.buildingDataList[building::Smith].isHave = true;
    return record;
  }
  int AddItem(int itemClass, int rareness, int level = 1) {
    const int number = rewards->GenerateItemNew(FindItemKind(itemClass)->Slot(), rareness, itemClass).itemIdx;
    owned->FindItem(number)->itemLevel = level;
    return number;
  }
  template <class P>
  void OpenPanel(P* panel) {
    panel->Open();
    Pass(0.5f);
  }
  void Choose(const CardList& list, int itemIdx) {
    const auto index = std::ranges::find(list.Shown(), itemIdx) - list.Shown().begin();
    ASSERT_LT(index, static_cast<std::ptrdiff_t>(list.Shown().size())) << itemIdx << " is not listed";
    list.grid->ShowItem(static_cast<int>(index));
    Pass(0.1f);
    Press(*list.grid->CellOf(static_cast<int>(index)));
    Pass(0.1f);
  }
  void Answer(bool yes) {
    ASSERT_TRUE(dialogs->OkCancelDialog->object->IsActive());
    Press(yes ? dialogs->OkCancelDialog->ok : dialogs->OkCancelDialog->cancel);
    Pass(0.3f);
  }

  Inventory* owned = nullptr;
  RewardManager* rewards = nullptr;
  SmithPanel* smith = nullptr;
  BagPanel* bag = nullptr;
  FieldUnits* units = nullptr;
  Roster* roster = nullptr;
};

// The list scrolls back to its top and creates rows on the way: these must not show items of the old kind.
TEST_F(ItemPanelsTest, AScrolledListShowsOnlyTheNewlySelectedKind) {
  Play(RecordWithSmith());
  constexpr int kSwords = 30;
  for (int i = 0; i < kSwords; i++) AddItem(100, 2);
  OpenInventory(kTanker, kWeaponSlot);
  Pass(0.5f);
  bag->list->grid->ShowItem(kSwords - 1);
  Press(bag->slotButtons[kStoneSlot]);
  EXPECT_TRUE(bag->list->Shown().empty());
}

TEST_F(ItemPanelsTest, TheListCanScrollInTheFrameOfASale) {
  Play(RecordWithSmith());
  constexpr int kSwords = 90;
  for (int i = 0; i < kSwords; i++) AddItem(100, 0);
  OpenPanel(smith);
  Choose(*smith->list, smith->list->Shown().front());
  smith->list->grid->ShowItem(kSwords - 1);
  smith->sell->Click();
  smith->list->grid->ShowItem(0);
  EXPECT_EQ(smith->list->Shown().size(), kSwords - 1);
}

// A slow frame can get two inputs at once: a double click on "OK", or a click and a turn of the wheel.
TEST_F(ItemPanelsTest, TheListAcceptsAClickInTheFrameOfASale) {
  Play(RecordWithSmith());
  const int mythic = AddItem(100, 3), common = AddItem(100, 0);
  OpenPanel(smith);
  Choose(*smith->list, mythic);
  Press(smith->sell);
  ASSERT_TRUE(dialogs->OkCancelDialog->object->IsActive());
  Click(*dialogs->OkCancelDialog->ok->object);
  Click(*smith->list->grid->CellOf(1));
  Pass(0.1f);
  EXPECT_EQ(smith->list->Shown(), std::vector{common});
}

// Guardian stones are fused, too. After a restart, everything is as before.
TEST_F(ItemPanelsTest, ItemsCanBeWornUpgradedFusedAndSold) {
  Play(RecordWithSmith());
  const int sword = AddItem(100, 2);
  std::vector<int> shields, junk;
  for (const int level : {2, 1, 3, 4, 80, 5}) shields.push_back(AddItem(501, 1, level));
  for (int i = 0; i < 3; i++) junk.push_back(AddItem(300, 0));
  for (int i = 0; i < 11; i++) rewards->GenerateStone(4, 2);

  const float damage = units->heroTroop[4]->Get<StatController>()->finalDamage;
  OpenInventory(kTanker, kWeaponSlot);
  Pass(0.5f);
  Choose(*bag->list, sword);
  EXPECT_NE(bag->statChanges[0].newValue->Text(), bag->statChanges[0].currentValue->Text())
      << "the panel must show how the sword would change the hero's stats";
  Press(bag->wear);
  EXPECT_EQ(WornBy(kTanker, kWeaponSlot)->itemIdx, sword);
  EXPECT_GT(units->heroTroop[4]->Get<StatController>()->finalDamage, damage)
      << "the hero's unit must use the new sword at once";
  Press(bag->closeBtn);

  OpenPanel(smith);
  Choose(*smith->list, sword);
  QuestManager& quests = *QuestManager::Instance();
  quests.QuestDaily3Index = QuestManager::kUpgradeItems;
  for (int i = 0; i < 10; i++) Press(smith->upgrade);
  EXPECT_EQ(quests.QuestDaily3Count, 10);
  EXPECT_EQ(owned->FindItem(sword)->itemLevel, 11);
  EXPECT_EQ(owned->FindItem(sword)->optionBonusValues[0], 110);

  Press(smith->modeButton);
  Pass(0.1f);
  ASSERT_EQ(smith->list->Shown().size(), 1u) << "a group of equal items is listed as one item";
  Choose(*smith->list, smith->list->Shown().front());
  quests.QuestDaily3Index = QuestManager::kFuseItems;
  Press(smith->fusion.fuse);
  EXPECT_EQ(quests.QuestDaily3Count, 10 + 1);
  Pass(0.3f);
  const ItemData made = owned->itemDatas.back();
  EXPECT_EQ(std::pair(made.itemClass, made.rareness), std::pair(501, 2));
  EXPECT_EQ(wallet->gem, 950);
  EXPECT_TRUE(owned->FindItem(shields[4])) << "the equal item with the highest level must be kept";
  Pass(2.5f);
  Press(smith->result.close);
  Press(smith->modeButton);
  Pass(0.1f);

  for (int item : junk) {
    const float before = wallet->mithril;
    Choose(*smith->list, item);
    for (int click = 0; click < 2; ++click) Press(smith->sell);
    Pass(0.1f);
    EXPECT_EQ(wallet->mithril, before + 1080) << "a double click must not sell the next item, too";
  }
  EXPECT_EQ(owned->itemDatas.size(), 3u);
  Press(smith->closeBtn);

  auto* stones = PanelOf<StonePanel>();
  OpenPanel(stones);
  Press(stones->cells[4][2].card->button);
  Press(stones->upgrade);
  EXPECT_EQ(owned->stoneDatas.size(), 2u);
  EXPECT_EQ(owned->stoneDatas.back().rareness, 3);
  EXPECT_EQ(wallet->gem, 950 - 27);

  const std::vector<ItemData> items = owned->itemDatas, gems = owned->stoneDatas;
  const float mithril = wallet->mithril;
  data->LocalMainSave();
  Play(Stored());
  EXPECT_EQ(owned->itemDatas.Items(), items);
  EXPECT_EQ(owned->stoneDatas.Items(), gems);
  EXPECT_EQ(WornBy(kTanker, kWeaponSlot)->itemIdx, sword);
  EXPECT_NEAR(wallet->mithril, mithril, 1);
}

// The second click counts as a double click and sells nothing. Each further click sells an item, but no rarer
// one.
TEST_F(ItemPanelsTest, QuickClicksOnSellStopAtARarerItem) {
  Play(RecordWithSmith());
  const int first = AddItem(501, 1);
  for (int i = 0; i < 5; ++i) AddItem(501, 1);
  const int rare = AddItem(501, 2);
  OpenPanel(smith);
  Choose(*smith->list, first);
  engine::Interface& interface = *engine::Interface::Instance();
  const glm::vec2 sell = interface.ToScreen(smith->sell->OwnWidget().Bounds().Middle());
  std::vector<size_t> itemCounts;
  for (int click = 0; click < 9; ++click) {
    interface.FingerDown(0, sell);
    interface.FingerUp(0, sell);
    Pass(0.15f);
    itemCounts.push_back(owned->itemDatas.size());
  }
  EXPECT_THAT(itemCounts, ::testing::ElementsAre(6, 6, 5, 4, 3, 2, 1, 1, 1));
  EXPECT_TRUE(owned->FindItem(rare));
}

TEST_F(ItemPanelsTest, AFusionTellsWhatIsMissing) {
  Play(RecordWithSmith());
  int item = 0;
  for (int i = 0; i < Smith::kItemsToFuse - 1; i++) item = AddItem(501, 1);
  owned->FindItem(AddItem(501, 1))->heroIdx = kTanker;  // worn items don't count
  OpenPanel(smith);
  Press(smith->modeButton);
  EXPECT_EQ(smith->list->emptyLabel->Text(),
            "You don't have 5 identical items yet.\nPress 5 / 5 to see all items.");
  Press(smith->fusion.readyToFuseFilter);
  Pass(0.1f);
  Choose(*smith->list, item);
  Press(smith->fusion.fuse);
  Pass(0.1f);
  ASSERT_TRUE(dialogs->AlertObject->IsActive());
  EXPECT_EQ(dialogs->AlertText->Text(), "You need 5 identical items.");
  AddItem(501, 1);
  wallet->SetGem(0);
  Press(smith->fusion.fuse);
  Pass(0.1f);
  EXPECT_TRUE(dialogs->OkCancelDialog->object->IsActive()) << "a dialog must lead to the store for gems";
  EXPECT_EQ(owned->itemDatas.size(), 6u);
}

TEST_F(ItemPanelsTest, TheSmithBuildingCanBeBoughtFromTheSmithPanel) {
  GameData record = RecordWithSmith();
  record.buildingDataList[building::Smith].isHave = false;
  Play(record);
  OpenPanel(smith);
  Press(smith->buySmithBuildingButton);
  Pass(0.5f);
  Press(TownPanels::Instance().BuyBuildingBtn);  // in front of the smith panel
  Pass(0.5f);
  EXPECT_TRUE(OwnedBuildings::Instance().Owns(building::Smith));
  EXPECT_FALSE(smith->buySmithBuildingButton->object->IsActive());
}

TEST_F(ItemPanelsTest, AnItemSlotInTheHeroDetailsOpensTheBag) {
  Play(RecordWithSmith());
  AddItem(502, 3);
  Press(*hud->TroopArrangementBtn);
  Pass(0.5f);
  auto* deck = world->Root().GetInChildren<DeckPanel>();
  Press(deck->slots[4]->button);
  Pass(0.5f);
  Press(deck->heroDetail->items[kAccessorySlot]->button);
  Pass(0.5f);
  Press(bag->wear);
  Pass(0.1f);
  ASSERT_TRUE(WornBy(kTanker, kAccessorySlot));
  Press(bag->closeBtn);
  EXPECT_FALSE(bag->IsOpen());
}

TEST_F(ItemPanelsTest, TheBagPreselectsTheBestUnwornItem) {
  Play(RecordWithSmith());
  AddItem(100, 0, 9);
  const int best = AddItem(101, 2, 2), taken = AddItem(101, 3);
  AddItem(100, 2);
  Wear(kOther, kWeaponSlot, taken);
  OpenInventory(kTanker, kWeaponSlot);
  EXPECT_EQ(bag->ChosenItem(), best);
}

TEST_F(ItemPanelsTest, TheBagsWearButtonIsHiddenInATabWithoutItems) {
  Play(RecordWithSmith());
  AddItem(100, 0);
  const int rare = AddItem(101, 2);
  OpenInventory(kTanker, kWeaponSlot);
  Pass(0.5f);
  Press(bag->list->tabs[3].button);
  EXPECT_EQ(bag->ChosenItem(), rare);
  Press(bag->list->tabs[4].button);
  EXPECT_FALSE(bag->wear->object->IsActive());
}

TEST_F(ItemPanelsTest, EquippingUpdatesBothTheItemAndTheHero) {
  Play(RecordWithSmith());
  const int first = AddItem(100, 0), second = AddItem(101, 0);
  EquipItem(kWeaponSlot, first, kTanker);
  EquipItem(kWeaponSlot, second, kTanker);
  EXPECT_EQ(owned->FindItem(first)->heroIdx, -1) << "the first sword must be replaced without a question";
  EquipItem(kWeaponSlot, first, kOther);

  EquipItem(kWeaponSlot, first, kTanker);
  Answer(false);
  EXPECT_EQ(owned->FindItem(first)->heroIdx, kOther);
  EquipItem(kWeaponSlot, first, kTanker);
  Answer(true);
  EXPECT_EQ(WornBy(kTanker, kWeaponSlot)->itemIdx, first);
  EXPECT_EQ(WornBy(kOther, kWeaponSlot), nullptr);
  EXPECT_EQ(owned->FindItem(second)->heroIdx, -1);

  EquipItem(kWeaponSlot, first, kTanker);
  Answer(true);
  EXPECT_EQ(roster->heroDatas[kTanker].items[kWeaponSlot], -1);
  EXPECT_EQ(owned->FindItem(first)->heroIdx, -1);
}

// The filter for worn items shows them all, whatever their rareness. A rareness tab then leads back to the
// kind that was shown before.
TEST_F(ItemPanelsTest, EachFilterOfTheSmithPanelListsItsItems) {
  Play(RecordWithSmith());
  const int worn = AddItem(100, 0), free = AddItem(100, 2), bow = AddItem(200, 2);
  Wear(kTanker, kWeaponSlot, worn);
  OpenPanel(smith);
  Press(smith->filterButtons[SmithPanel::kTankers]);
  Press(smith->list->tabs[3].button);
  EXPECT_EQ(smith->list->Shown(), std::vector{free});
  Press(smith->filterButtons[SmithPanel::kWorn]);
  EXPECT_EQ(smith->list->Shown(), std::vector{worn});
  Press(smith->list->tabs[0].button);
  EXPECT_EQ(smith->list->Shown(), (std::vector{worn, free}));
  Press(smith->filterButtons[SmithPanel::kAllItems]);
  EXPECT_EQ(smith->list->Shown(), (std::vector{worn, free, bow}));
}

TEST_F(ItemPanelsTest, AWornMythicItemIsSoldOnlyAfterTwoQuestions) {
  Play(RecordWithSmith());
  const int sword = AddItem(100, 3);
  Wear(kTanker, kWeaponSlot, sword);
  const float before = wallet->mithril;
  Smith::Instance().SellItem(sword);
  Answer(true);
  EXPECT_TRUE(owned->FindItem(sword));
  Answer(true);
  EXPECT_FALSE(owned->FindItem(sword));
  EXPECT_EQ(wallet->mithril, before + 17280);
  EXPECT_EQ(roster->heroDatas[kTanker].items[kWeaponSlot], -1);
}

TEST_F(ItemPanelsTest, UpgradingOrSellingAWornItemChangesTheHerosStatsAtOnce) {
  Play(RecordWithSmith());
  const auto* fighter = units->heroTroop[4]->Get<StatController>();
  const float bare = fighter->finalDamage;
  const int sword = AddItem(100, 0);
  EquipItem(kWeaponSlot, sword, kTanker);
  const float armed = fighter->finalDamage, power = CombatPower::Instance().FrontCombatpower2;
  Smith::Instance().UpgradeItem(sword);
  EXPECT_GT(fighter->finalDamage, armed);
  EXPECT_GT(CombatPower::Instance().FrontCombatpower2, power);
  Smith::Instance().SellItem(sword);
  Answer(true);
  EXPECT_EQ(fighter->finalDamage, bare);
  EXPECT_LT(CombatPower::Instance().FrontCombatpower2, power);
}

TEST_F(ItemPanelsTest, TheBagAndTheHeroDetailsShowTheSameArmor) {
  constexpr int kMage = 19;
  Play(RecordWithSmith());
  ASSERT_EQ(kCastleParty.StatsOf(kMage).finalArmor, 4.5f);
  SetHeroDetail& detail = *PanelOf<DeckPanel>()->heroDetail;
  detail.UpdateDetailPanel(kMage);
  OpenInventory(kMage, kWeaponSlot);
  EXPECT_EQ(detail.numbers[3].value->Text(), "5");
  EXPECT_EQ(bag->statChanges[3].currentValue->Text(), "5");
}

TEST_F(ItemPanelsTest, ItemUpgradeAndSalePricesDependOnLevelRarenessAndDiscountStat) {
  Play(RecordWithSmith());
  struct Case {
    int level, rareness, saving, upgrade, sale;
  };
  for (const Case& c :
       {Case{1, 0, 0, 100, 1080}, Case{10, 2, 20, 8100, 15480}, Case{3, 0, 1, 298, 1239},
        Case{1, 0, 1, 100, 1080}, Case{99, 4, 0, 247500, 223000}, Case{50, 3, 0, 80000, 80000}}) {
    stats->ItemCostSaveLv = c.saving;
    const ItemData item{.itemLevel = c.level, .rareness = c.rareness};
    EXPECT_EQ(Smith::UpgradePrice(item), c.upgrade) << c.level;
    EXPECT_EQ(Smith::SellPrice(item), c.sale) << c.level;
  }
}

TEST_F(ItemPanelsTest, TheTenLevelButtonIsHiddenNearTheMaximumLevel) {
  Play(RecordWithSmith());
  const int sword = AddItem(100, 0);
  OpenPanel(smith);
  Press(smith->upgrade);
  const auto& ten = Smith::Instance().ItemLevelupBtn10;
  EXPECT_FALSE(ten->IsShown());
  Press(smith->upgrade);
  ASSERT_TRUE(ten->IsShown());
  EXPECT_EQ(ten->priceLabel->Text(), "7,500");
  Press(ten->object->Get<engine::Button>());
  EXPECT_EQ(owned->FindItem(sword)->itemLevel, 13);
  owned->FindItem(sword)->itemLevel = 89;
  Press(ten->object->Get<engine::Button>());
  EXPECT_EQ(owned->FindItem(sword)->itemLevel, 99);
  EXPECT_FALSE(ten->IsShown()) << "ten more levels would exceed the maximum";
  for (int i = 0; i < 2; ++i) Press(smith->upgrade);
  EXPECT_FALSE(ten->IsShown());
  EXPECT_EQ(owned->FindItem(sword)->itemLevel, 100);
}

// A fusion needs ten free stones: nine free and three worn ones are not enough.
TEST_F(ItemPanelsTest, WornStonesAreNeverFusedOrSold) {
  Play(RecordWithSmith());
  for (int i = 0; i < 12; i++) rewards->GenerateStone(0, 0);
  rewards->GenerateStone(1, 0);  // a stone of another kind doesn't count either
  for (int hero = 0; hero < 3; hero++) Wear(hero, kStoneSlot, hero);
  EXPECT_FALSE(UpgradeStone(0, 0));
  EXPECT_EQ(wallet->gem, 1000);
  const std::vector<ItemData> listed = DisplayedStoneList();
  ASSERT_EQ(listed.size(), 5u);
  EXPECT_EQ(listed[3].heroIdx, -1) << "the unworn stones are listed as one, after the worn ones";
  const float before = wallet->mithril;
  for (int i = 0; i < 9; i++) EXPECT_TRUE(SellStone(0, 0));
  EXPECT_FALSE(SellStone(0, 0));
  EXPECT_EQ(wallet->mithril, before + 9 * 7800);
}

TEST_F(ItemPanelsTest, AFullBagOpensWithinAFrame) {
  Play(RecordWithSmith());
  for (int i = 0; i < 2000; i++) {
    const int type = i % 2;
    rewards->GenerateItemNew(type, i % 4, GetRandomItemClass(type));
  }
  Pass(0.1f);
  // Measures processor time, as other tests run at the same time.
  const auto measure = [](auto&& open) {
    const std::clock_t start = std::clock();
    open();
    return 1000.0 * static_cast<double>(std::clock() - start) / CLOCKS_PER_SEC;
  };
  const double smithTime = measure([&] { smith->Open(); });
  smith->Close();
  const double bagTime = measure([&] { OpenInventory(kTanker, kWeaponSlot); });
  bag->list->grid->ShowItem(400);
  const double scrollTime = measure([&] { world->Advance(0.016f); });
  EXPECT_LT(smithTime, 33);
  EXPECT_LT(bagTime, 33);
  EXPECT_LT(scrollTime, 33);
}

}  // namespace
}  // namespace drask
