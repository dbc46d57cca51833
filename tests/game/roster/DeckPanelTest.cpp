// The castle's deck: heroes are placed, upgraded and released with clicks, and the deck is the same after a
// restart.
#include "content/panels/DetailPanels.h"
#include "engine/look/Figure.h"
#include "engine/look/ObjectHider.h"
#include "game/battle/defenders/HeroInfo.h"
#include "game/battle/defenders/TankerMoveController.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/units/StatController.h"
#include "game/core/DraskNames.h"
#include "game/core/NumberFormats.h"
#include "game/core/Roster.h"
#include "game/roster/ArrangePoints.h"
#include "game/roster/Arrangement.h"
#include "game/roster/CastleDeck.h"
#include "game/roster/DeckPanel.h"
#include "game/roster/Decks.h"
#include "game/roster/LevelUps.h"
#include "game/roster/LineUp.h"
#include "game/roster/SetHeroDetail.h"
#include "game/roster/SetSoulDetail.h"
#include "game/roster/SetTowerDetail.h"
#include "game/roster/SideParties.h"
#include "game/roster/TowerShopPanel.h"
#include "game/stats/PlayerStats.h"
#include "game/stats/StatPanel.h"
#include "game/stats/TeamBonuses.h"
#include "game/text/Lang.h"
#include "game/troops/FrontTroop.h"
#include "game/troops/SetUnitDetailPanel.h"
#include "game/ui/PanelTest.h"
#include "game/ui/PowerDisplay.h"

using namespace engine;

