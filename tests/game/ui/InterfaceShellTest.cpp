// The interface in a game without a window: every panel is built, and buttons do what a player expects.
#include "engine/ui/Kit.h"
#include "game/core/DraskNames.h"
#include "game/core/Options.h"
#include "game/modes/NewEnemyPanels.h"
#include "game/skills/AdBonuses.h"
#include "game/text/Lang.h"
#include "game/troops/CastleTroop.h"
#include "game/troops/TroopUpgrades.h"
#include "game/ui/Hints.h"
#include "game/ui/PanelTest.h"
#include "game/ui/PowerDisplay.h"
#include "game/views/ViewChanges.h"

using namespace engine;
using ::testing::ElementsAre;
using ::testing::UnorderedElementsAre;

namespace drask {
namespace {

class InterfaceShellTest : public PanelTest {};

TEST_F(InterfaceShellTest, EverySceneReferenceIsSet) {
  Play();
  // These objects of the world come with the scene, not with the panels.
  EXPECT_THAT(SceneRefList::EmptyRefs(),
              UnorderedElementsAre("TownBasicCam", "EnemyZoomPos0", "EnemyZoomPosAir", "BigEnemyZoomPos",
                                   "KingEnemyZoomPos", "KingEnemyZoomPosAir", "RaidEnemyZoomPos", "TownTotal",
                                   "ground_town", "CastleTotal", "gCastleContainer", "TownPeople"));
}

TEST_F(InterfaceShellTest, EveryButtonDoesSomething) {
  Play();
  Pass(0.5f);
  // The scene binds the story's button. The others are bound when their panel opens.
  EXPECT_THAT(SceneRefList::IdleButtons(),
              UnorderedElementsAre("WatchIntroBtn", "BuyBuildingBtn", "BuildingCancelBtn",
                                   "OfflineCollectBtn", "OfflineAdBtn"));
}

TEST_F(InterfaceShellTest, TheHudOffersOnlyWhatTheCurrentDayUnlocks) {
  struct Case {
    int day;
    bool repeats, jumps, hasModes;
  };
  for (const Case& example : {Case{1, false, false, false}, Case{2, true, false, false},
                              Case{26, true, true, false}, Case{51, true, true, true}}) {
    Play(Day(example.day));
    EXPECT_EQ(hud->RepeatDefenseBtn->object->IsActiveSelf(), example.repeats) << "day " << example.day;
    EXPECT_EQ(hud->TimeJumpBtn->object->IsActiveSelf(), example.jumps) << "day " << example.day;
    EXPECT_EQ(AdBonuses::Instance().AdMithrilButton->object->IsActiveSelf(), example.hasModes)
        << "day " << example.day;
    EXPECT_EQ(hud->DifficultySlider->Max(), static_cast<float>(example.day));
  }
}

// Also before the first battle. Without game-speed days, the faster speeds are not available.
TEST_F(InterfaceShellTest, TheSpeedButtonShowsTheChosenSpeedFromTheStart) {
  for (const auto& [storedSpeed, caption] : {std::pair(1, "x1.5"), std::pair(3, "x1")}) {
    GameData record;
    record.playSpeed = storedSpeed;
    Play(record);
    EXPECT_EQ(hud->PlaySpeed1->object->GetInChildren<Label>()->Text(), caption);
  }
}

TEST_F(InterfaceShellTest, TheAutoSkillButtonShowsOnlyIfAHeroHasASkill) {
  Play(Day(20));
  ViewChanges::Instance().MoveToFight(0);
  EXPECT_FALSE(skillPanels->AutoSkillBtn->object->IsActiveSelf());
  skillPanels->SkillPanelLeft->AddChild("Skill");
  ViewChanges::Instance().MoveToFight(0);
  EXPECT_TRUE(skillPanels->AutoSkillBtn->object->IsActiveSelf());
}

// A question that the callback opens stays open only after SimplePanel.
TEST_F(InterfaceShellTest, AnAnsweredQuestionRunsItsCallbackAndCloses) {
  Play();
  std::vector<int> answers;
  dialogs->PopOkCancelPanel("", "first", [&] { answers.push_back(1); });
  dialogs->PopOkCancelPanel("", "second", [&] { answers.push_back(2); });
  EXPECT_EQ(dialogs->OkCancelDialog->title->Text(), Lang::Get().Notification());
  Press(dialogs->OkCancelDialog->ok);
  EXPECT_THAT(answers, ElementsAre(2));
  EXPECT_FALSE(dialogs->OkCancelDialog->object->IsActive());

  dialogs->PopOkCancelPanel("", "a", [&] { dialogs->PopOkCancelPanel("", "b", [] {}); });
  Press(dialogs->OkCancelDialog->ok);
  EXPECT_FALSE(dialogs->OkCancelDialog->object->IsActive());

  dialogs->SimplePanel(
      "", "a",
      [&] {
        dialogs->SimplePanel(
            "", "b", [] {}, [&] { answers.push_back(3); });
      },
      [] {});
  EXPECT_EQ(dialogs->OkCancelDialog->title->Text(), "");
  Press(dialogs->OkCancelDialog->ok);
  EXPECT_TRUE(dialogs->OkCancelDialog->object->IsActive());
  Press(dialogs->OkCancelDialog->cancel);
  EXPECT_THAT(answers, ElementsAre(2, 3));
}

TEST_F(InterfaceShellTest, OnlyTheLastToastShowsAndForItsWholeTime) {
  Play();
  dialogs->AlertTextShow("one");
  Pass(1);
  dialogs->AlertTextShow("two");
  Pass(1);
  EXPECT_TRUE(dialogs->AlertObject->IsActive());
  EXPECT_EQ(dialogs->AlertText->Text(), "two");
  Pass(0.6f);
  EXPECT_FALSE(dialogs->AlertObject->IsActive());
  dialogs->AlertTextShow(Lang::Get().ConquerOpenDescription());
  Pass(3);
  EXPECT_TRUE(dialogs->AlertObject->IsActive()) << "a long toast must stay longer";
  Pass(3);
  EXPECT_FALSE(dialogs->AlertObject->IsActive());
}

TEST_F(InterfaceShellTest, TheOptionPanelPausesTheGameUntilItCloses) {
  Play();
  Press(hud->OptionBtn);
  EXPECT_TRUE(options->OptionPanel->IsActive());
  EXPECT_EQ(world->clock.Scale(), 0);
  Pass(0.3f);
  Press(options->GraphicsBtn);
  Pass(0.3f);
  const int before = Options::Instance().isDmgDisplay;
  Press(options->DamageDisplayBtn);
  EXPECT_NE(Options::Instance().isDmgDisplay, before);
  Press(options->DamageDisplayBtn);
  EXPECT_EQ(Options::Instance().isDmgDisplay, before);
  Press(options->GraphicsCloseBtn);
  Press(options->OptionCloseBtn);
  EXPECT_FALSE(options->OptionPanel->IsActive());
  EXPECT_EQ(world->clock.Scale(), 1);
}

TEST_F(InterfaceShellTest, EveryLanguageShowsItsOwnFlag) {
  Play();
  constexpr int kLanguages = static_cast<int>(LangId::Count);
  std::set<std::string> flags;
  for (int language = 0; language < kLanguages; ++language) {
    options->LanguageSetting(language);
    flags.insert(options->LanguageFlag->Sprite().Name());
    EXPECT_EQ(options->LanguageBtns[language]->object->IsActiveSelf(),
              Lang::HasTexts(static_cast<LangId>(language)));
  }
  EXPECT_EQ(flags.size(), kLanguages);
  options->LanguageSetting(0);
}

TEST_F(InterfaceShellTest, ABuildingCanBeBoughtOnlyIfItsRequirementsAreMet) {
  struct Case {
    int building;
    std::vector<int> owned;
    int frontTroop, castleTroop, castle;
    const std::string& (Lang::*missing)() const;
  };
  const Case cases[] = {
      {0, {}, 1, 1, 1, &Lang::AlertSpearmenCamp},
      {0, {1}, 1, 1, 1, nullptr},
      {1, {}, 1, 1, 1, nullptr},
      {2, {1}, 60, 1, 1, &Lang::AlertTankerTroop85},
      {2, {1}, 61, 1, 1, nullptr},
      {3, {1}, 500, 1, 1, &Lang::AlertShieldmenCamp},
      {3, {1, 2}, 174, 1, 1, &Lang::AlertTankerTroop175},
      {5, {}, 1, 1, 1, &Lang::AlertMine},
      {7, {0}, 1, 130, 1, &Lang::AlertArcherTroop132},
      {7, {0}, 1, 131, 1, nullptr},
      {9, {}, 1, 1, 167, &Lang::AlertCastle169},
      {9, {}, 1, 1, 168, nullptr},
  };
  Play();
  for (const Case& example : cases) {
    for (BuildingData& building : buildings->buildingData)
      building.isHave = std::ranges::count(example.owned, building.buildingIdx) > 0;
    levels->frontTroopLevel = example.frontTroop;
    levels->castleTroopLevel = example.castleTroop;
    levels->castleLevel = example.castle;
    townPanels->OfferBuilding(example.building);
    EXPECT_EQ(townPanels->BuyBuildingBtn->IsInteractable(), !example.missing)
        << "building " << example.building;
    EXPECT_EQ(townPanels->BuildingRequirementText->Text(),
              example.missing ? (Lang::Get().*example.missing)() : "");
  }
}

TEST_F(InterfaceShellTest, TheFreeSpearCampCanBeBoughtWithoutMithril) {
  Play();
  wallet->mithril = 0;
  townPanels->OfferBuilding(1);
  EXPECT_EQ(townPanels->BuildingPrice->Text(), Lang::Get().Free());
  Pass(0.3f);
  Press(townPanels->BuyBuildingBtn);
  EXPECT_TRUE(buildings->buildingData[1].isHave);
  EXPECT_FALSE(townPanels->PurchaseBuildingPanel->IsActive());
}

TEST_F(InterfaceShellTest, TheNewEnemyPanelsShowTheEnemyAndBossOfTheDay) {
  Play();
  struct Case {
    int day, index, camera;
  };
  for (const Case& example :
       {Case{1, enemy::Conster, 0}, Case{320, enemy::PurpleDragon, 1}, Case{401, enemy::Impling, 2}}) {
    NewEnemyPanels::Instance().SetEnemyInfoPanel(example.day);
    EXPECT_EQ(NewEnemyPanels::Instance().EnemyNameText->Text(), Lang::Get().DraskName(example.index));
    EXPECT_NE(NewEnemyPanels::Instance().EnemyClassText->Text(), "");
    EXPECT_NE(NewEnemyPanels::Instance().EnemyTypeText->Text(), "");
    EXPECT_EQ(NewEnemyPanels::Instance().enemyCamOrder, example.camera);
  }
  for (const Case& example : {Case{100, boss::FerociousDestroyer, 2}, Case{110, boss::RassuKing, 0},
                              Case{480, boss::DKing, 2}, Case{495, boss::DKing, 2}}) {
    NewEnemyPanels::Instance().SetKingInfoPanel(example.day);
    EXPECT_EQ(NewEnemyPanels::Instance().KingNameText->Text(), Lang::Get().DraskBossName(example.index));
    EXPECT_EQ(NewEnemyPanels::Instance().kingCamOrder, example.camera);
  }
}

TEST_F(InterfaceShellTest, TheCombatPowerDisplayCountsToTheNewValueAndStops) {
  Play();
  Pass(2);
  PowerDisplay::Instance().ShowUpgradeStat2(0, 10, 500, 200);
  Pass(0.05f * 5);
  EXPECT_NE(PowerDisplay::Instance().DpowText->Text(), "10");
  Pass(2);
  EXPECT_EQ(PowerDisplay::Instance().DpowText->Text(), "10");
  EXPECT_EQ(PowerDisplay::Instance().CpowText->Text(), "200");
  PowerDisplay::Instance().ShowUpgradeStat2(0, 1e30f, 0, NAN);  // ends at once instead of counting for ever
  Pass(0.2f);
  EXPECT_EQ(PowerDisplay::Instance().DpowText->GetColour(), Colour(0xffffff));

  struct Case {
    float difference, step;
  };
  for (const Case& example : {Case{15, 1}, Case{16, 4}, Case{225, 49}, Case{20001, 10000}, Case{0, -1},
                              Case{-14, -1}, Case{-45, -10}, Case{-300, -125}, Case{-20000, -10000}})
    EXPECT_EQ(PowerDisplay::CounterStep(example.difference), example.step)
        << "difference " << example.difference;
}

TEST_F(InterfaceShellTest, ARefusedTroopUpgradeShowsThePointingHandForTwoSeconds) {
  Play(Day(1));
  levels->castleTroopLevel = 40;
  wallet->mithril = 1e6f;
  CastleTroop::Instance().troopUpLimit = levels->castleLevel + 1;
  TroopUpgrades::Instance().CastleTroopUpgrade();
  EXPECT_TRUE(Hints::Instance().ButtonIndicator->IsActive());
  Pass(1.1f);
  EXPECT_FALSE(Hints::Instance().TroopUpTextAlertObj->IsActive());
  TroopUpgrades::Instance().CastleTroopUpgrade();  // the hint's hand already points at the right button
  EXPECT_FALSE(Hints::Instance().TroopUpTextAlertObj->IsActive());
  EXPECT_TRUE(Hints::Instance().ButtonIndicator->IsActive());
  Pass(1);
  EXPECT_FALSE(Hints::Instance().ButtonIndicator->IsActive());
}

TEST_F(InterfaceShellTest, HudButtonsStayApartAndInsideTheWindowAtEverySize) {
  Play(Day(60));
  for (const glm::vec2 screen : {glm::vec2(1280, 720), glm::vec2(1280, 1024), glm::vec2(3440, 1440)}) {
    Interface* interface = Interface::Instance();
    interface->SetScreen(screen);
    Pass(0.5f);
    std::vector<Button*> buttons;
    hud->CanvasDefaultUI->object->CollectInChildren(buttons);
    std::erase_if(buttons, [&](Button* button) {
      const auto* group = button->object->Parent() ? button->object->GetInParents<Canvas>() : nullptr;
      return !group || !interface->IsShown(*button);
    });
    ASSERT_GT(buttons.size(), 5u);
    const glm::vec2 canvas = interface->CanvasSize();
    for (size_t i = 0; i < buttons.size(); ++i) {
      const Area a = buttons[i]->OwnWidget().Bounds();
      EXPECT_TRUE(a.min.x >= 0 && a.min.y >= 0 && a.max.x <= canvas.x && a.max.y <= canvas.y)
          << buttons[i]->object->name << " is partly outside the screen";
      for (size_t j = i + 1; j < buttons.size(); ++j) {
        const Area b = buttons[j]->OwnWidget().Bounds();
        const bool overlap = a.min.x < b.max.x && b.min.x < a.max.x && a.min.y < b.max.y && b.min.y < a.max.y;
        EXPECT_FALSE(overlap) << buttons[i]->object->name << " overlaps " << buttons[j]->object->name;
      }
    }
  }
}

}  // namespace
}  // namespace drask
