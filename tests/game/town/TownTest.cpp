// The town: what its buildings sell, what the mine brings, and what the player sees of it.
#include "engine/look/ObjectHider.h"
#include "engine/look/RayTest.h"
#include "engine/look/WorldText.h"
#include "engine/ui/Selectable.h"
#include "game/WholeGame.h"
#include "game/battle/blows/Attack.h"
#include "game/battle/defenders/ShowAttackRange.h"
#include "game/battle/units/Animals.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/units/StatController.h"
#include "game/castle/CastleManager.h"
#include "game/core/UnitNames.h"
#include "game/modes/PortalPanel.h"
#include "game/stats/GemUpgradeLevels.h"
#include "game/text/Lang.h"
#include "game/town/BuildingInfo.h"
#include "game/town/BuildingOptions.h"
#include "game/town/BuildingPanel.h"
#include "game/town/Mine.h"
#include "game/town/Vault.h"
#include "game/troops/CastleTroop.h"
#include "game/ui/BuyPanel.h"
#include "game/views/ViewChanges.h"

namespace drask {
namespace {

class TownTest : public WholeGame {
 protected:
  void GiveBuilding(int building, int level) {
    BuildingData& record = buildings->buildingData.Items()[building];
    record.isHave = true;
    record.level = level;
    buildings->InitBuildings();
  }
  // The object that a tap at this position selects.
  const engine::Object* TapAt(const glm::vec3& position) const {
    const glm::vec2 screen = engine::Interface::Instance()->Screen();
    const glm::vec2 viewportPoint(views->MainCamera->ToViewport(position, screen));
    const auto* selectable = engine::Selectable::At(*views->MainCamera, screen,
                                                    glm::vec2(viewportPoint.x, 1 - viewportPoint.y) * screen);
    return selectable ? selectable->object : nullptr;
  }
  // The visible children of a building: 0 and 1 are the empty site, then comes a model for each level.
  std::vector<int> VisibleChildren(int building) {
    std::vector<int> visibleChildren;
    for (int child = 0; child < buildings->MaxLevelOf(building) + 2; ++child)
      if (buildings->Buildings[building]->Child(child)->IsActiveSelf()) visibleChildren.push_back(child);
    return visibleChildren;
  }
};

TEST_F(TownTest, ABuildingSellsMoreWithEachLevel) {
  struct Case {
    int building, level, open;
  };
  Open();
  for (const Case& c :
       {Case{building::Archery, 1, 1}, Case{building::Archery, 2, 2}, Case{building::Archery, 3, 4},
        Case{building::Mage, 2, 2}, Case{building::Mage, 3, 5}, Case{building::Mine, 1, 2},
        Case{building::Mine, 2, 3}, Case{building::Vault, 1, 2}}) {
    GiveBuilding(c.building, c.level);
    const auto options = OptionsOf(c.building);
    EXPECT_EQ(std::ranges::count_if(options, &BuildingOption::IsOpen), c.open)
        << "building " << c.building << ", level " << c.level;
  }
}

TEST_F(TownTest, ABuildingIsUpgradedForARisingPriceUpToItsLastLevel) {
  Open();
  const auto paid = [&](float mithril) {
    wallet->mithril = mithril;
    buildings->UpgradeBuilding(building::Archery);
    return mithril - wallet->mithril;
  };
  EXPECT_EQ(paid(1e6f), 0) << "the player doesn't own the building yet";
  GiveBuilding(building::Archery, 1);
  EXPECT_EQ(paid(7499), 0);
  EXPECT_EQ(paid(7500), 7500);
  EXPECT_EQ(paid(1e6f), 4 * 7500);
  EXPECT_EQ(paid(1e6f), 0);
  EXPECT_EQ(buildings->buildingData[building::Archery].level, 3);
}

TEST_F(TownTest, GemUpgradesOfBuildingsAreKeptAfterARestart) {
  const auto forEachLevel = [](auto&& see) {
    for (int building = 0; building < kTownBuildings; ++building)
      for (const BuildingOption& option : OptionsOf(building))
        if (option.level) see(GemUpgradeLevels::Instance().*option.level, option.eventName);
  };
  Open();
  forEachLevel([](int& level, const char*) { level = 2; });
  FieldUnits::Instance().typeArrow = 2;
  Reopen();
  forEachLevel([](int level, const char* event) { EXPECT_EQ(level, 2) << event; });
  EXPECT_EQ(FieldUnits::Instance().typeArrow, 2);
}

TEST_F(TownTest, TrainingIsPaidInGemsUntilItsLastLevel) {
  Open(1, 12);
  GiveBuilding(building::SpearCamp, 1);
  buildings->SelectBuilding(building::SpearCamp);
  const BuildingPanel::OptionRow& armor = townPanels->BuildingPanels[building::SpearCamp]->rows[0];
  Press(armor.buy);
  EXPECT_EQ(GemUpgradeLevels::Instance().TspearDefenseUpLv, 1);
  EXPECT_EQ(wallet->gem, 7);
  Press(armor.buy);  // 7 gems
  Press(armor.buy);  // 9: too much
  EXPECT_EQ(GemUpgradeLevels::Instance().TspearDefenseUpLv, 2);
  EXPECT_EQ(wallet->gem, 0);
  Press(dialogs->OkCancelDialog->cancel);  // not to the market
  GemUpgradeLevels::Instance().TspearDefenseUpLv = armor.option->maxLevel - 1;
  wallet->gem = 1000;
  Press(armor.buy);
  Pass(0.1f);
  EXPECT_FALSE(armor.buy->object->IsActive());
  EXPECT_EQ(wallet->gem, 1000 - 201);
  const BuildingOption& mana = *std::ranges::find(OptionsOf(building::Mage),
                                                  BuildingOption::Kind::ManaCapacity, &BuildingOption::kind);
  for (const auto& [bought, price] : {std::pair(0, 5), {14, 75}, {15, 160}, {28, 290}}) {
    GemUpgradeLevels::Instance().purchaseMpLv = bought;
    EXPECT_EQ(mana.NextLevelPrice(), price) << bought;
  }
  GiveBuilding(building::Mage, 3);
  GemUpgradeLevels::Instance().purchaseMpLv = 0;
  const int maxMana = CastleManager::Instance()->hmController->maxMp;
  mana.Buy();
  EXPECT_GT(CastleManager::Instance()->hmController->maxMp, maxMana);
}

TEST_F(TownTest, TrainingRaisesWhatItsNameSays) {
  GameData record = Day(60);
  record.gem = 1000;
  record.frontTroopLevel = record.castleTroopLevel = 200;
  Open(record);
  const std::pair<int, engine::Tag> schools[] = {{building::Archery, UnitNames::TAG_ARCHER},
                                                 {building::Mage, UnitNames::TAG_MAGE},
                                                 {building::SpearCamp, UnitNames::TAG_SPEARMAN},
                                                 {building::ShieldCamp, UnitNames::TAG_SHIELDMAN},
                                                 {building::CavalryCamp, UnitNames::TAG_CAVALRY}};
  std::vector<StatController*> soldiers;
  world->Root().CollectInChildren(soldiers);
  for (const auto& [school, tag] : schools) {
    GiveBuilding(school, 3);
    const auto soldier = std::ranges::find(soldiers, tag, [](const auto* unit) { return unit->object->tag; });
    ASSERT_NE(soldier, soldiers.end()) << tag.Name();
    for (const BuildingOption& option : OptionsOf(school)) {
      if (option.kind != BuildingOption::Kind::Training) continue;
      const Lang& lang = Lang::Get();
      const std::string& name = option.name();
      const auto value = [&, &stats = **soldier] {
        return name == lang.Health()         ? static_cast<float>(stats.finalHp)
               : name == lang.Armor()        ? stats.finalArmor
               : name == lang.AttackDamage() ? stats.finalDamage
               : name == lang.AttackSpeed()  ? stats.finalAttackSpeed
                                             : stats.finalAttackRange;
      };
      const float before = value();
      option.Buy();
      EXPECT_GT(value(), before) << tag.Name() << ", " << name;
    }
  }
}

TEST_F(TownTest, ArchersHiredLaterShootTheBetterArrowToo) {
  Open(3, 1000);
  GiveBuilding(building::Archery, 3);
  levels->castleTroopLevel = 1;
  CastleTroop& wall = CastleTroop::Instance();
  wall.NewCastleTroopUpgrade(1);
  Pass(0.1f);
  const auto attackOf = [&](int slot) { return wall.castleTroop[slot]->Get<Attack>(); };
  const auto damageOf = [&](int slot) { return attackOf(slot)->SetDamage(*wall.castleTroop[slot]).damage; };
  const float plain = damageOf(0);
  ASSERT_GT(plain, 0);
  const BuildingOption& arrows = *std::ranges::find(
      OptionsOf(building::Archery), BuildingOption::Kind::BetterArrows, &BuildingOption::kind);
  arrows.Buy();
  arrows.Buy();
  EXPECT_NEAR(damageOf(0), plain * 1.1f, 0.01f);
  int level = 1;
  while (!wall.castleTroop[1]) wall.NewCastleTroopUpgrade(++level);
  EXPECT_EQ(attackOf(1)->Bullet, attackOf(1)->Bullets[2]);
}

TEST_F(TownTest, TheCameraVisitsABuildingWhileItsPanelIsOpen) {
  Open(30);
  Press(hud->GoTownBtn);
  GiveBuilding(building::SpearCamp, 1);
  const engine::Object& camera = *views->MainCamera->object;
  const glm::vec3 town = camera.Position();
  buildings->SelectBuilding(building::SpearCamp);
  Pass(2);
  EXPECT_LT(glm::distance(camera.Position(), buildings->Buildings[building::SpearCamp]->Position()), 20);
  EXPECT_TRUE(engine::Interface::Instance()->IsOverInterface({100, 600}))
      << "the open panel must block taps on the town";
  Press(hud->OptionBtn);
  EXPECT_TRUE(options->OptionPanel->IsActive());
  Pass(0.5f);
  Press(options->OptionCloseBtn);
  Press(townPanels->BuildingPanels[building::SpearCamp]->closeBtn);
  EXPECT_FALSE(engine::Interface::Instance()->IsOverInterface({100, 600}));
  Pass(2);
  EXPECT_LT(glm::distance(camera.Position(), town), 0.01f);
  Press(hud->GoCastleBtn);  // the button is shown again
  EXPECT_TRUE(flow->isCastleMode());
}

// A tall window also shows the ground in front of the castle, where the army stands.
TEST_F(TownTest, NothingOfTheArmyIsSeenInTheTown) {
  GameData record = Day(30);
  record.heroDataList[43].isHave = true;
  record.heroDataList[43].placedIdx[0] = 0;
  Open(record);
  engine::Object& archer = *FieldUnits::Instance().heroTroop[0];
  const auto& circle = archer.Get<ShowAttackRange>()->line->points;
  const auto tap = [&] {
    engine::Interface::Instance()->Select(archer.Get<engine::Selectable>());
    EXPECT_FALSE(circle.empty());
  };
  tap();
  Press(hud->GoTownBtn);
  EXPECT_TRUE(circle.empty());
  EXPECT_TRUE(engine::ObjectHiders(archer.world).IsHidden(archer));
  const FieldUnits& army = FieldUnits::Instance();
  for (const auto& others : {army.TowerContainer, army.TroopContainer, army.CastleTroopContainer})
    EXPECT_TRUE(engine::ObjectHiders(archer.world).IsHidden(*others)) << others->name;
  Pass(1);  // until the button back to the castle is shown
  Press(hud->GoCastleBtn);
  EXPECT_FALSE(engine::ObjectHiders(archer.world).IsHidden(archer));
  tap();
  ViewChanges::Instance().MoveToFight(0);
  EXPECT_TRUE(circle.empty());
}

TEST_F(TownTest, NoAnimalWalksThroughAHouseACartOrABush) {
  Open(30);
  Press(hud->GoTownBtn);
  std::vector<engine::Model*> models;
  views->TownTotal->CollectInChildren(models);
  world->FindByName("Land")->CollectInChildren(models);
  std::erase_if(models, [](const engine::Model* model) { return model->object->name == "grass"; });
  std::vector<Animal*> animals;
  views->TownPeople->CollectInChildren(animals);
  ASSERT_FALSE(animals.empty());
  constexpr float kHeight = 2, kHighestPath = 0.1f;
  for (const Animal* animal : animals)
    for (float x = animal->randomMinX; x <= animal->randomMaxX; x += 0.5f)
      for (float z = animal->randomMinZ; z <= animal->randomMaxZ; z += 0.5f) {
        engine::RayTest down(*world, {animal->center + glm::vec3(x, kHeight, z), {0, -1, 0}});
        for (engine::Model* model : models) {
          if (!model->IsActiveAndEnabled()) continue;
          EXPECT_GE(down.DistanceTo(*model).value_or(kHeight), kHeight - kHighestPath)
              << animal->object->name << " in " << model->object->name;
        }
      }
}

TEST_F(TownTest, TheMinePaysEveryMinute) {
  Open();
  wallet->mithril = 10000;
  buildings->PurchaseBuilding(building::Mine);
  Pass(61);
  EXPECT_EQ(wallet->mithril, 408);
}

TEST_F(TownTest, ANewMinePaysNothingForTheTimeBeforeItsPurchase) {
  GameData record = Day(30);
  record.mithril = 10'000;
  record.LAST_EXIT_TIME = static_cast<int>(now - 10 * 86'400);
  record.LastExitTime = record.LAST_EXIT_TIME;
  Open(record);
  wallet->mithril = 10'000;
  wallet->gem = 0;
  buildings->PurchaseBuilding(building::Mine);
  Mine::Instance().GemMinerNumUpgrade(1);
  Pass(1);
  EXPECT_EQ(wallet->mithril, 0);
  EXPECT_EQ(wallet->gem, 2) << "only the first yield of the new gem miner";
}

TEST_F(TownTest, TheSmithsHouseReplacesItsEmptySiteAfterThePurchase) {
  Open();
  wallet->mithril = 1500;
  EXPECT_TRUE(buildings->Buildings[building::Smith]->IsActiveSelf());
  EXPECT_EQ(VisibleChildren(building::Smith), (std::vector{0, 1}));
  buildings->PurchaseBuilding(building::Smith);
  Pass(1.2f);
  EXPECT_EQ(VisibleChildren(building::Smith), (std::vector{2}));
}

TEST_F(TownTest, TheStoreOffersAndGivesOneMinerAtATime) {
  struct Case {
    int option;
    const int& miners;
    std::string question;
  };
  Open();
  GiveBuilding(building::Mine, 1);
  const Mine& mine = Mine::Instance();
  for (const Case& c : {Case{0, mine.NumMiner, "Get 1 Miner for free?"},
                        Case{1, mine.NumGemMiner, "Get 1 Gem Miner for free?"}})
    for (const int had : {c.miners, c.miners + 1}) {
      OptionsOf(building::Mine)[c.option].Buy();
      EXPECT_EQ(PanelOf<BuyPanel>()->BuyContents->Text(), c.question);
      Press(PanelOf<BuyPanel>()->BuyAcceptBtn);
      EXPECT_EQ(c.miners, had + 1);
    }
}

// While a product is unavailable, its button has a duller colour, and its text says when it can be taken.
TEST_F(TownTest, BuildingPanelsShowWhichFreeStoreProductsAreAvailable) {
  Open(699);
  world->services->store.allowsOnlyOneProductADay = true;
  GiveBuilding(building::Mine, 1);
  const auto open = [this](int building, size_t row) -> engine::Button* {
    buildings->SelectBuilding(building);
    Pass(0.1f);
    return townPanels->BuildingPanels[building]->rows[row].buy;
  };
  const auto says = [](const engine::Button* button) {
    return std::string(button->object->GetInChildren<engine::Label>()->Text());
  };
  const auto plate = [](const engine::Button* button) {
    return button->object->Get<engine::Image>()->Box().top;
  };
  const auto take = [this](const engine::Button* button) {
    Press(button);
    const bool isAsked = PanelOf<BuyPanel>()->IsOpen();
    if (isAsked) Press(PanelOf<BuyPanel>()->BuyAcceptBtn);
    Pass(0.1f);
    return isAsked;
  };
  GiveBuilding(building::Vault, 1);
  open(building::Vault, 2);
  EXPECT_EQ(townPanels->BuildingPanels[building::Vault]->rows[2].requiredLevel->Text(), "Day 700")
      << "before day 700, no level of the building opens the unlimited vault";
  GiveBuilding(building::Vault, 2);
  const engine::Button* unlimited = open(building::Vault, 2);
  const engine::Colour dull = plate(unlimited);
  EXPECT_EQ(says(unlimited), "Day 700");
  EXPECT_FALSE(take(unlimited));
  PanelStack::Instance()->CloseAll();

  const engine::Button* miner = open(building::Mine, 0);
  EXPECT_NE(plate(miner), dull);
  EXPECT_TRUE(take(miner));
  EXPECT_EQ(plate(miner), dull);
  EXPECT_FALSE(take(miner));
  now += 24 * 3600;
  Pass(0.1f);
  EXPECT_EQ(says(miner), "Free") << "the open panel must be updated when the date changes";
  EXPECT_NE(plate(miner), dull);
  PanelStack::Instance()->CloseAll();

  levels->SetDay(700);
  open(building::Vault, 2);
  EXPECT_EQ(says(unlimited), "Free");
  EXPECT_TRUE(take(unlimited));
  EXPECT_FALSE(unlimited->object->IsActive());
  EXPECT_TRUE(Stored().isAutoHarvestPurchased);
}

TEST_F(TownTest, AnOwnedUnlimitedVaultStaysUnlimitedBeforeDay700) {
  GameData record = Day(40);
  record.isAutoHarvestPurchased = true;
  Open(record);
  world->services->store.allowsOnlyOneProductADay = true;
  GiveBuilding(building::Vault, 2);
  buildings->SelectBuilding(building::Vault);
  const BuildingPanel::OptionRow& unlimited = townPanels->BuildingPanels[building::Vault]->rows[2];
  EXPECT_EQ(unlimited.level->Text(), Lang::Get().OfflineHarvestState());
  EXPECT_FALSE(unlimited.buy->object->IsActive());
  EXPECT_EQ(Mine::Instance().LimitToVault(1'000'000'000), 1'000'000'000);
}

TEST_F(TownTest, AnUnlimitedVaultOffersNoMoreStorage) {
  Open();
  GiveBuilding(building::Vault, 2);
  Mine::Instance().AutoHarvestPurchase();
  buildings->SelectBuilding(building::Vault);
  const BuildingPanel::OptionRow& storage = townPanels->BuildingPanels[building::Vault]->rows[0];
  EXPECT_EQ(storage.level->Text(), Lang::Get().MaxLevel());
  EXPECT_FALSE(storage.buy->object->IsActive());
}

TEST_F(TownTest, TheVaultFillsUpToItsCapacityAndCanBeHarvested) {
  Open();
  wallet->mithril = 1e6f;
  buildings->PurchaseBuilding(building::Mine);
  buildings->PurchaseBuilding(building::Vault);
  Mine::Instance().StorageLevel = 2;
  Vault& vault = *Vault::Instance();
  vault.storageMithril = 0;
  world->clock.SetScale(2.5f);  // a higher game speed doesn't bring more
  Pass(10.5f);
  world->clock.SetScale(1);
  EXPECT_NEAR(vault.storageMithril, 60, 6);  // six a second
  vault.storageMithril = 21'999;
  Pass(2);
  EXPECT_EQ(vault.storageMithril, 22'000) << "the vault stops at its capacity";
  Mine::Instance().AutoHarvestPurchase();
  Pass(2.1f);
  EXPECT_GT(vault.storageMithril, 22'000) << "the unlimited vault must not stop at its capacity";
  vault.storageMithril = 16'000;
  const float before = wallet->mithril;
  vault.HarvestMithril();
  EXPECT_EQ(wallet->mithril, before + 16'000);
  EXPECT_EQ(vault.storageMithril, 0);
}

TEST_F(TownTest, LoadingABackupRestoresTheTownsBuildings) {
  Open(30);
  data->BackupSave();
  EXPECT_EQ(VisibleChildren(building::Archery), (std::vector{0, 1}));
  GiveBuilding(building::Archery, 3);
  EXPECT_EQ(VisibleChildren(building::Archery), (std::vector{4}));
  data->BackupLoad();
  EXPECT_EQ(VisibleChildren(building::Archery), (std::vector{0, 1}));
}

TEST_F(TownTest, LoadingABackupInTheTownSwitchesToTheCastle) {
  Open(30);
  data->BackupSave();
  wallet->mithril = 1000;
  Press(*hud->CastleUpgradeBtnObj);
  EXPECT_EQ(hud->CastleLevelText->Text(), "2");
  Press(hud->GoTownBtn);
  data->BackupLoad();
  Pass(1);
  EXPECT_EQ(hud->CastleLevelText->Text(), "1");
  EXPECT_TRUE(flow->isCastleMode());
  EXPECT_TRUE(views->CastleTotal->IsActive());
  EXPECT_FALSE(views->TownTotal->IsActive());
  EXPECT_FALSE(hud->GoCastleBtn->object->IsActive());
  Press(dialogs->OkDialog->ok);
  Press(hud->GoTownBtn);
  EXPECT_TRUE(flow->isTownMode());
}

TEST_F(TownTest, ANewLanguageKeepsTheChosenDay) {
  Open(40);
  hud->DifficultySlider->SetValue(12);
  options->LanguageSetting(static_cast<int>(LangId::EN));
  EXPECT_EQ(hud->WaveNumText->Text(), "Day 12");
}

// A tap on an object, from its feet upwards, selects this object and not one that stands in front of it.
TEST_F(TownTest, ATapInTheTownSelectsTheTappedObject) {
  Open(300);
  Press(hud->GoTownBtn);
  Pass(3);
  for (const bool isBuilt : {false, true}) {
    if (isBuilt)
      for (int i = 0; i < kTownBuildings; ++i) GiveBuilding(i, buildings->MaxLevelOf(i));
    Pass(0.1f);
    std::vector<engine::Object*> objects{world->FindByName("Scarecrow"), world->FindByName("PortalMage"),
                                         world->FindByName("TdBuilding"), world->FindByName("event sign")};
    if (!isBuilt)  // later the houses hide each other's feet
      for (const auto& building : buildings->Buildings) objects.push_back(building);
    for (engine::Object* object : objects)
      for (const glm::vec3& part : {glm::vec3(-0.5f, 0.3f, 0), {0.5f, 0.3f, 0}, {0, 1, 0}, {0, 2, 0}}) {
        const engine::Object* hit = TapAt(object->Position() + part);
        EXPECT_EQ(hit, object) << object->name << " at " << part.y << ", "
                               << (isBuilt ? "built: " : "sites: ") << (hit ? hit->name : "nothing");
      }
  }
}

TEST_F(TownTest, TapsOnSignsRoofsAndStallsSelectTheirBuilding) {
  GameData record = Day(300);
  record.frontTroopLevel = 100;  // the portal stands
  Open(record);
  Press(hud->GoTownBtn);
  Pass(3);
  const auto expectSigns = [&] {
    for (const engine::Object* building : buildings->Buildings) {
      std::vector<engine::WorldText*> signs;
      building->CollectInChildren(signs);
      std::erase_if(signs, [](const engine::WorldText* sign) { return !sign->object->IsActive(); });
      EXPECT_FALSE(signs.empty()) << building->name;
      for (const engine::WorldText* sign : signs)
        EXPECT_EQ(TapAt(sign->object->Position()), building) << building->name << " " << sign->text;
    }
    const engine::Object* portal = world->FindByName("Portal");
    EXPECT_EQ(TapAt(portal->FindChild("Name")->Position()), portal);
  };
  expectSigns();
  for (int i = 0; i < kTownBuildings; ++i) GiveBuilding(i, buildings->MaxLevelOf(i));
  Pass(0.1f);
  expectSigns();

  struct Part {
    const char* name;
    int building;
    glm::vec3 position;  // on the building's plot
  };
  for (const auto& [name, number, position] : {Part{"turret", building::CavalryCamp, {-4, 5.5f, -0.6f}},
                                               Part{"high window", building::Mage, {0, 9, 0}},
                                               Part{"right tower", building::Archery, {2.9f, 5.5f, -1.8f}},
                                               Part{"left stall", building::Market, {-2.9f, 2.4f, 0.3f}},
                                               Part{"right stall", building::Market, {2.9f, 2.4f, 0.3f}}}) {
    const engine::Object* building = buildings->Buildings[number];
    EXPECT_EQ(TapAt(building->Position() + building->Rotation() * position), building) << name;
  }
}

TEST_F(TownTest, ThePortalGrowsEvenlyAtEveryFrameRate) {
  GameData record = Day(300);
  record.frontTroopLevel = 100;
  Open(record);
  Press(hud->GoTownBtn);
  Pass(3);
  const engine::Object* portal = world->FindByName("Portal");
  auto* panel = PanelOf<PortalPanel>();
  for (const float frameSeconds : {1 / 60.0f, 1 / 30.0f, 1 / 10.0f}) {
    panel->OpenPortalPanel();
    float before = 0.01f;
    for (float time = 0; time < 1.7f; time += frameSeconds) {
      world->Advance(frameSeconds);
      const float scale = portal->LocalScale().y;
      EXPECT_LT(scale - before, 1.2f * frameSeconds)
          << "the portal's size jumps after " << time << " seconds";
      before = scale;
    }
    EXPECT_EQ(before, 1);
    panel->Close();
  }
}

TEST_F(TownTest, ATroopUpgradeMarksTheBuildingThatItRequires) {
  Open();
  const auto* camp = buildings->Buildings[building::SpearCamp]->Get<BuildingInfo>();
  Press(*hud->FrontTroopUpgradeBtnObj);
  EXPECT_EQ(levels->frontTroopLevel, 1);
  EXPECT_TRUE(camp->alert->IsActiveSelf());
  buildings->PurchaseBuilding(building::SpearCamp);
  Pass(1.2f);
  EXPECT_FALSE(camp->alert->IsActiveSelf());
  Press(*hud->FrontTroopUpgradeBtnObj);
  EXPECT_EQ(levels->frontTroopLevel, 2);
}

}  // namespace
}  // namespace drask