namespace drask {
namespace {

constexpr int kTanker = 3, kArcher = 43, kTankerStatue = 6;

class DeckPanelTest : public PanelTest {
 protected:
  void Play(const GameData& record) {
    PanelTest::Play(record);
    deck = PanelOf<DeckPanel>();
    arrangement = &Arrangement::Instance();
    units = &FieldUnits::Instance();
    levelUps = &LevelUps::Instance();
    roster = &Roster::Instance();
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
  void Reopen() {
    world.reset();
    const auto stored = SaveSlots(FileStorage(home.path / "saves")).Load("gameData");
    ASSERT_TRUE(stored);
    Play(GameData::FromJson(*stored));
  }
  void Tap(const Component* button) {
    Press(button);
    Pass(0.6f);
  }
  void OpenDeck() {
    Press(*hud->TroopArrangementBtn);
    Pass(0.5f);
  }
  void Choose(int slot, int candidate) {
    Tap(deck->slots[slot]->button);
    const CardList& list = slot < kHeroSlots ? *deck->heroes : *deck->towers;
    Press(*list.grid->CellOf(candidate));
    Pass(0.1f);
  }
  static int HeroOn(const Ref<Object>& unit) { return unit ? unit->Get<HeroInfo>()->m_heroIdx : -1; }

  DeckPanel* deck = nullptr;
  Arrangement* arrangement = nullptr;
  FieldUnits* units = nullptr;
  LevelUps* levelUps = nullptr;
  Roster* roster = nullptr;
};

TEST_F(DeckPanelTest, PlacedHeroesKeepTheirSlotsAndLevelsAfterARestart) {
  Play(Owner());
  OpenDeck();
  Choose(0, 0);
  Press(deck->heroDetail->ArrangeBtn);
  Tap(deck->heroDetail->ArrangeBtn);
  EXPECT_EQ(HeroOn(units->heroTroop[0]), kArcher) << "a double click must not release the hero again";

  Choose(5, 0);
  Tap(deck->heroDetail->ArrangeBtn);
  Tap(deck->heroDetail->UpgradeBtn);
  Tap(deck->heroDetail->UpgradeBtn);
  Press(levelUps->HeroLevelup10Btn);
  EXPECT_EQ(roster->heroDatas[kTanker].level, 13);

  Tap(deck->slots[0]->button);
  Tap(deck->heroDetail->ArrangeBtn);
  EXPECT_EQ(HeroOn(units->heroTroop[0]), -1) << "a released hero must leave its slot";
  EXPECT_FALSE(deck->heroDetail->object->IsActive());
  Press(deck->closeBtn);
  data->LocalMainSave();

  Play(Stored());
  EXPECT_EQ(HeroOn(units->heroTroop[5]), kTanker);
  EXPECT_EQ(HeroOn(units->heroTroop[0]), -1);
  EXPECT_EQ(units->heroTroop[5]->Get<StatController>()->level, 13);
}

// Twenty heroes, two souls, and no key pressed.
TEST_F(DeckPanelTest, AnArmyIsMadeByMouseAloneAndSurvivesAClosedWindow) {
  GameData record = Owner();
  record.castleLevel = 250;
  record.frontTroopLevel = 400;
  record.userLevel = 41;
  record.userStatPoints = 40;
  record.gem = 50;
  record.isGetSoul1 = record.isGetSoul4 = true;
  record.buildingDataList.Items()[building::TowerShop].isHave = true;
  int owned = 0;
  for (HeroData& hero : record.heroDataList.Items())
    hero.isHave = owned < 20 && hero.heroIdx % 4 == 3 && ++owned;
  Play(record);

  OpenDeck();
  for (int slot = 0; slot < kHeroSlots; ++slot) {
    Choose(slot, slot % 4);
    Tap(deck->heroDetail->ArrangeBtn);
    ASSERT_TRUE(units->heroTroop[slot]) << "slot " << slot;
  }
  const int first = HeroOn(units->heroTroop[4]), second = HeroOn(units->heroTroop[5]);
  // The two heroes swap their slots.
  Choose(4, 1);
  Tap(deck->heroDetail->ArrangeBtn);
  Choose(5, 0);
  Tap(deck->heroDetail->ArrangeBtn);
  EXPECT_EQ(HeroOn(units->heroTroop[4]), second);
  EXPECT_EQ(HeroOn(units->heroTroop[5]), first);

  Tap(deck->slots[5]->button);
  const int level = roster->heroDatas[first].level;
  for (int i = 0; i < 10; ++i) Tap(deck->heroDetail->UpgradeBtn);
  EXPECT_EQ(roster->heroDatas[first].level, level + 10);
  Tap(deck->slots[kHeroAndTowerSlots + 3]->button);
  EXPECT_TRUE(deck->soulDetail->object->IsActive());
  Tap(deck->closeBtn);

  townPanels->OpenBuildingPanel(building::TowerShop);
  Pass(0.2f);
  auto* shop = PanelOf<TowerShopPanel>();
  EXPECT_FALSE(roster->towerDatas[1].isHave);
  Tap(shop->items->CellOf(1)->Get<TowerShopItem>()->buyButton);
  const int price = roster->towerDatas[1].mithrilPrice;
  const float before = wallet->mithril;
  Tap(dialogs->OkCancelDialog->ok);
  EXPECT_TRUE(roster->towerDatas[1].isHave);
  EXPECT_EQ(wallet->mithril, before - static_cast<float>(price));
  Tap(shop->closeBtn);

  auto* stats = PanelOf<StatPanel>();
  Press(*world->FindByName("StatEntry"));
  Pass(0.3f);
  Press(*stats->stats->grid->CellOf(1));
  for (int i = 0; i < 30; ++i) Tap(stats->StatUpgradeBtn);
  EXPECT_EQ(levels->userStatPoints, 10);
  EXPECT_EQ(StatLevels::Instance().FrontTroopDefenseUpLv, 30);
  const int gems = std::exchange(wallet->gem, 0);
  Tap(game->ResetUserStatBtn);
  Tap(dialogs->OkCancelDialog->ok);
  EXPECT_EQ(dialogs->OkCancelDialog->content->Text(), Lang::Get().NotEnoughGemContent());
  Tap(dialogs->OkCancelDialog->cancel);
  wallet->gem = gems;
  Tap(game->ResetUserStatBtn);
  Tap(dialogs->OkCancelDialog->ok);
  EXPECT_EQ(levels->userStatPoints, 40);
  EXPECT_EQ(stats->StatPoints->Text(), "40");
  for (int i = 0; i < 3; ++i) Tap(stats->StatUpgradeBtn);

  Reopen();  // the window is closed while a panel is open
  EXPECT_EQ(HeroOn(units->heroTroop[4]), second);
  EXPECT_EQ(HeroOn(units->heroTroop[5]), first);
  EXPECT_EQ(roster->heroDatas[first].level, level + 10);
  EXPECT_TRUE(roster->towerDatas[1].isHave);
  EXPECT_EQ(levels->userStatPoints, 37);
  EXPECT_TRUE(units->soulTroop[3]);
}

// The combat power display shows the effect of the whole exchange, not only what the new hero adds.
TEST_F(DeckPanelTest, ReplacingAHeroWithAWeakerOneShowsALossOfCombatPower) {
  constexpr int kOther = kArcher + 4;
  GameData record = Owner();
  record.heroDataList.Items()[kArcher].level = 900;
  record.heroDataList.Items()[kOther].isHave = true;
  Play(record);
  ASSERT_NE(roster->heroDatas[kOther].heroType, 0);
  arrangement->HeroPositionNum = 0;
  arrangement->UpdateHeroPlacement(kArcher);
  Pass(0.1f);
  const Colour rising = PowerDisplay::Instance().DpowText->GetColour();
  Pass(20);
  arrangement->UpdateHeroPlacement(kOther);
  Pass(0.1f);
  const Colour falling = PowerDisplay::Instance().DpowText->GetColour();
  EXPECT_GT(rising.g, rising.r);
  EXPECT_GT(falling.r, falling.g);
}

TEST_F(DeckPanelTest, AClosedSlotTellsWhatItNeeds) {
  Play(Owner());
  OpenDeck();
  Tap(deck->slots[6]->button);
  EXPECT_EQ(dialogs->AlertText->Text(), Lang::Get().F3Tooltip());
  EXPECT_FALSE(deck->heroListFrame->IsActive());
  EXPECT_TRUE(deck->soldierStats->object->IsActive());
}

TEST_F(DeckPanelTest, TheHeroListShowsOnlyFittingHeroesWithTheRarestFirst) {
  GameData record = Owner();
  auto& heroes = record.heroDataList.Items();
  const std::array kinds{4, 12, 46, 60, 70, 75};
  for (int hero : kinds) heroes[hero].isHave = true;
  Play(record);
  OpenDeck();
  const auto check = [&](int slot, bool wantsTankers) {
    Tap(deck->slots[slot]->button);
    int rareness = 3;
    EXPECT_FALSE(deck->heroes->Shown().empty());
    for (const int hero : deck->heroes->Shown()) {
      EXPECT_EQ(roster->heroDatas[hero].heroType == 0, wantsTankers) << "hero " << hero;
      EXPECT_LE(roster->heroDatas[hero].rareness, rareness);
      rareness = roster->heroDatas[hero].rareness;
    }
  };
  check(4, true);
  check(0, false);
  const size_t heroCount = deck->heroes->Shown().size();
  Tap(deck->classButtons[2]);
  EXPECT_FALSE(deck->heroes->Shown().empty());
  for (const int hero : deck->heroes->Shown()) EXPECT_EQ(roster->heroDatas[hero].heroType, 2);
  EXPECT_LT(deck->heroes->Shown().size(), heroCount);
  Tap(deck->classButtons[2]);
  EXPECT_EQ(deck->heroes->Shown().size(), heroCount);
}

TEST_F(DeckPanelTest, SelectingAnotherHeroHidesTheTenLevelButton) {
  GameData record = Owner();
  record.heroDataList.Items()[7].isHave = true;
  Play(record);
  OpenDeck();
  Choose(4, 0);
  Tap(deck->heroDetail->UpgradeBtn);
  Tap(deck->heroDetail->UpgradeBtn);
  ASSERT_TRUE(levelUps->HeroLevelup10Btn->IsShown());
  Press(*deck->heroes->grid->CellOf(1));
  EXPECT_FALSE(levelUps->HeroLevelup10Btn->IsShown());
}

TEST_F(DeckPanelTest, OnlyAPlacedTowerGivesItsBonus) {
  Play(Owner());
  OpenDeck();
  Choose(8, 1);
  EXPECT_EQ(TeamBonuses::Instance().tankerTowerBonusArmor, 0) << "a preview must give no bonus";
  Tap(deck->towerDetail->ArrangeBtn);
  EXPECT_EQ(TeamBonuses::Instance().tankerTowerBonusArmor, 10);
  Tap(deck->towerDetail->UpgradeBtn);
  EXPECT_EQ(TeamBonuses::Instance().tankerTowerBonusArmor, 20);

  Choose(8, 0);
  Choose(9, 1);  // previews the tower on slot 9 while it stands on slot 8
  Tap(deck->closeBtn);
  EXPECT_EQ(TeamBonuses::Instance().tankerTowerBonusArmor, 20);
}

TEST_F(DeckPanelTest, APreviewedTowerCanBeUpgradedAndGivenATargetPriority) {
  Play(Owner());
  OpenDeck();
  Choose(8, 0);
  const SetTowerDetail& detail = *deck->towerDetail;
  const std::string before = detail.numbers[0].value->Text();
  Tap(detail.UpgradeBtn);
  EXPECT_NE(detail.numbers[0].value->Text(), before);
  Tap(detail.PriorityBtn);
  EXPECT_EQ(roster->towerDatas[0].mode, 1);
  EXPECT_EQ(kit::LabelOf(*detail.PriorityBtn)->Text(), Lang::Get().Boss());
  Choose(8, 1);
  EXPECT_FALSE(detail.PriorityBtn->object->IsActive()) << "a statue shoots at nobody";
  EXPECT_FALSE(detail.PriorityCaption->object->IsActive());
}

TEST_F(DeckPanelTest, ASoulFusionTakesStonesAndGemsTogetherOrNothing) {
  constexpr int kWater = 1;
  GameData record = Owner();
  record.isGetSoul2 = true;
  record.NumSoulStone[kWater] = SetSoulDetail::NumCriteria[kWater];
  record.gem = SetSoulDetail::fusionCost[kWater] - 1;
  Play(record);
  OpenDeck();
  Tap(deck->slots[kHeroAndTowerSlots + kWater]->button);
  const SetSoulDetail& detail = *deck->soulDetail;
  Tap(detail.fusionBtn);
  EXPECT_FALSE(CastleDeck::Instance().isGetSSoul[kWater]);
  EXPECT_EQ(levels->NumSoulStone[kWater], SetSoulDetail::NumCriteria[kWater]);

  record.gem += 1;
  record.NumSoulStone[kWater] -= 1;
  Play(record);
  OpenDeck();
  Tap(deck->slots[kHeroAndTowerSlots + kWater]->button);
  Tap(deck->soulDetail->fusionBtn);
  EXPECT_EQ(wallet->gem, SetSoulDetail::fusionCost[kWater]);

  record.NumSoulStone[kWater] += 1;
  Play(record);
  OpenDeck();
  Tap(deck->slots[kHeroAndTowerSlots + kWater]->button);
  const Picture before = deck->soulDetail->portrait->Sprite();
  Tap(deck->soulDetail->fusionBtn);
  EXPECT_TRUE(CastleDeck::Instance().isGetSSoul[kWater]);
  EXPECT_FALSE(deck->soulDetail->portrait->Sprite() == before);
  EXPECT_EQ(levels->NumSoulStone[kWater], 0);
  EXPECT_EQ(wallet->gem, 0);
  EXPECT_EQ(deck->soulDetail->Name->Text(), Lang::Get().RaidTitle(raid::SuperWaterGolem - 1));
  EXPECT_FALSE(deck->soulDetail->SoulStoneUp->IsActive());
}

// Although it starts again at level 1.
TEST_F(DeckPanelTest, AFusedSoulIsAtLeastAsStrongAsBefore) {
  GameData record = Owner();
  record.isGetSoul1 = record.isGetSoul2 = record.isGetSoul3 = record.isGetSoul4 = true;
  record.soulTroopLevel1 = record.soulTroopLevel2 = record.soulTroopLevel3 = record.soulTroopLevel4 = 60;
  record.GolemSoulLv = record.ImplingSoulLv = 10;
  record.NumSoulStone.fill(1000);
  record.NumImplingStone = 1000;
  record.gem = 100'000;
  record.mithril = 1e9f;
  Play(record);
  OpenDeck();
  for (int soul = 0; soul < kSouls; ++soul) {
    const auto numbers = [&] {
      const UnitStats& stats = *units->soulTroop[soul]->Get<StatController>();
      return std::array{stats.finalDamage,      static_cast<float>(stats.finalHp),
                        stats.finalArmor,       stats.finalAp,
                        stats.finalAttackSpeed, stats.finalMoveSpeed};
    };
    Tap(deck->slots[kHeroAndTowerSlots + soul]->button);
    const auto before = numbers();
    Tap(deck->soulDetail->fusionBtn);
    ASSERT_TRUE(CastleDeck::Instance().IsSuperSoul(soul));
    EXPECT_EQ(units->soulTroop[soul]->Get<StatController>()->level, 1);
    const auto after = numbers();
    for (size_t i = 0; i < before.size(); ++i)
      EXPECT_GE(after[i], before[i]) << "soul " << soul << ", stat " << i;
    EXPECT_GT(after[0], before[0]) << "a fusion must raise the damage";
    Tap(deck->soulDetail->UpgradeBtn);
    EXPECT_GT(numbers()[0], after[0]) << "the next level must raise the damage";
  }
}

// Prices change while the button is shown: a fused golem has other prices, and a stat point lowers a hero's.
TEST_F(DeckPanelTest, TenLevelsCostWhatTheirButtonShows) {
  constexpr int kWater = 1;
  GameData record = Owner();
  record.isGetSoul2 = true;
  record.soulTroopLevel2 = 5;
  record.NumSoulStone[kWater] = SetSoulDetail::NumCriteria[kWater];
  record.gem = SetSoulDetail::fusionCost[kWater];
  record.mithril = 1e7f;
  Play(record);
  OpenDeck();
  const auto priceText = [](const Ref<DespawnUpgradeBtn>& ten) {
    return std::string(ten->priceLabel->Text());
  };
  const auto priceOf = [](int mithril) { return NumberFormats::DisplayNumberShort(mithril); };

  Tap(deck->slots[kHeroAndTowerSlots + kWater]->button);
  for (int i = 0; i < 2; ++i) Tap(deck->soulDetail->UpgradeBtn);
  const Ref<DespawnUpgradeBtn>& souls = levelUps->SoulLevelup10Btn;
  EXPECT_EQ(priceText(souls), priceOf(levelUps->SoulUpgradeCost(kWater, 10)));
  const std::string before = priceText(souls);
  Tap(deck->soulDetail->fusionBtn);
  ASSERT_TRUE(souls->IsShown());
  EXPECT_NE(priceText(souls), before);
  const float mithril = wallet->mithril;
  const std::string asked = priceText(souls);
  Tap(souls.Get());
  EXPECT_EQ(priceOf(static_cast<int>(mithril - wallet->mithril)), asked);

  Choose(0, 0);
  for (int i = 0; i < 2; ++i) Tap(deck->heroDetail->UpgradeBtn);
  const Ref<DespawnUpgradeBtn>& heroes = levelUps->HeroLevelup10Btn;
  stats->HeroUpSaveLv = 20;
  Pass(0.1f);
  EXPECT_EQ(priceText(heroes), priceOf(levelUps->HeroUpgradeCost(kArcher, 10)));
  EXPECT_NE(heroes->priceLabel->GetColour(), kit::palette::Bad);
  wallet->mithril = static_cast<float>(levelUps->HeroUpgradeCost(kArcher, 10) - 1);
  Pass(0.1f);
  EXPECT_EQ(heroes->priceLabel->GetColour(), kit::palette::Bad)
      << "a price that the player can't pay must be red";
}

TEST_F(DeckPanelTest, TheHeroDetailPanelAlsoFillsADungeonParty) {
  SetHeroDetail* detail = nullptr;
  addToScene = [&](Object& root) {
    Object& canvas = root.AddChild("Dungeon");
    canvas.Add<Canvas>(9);
    detail = &BuildHeroDetail(canvas, place::At(place::Middle, {0, 0}, kDetailSize)).detail;
    detail->party = &kDungeonParty;
  };
  Play(Owner());
  const int deckIdx = Decks::Instance().dungeonDeckIdx;
  const auto slotOf = [&](int hero) { return roster->heroDatas[hero].placedIdx[deckIdx]; };
  const auto caption = [&] { return kit::LabelOf(*detail->ArrangeBtn)->Text(); };
  const size_t heroes = units->HeroContainer->ChildCount();

  SideParties::Instance().SelectedDungeonEntryIdx = 2;
  detail->UpdateDetailPanel(kTanker);
  Tap(detail->ArrangeBtn);
  EXPECT_EQ(slotOf(kTanker), 2);
  EXPECT_EQ(caption(), Lang::Get().Release());
  detail->UpdateDetailPanel(kArcher);
  EXPECT_EQ(caption(), Lang::Get().Arrange());
  Tap(detail->ArrangeBtn);
  EXPECT_EQ(slotOf(kArcher), 2);
  EXPECT_EQ(slotOf(kTanker), -1) << "a slot must hold only one hero";

  SideParties::Instance().SelectedDungeonEntryIdx = 0;
  detail->UpdateDetailPanel(kArcher);
  Tap(detail->ArrangeBtn);
  EXPECT_EQ(slotOf(kArcher), 0) << "a hero must be in only one slot";
  const std::string damage = detail->numbers[0].value->Text();
  Tap(detail->UpgradeBtn);
  EXPECT_NE(detail->numbers[0].value->Text(), damage);
  Tap(detail->ArrangeBtn);
  EXPECT_EQ(slotOf(kArcher), -1);
  EXPECT_EQ(caption(), Lang::Get().Arrange());
  EXPECT_TRUE(detail->content->IsActive());
  EXPECT_EQ(units->HeroContainer->ChildCount(), heroes) << "nobody is left on the field";
}

TEST_F(DeckPanelTest, ATapOnASlotOnTheFieldOpensTheDeckWithThatSlotSelected) {
  Play(Owner());
  Pass(0.5f);
  const glm::vec2 middle = Interface::Instance()->Screen() / 2.0f;
  Camera& camera = *views->MainCamera;
  // A slot in front of the gate is in the middle of the screen.
  const glm::vec3 position = CastleDeck::Instance().PositionOfSlot(4);
  camera.object->SetPosition(position + glm::vec3(0, 9, 12));
  camera.object->LookAt(position + glm::vec3(0, 1, 0));
  Interface::Instance()->FingerDown(0, middle);
  Interface::Instance()->FingerUp(0, middle);
  EXPECT_TRUE(deck->IsOpen());
  EXPECT_EQ(arrangement->HeroPositionNum, 4);
  EXPECT_TRUE(deck->heroListFrame->IsActive());
}

// Also behind a wall of soldiers.
TEST_F(DeckPanelTest, ATapOnASlotsCaptionOrArrowOrOnASoulOpensTheDeckPanel) {
  GameData record = Owner();
  record.FormType = 3;
  record.isGetSoul1 = true;
  Play(record);
  Pass(2);  // until the camera stands still
  const auto& slotArrows = *world->Find<ArrangePoints>();
  const auto tap = [&](const std::function<glm::vec3()>& position) {
    views->MainCamera->object->SetPosition({0, 16, 48});
    views->MainCamera->object->LookAt({0, 1, 5});
    Pass(0.1f);
    const glm::vec2 screen = Interface::Instance()->Screen();
    const glm::vec2 viewportPoint(views->MainCamera->ToViewport(position(), screen));
    const glm::vec2 screenPosition = glm::vec2(viewportPoint.x, 1 - viewportPoint.y) * screen;
    Interface::Instance()->FingerDown(0, screenPosition);
    Interface::Instance()->FingerUp(0, screenPosition);
    Pass(0.1f);
  };
  constexpr glm::vec3 kBesideSlot(-1.2f, 0, 0);  // the caption is wider than its slot
  tap([&] { return slotArrows.captions[kFirstFieldSlot]->object->Position() + kBesideSlot; });
  EXPECT_TRUE(deck->IsOpen());
  EXPECT_EQ(arrangement->HeroPositionNum, kFirstFieldSlot);
  Press(deck->closeBtn);
  Pass(2);
  tap([&] {
    return glm::vec3(slotArrows.arrows[kFirstFieldSlot + 1]->WorldMatrix() * glm::vec4(0, 1.2f, 0, 1));
  });
  EXPECT_TRUE(deck->IsOpen());
  EXPECT_EQ(arrangement->HeroPositionNum, kFirstFieldSlot + 1);
  Press(deck->closeBtn);
  Pass(2);
  tap([&] { return units->soulTroop[0]->Get<Figure>()->JointPosition(Joint::Head) + glm::vec3(0, 0.2f, 0); });
  EXPECT_TRUE(deck->soulDetail->object->IsActive());
}

// The hero stands behind the soldiers of the shield wall.
TEST_F(DeckPanelTest, SoldiersInFrontOfTheSelectedHeroAreHidden) {
  GameData record = Owner();
  record.FormType = 3;
  record.heroDataList.Items()[kTanker].placedIdx[0] = 4;
  Play(record);
  Pass(8);  // until all soldiers have been spawned
  for (const auto& row : FrontTroop::Instance().frontTroop)
    for (const auto& soldier : row)
      if (soldier) soldier->SetPosition(soldier->Get<TankerMoveController>()->originPos);
  const auto hidden = [&] {
    const ObjectHiders hiders(*world);
    EXPECT_FALSE(hiders.IsHidden(*units->heroTroop[4]));
    return std::ranges::count_if(units->TroopContainer->Children(),
                                 [&](const Object* soldier) { return hiders.IsHidden(*soldier); });
  };
  const std::function<void()> waysToClose[] = {
      [&] { Press(deck->closeBtn); },
      [] {
        while (PanelStack::Instance()->Back()) continue;
      },
      [&] { deck->object->SetActive(false); },
      [] { PanelStack::Instance()->CloseAll(); },
  };
  for (const auto& leave : waysToClose) {
    OpenDeck();
    EXPECT_EQ(hidden(), 0);
    Tap(deck->slots[4]->button);
    EXPECT_GT(hidden(), 0);
    leave();
    Pass(0.5f);
    EXPECT_EQ(hidden(), 0);
  }
}

TEST_F(DeckPanelTest, TheResetButtonEmptiesEveryDeck) {
  GameData record = Owner();
  record.heroDataList.Items()[kTanker].placedIdx = {5, -1, 4, 2, -1, -1, 0, -1, -1};
  record.towerDatas.Items()[kTankerStatue].placedIdx = {0, 1, 2, -1};
  Play(record);
  EXPECT_EQ(HeroOn(units->heroTroop[5]), kTanker);
  OpenDeck();
  Press(*world->FindByName("ResetHeroes"));
  EXPECT_EQ(HeroOn(units->heroTroop[5]), kTanker) << "the player must confirm first";
  Press(dialogs->OkCancelDialog->ok);
  Pass(0.1f);
  EXPECT_FALSE(units->heroTroop[5]);
  EXPECT_FALSE(units->towerTroop[0]);
  for (const int slot : roster->heroDatas[kTanker].placedIdx) EXPECT_EQ(slot, -1);
  for (const int slot : roster->towerDatas[kTankerStatue].placedIdx) EXPECT_EQ(slot, -1);
  deck->Open();
  EXPECT_FALSE(deck->slots[5]->picture->object->IsActive());
}

TEST_F(DeckPanelTest, TheChosenFormationIsKeptAndTheBattleMayStart) {
  Play(Owner());
  Press(hud->LineUpBtn);
  Pass(0.5f);
  const LineUp& lineUp = *PanelOf<LineUp>();
  Press(lineUp.choices[2].button);
  EXPECT_TRUE(lineUp.choices[2].checkMark->IsActive());
  EXPECT_FALSE(lineUp.choices[0].checkMark->IsActive());
  data->LocalMainSave();
  EXPECT_EQ(Stored().FormType, 2);
  Press(hud->WaveStartBtn);
  EXPECT_TRUE(flow->isGaming);
  EXPECT_FALSE(lineUp.IsOpen());
}

TEST_F(DeckPanelTest, TheOpenDeckPanelHidesTheDaySlider) {
  Play(Owner());
  Press(hud->TimeJumpBtn);
  const auto isSliderShown = [this] { return Interface::Instance()->IsShown(*hud->DifficultySlider); };
  EXPECT_TRUE(isSliderShown());
  OpenDeck();
  EXPECT_FALSE(isSliderShown());
  Tap(deck->closeBtn);
  EXPECT_TRUE(isSliderShown());
}

}  // namespace
}  // namespace drask
