// The guide explains each feature when the player unlocks it.
#include <set>

#include "game/battle/Battles.h"
#include "game/boxes/HeroCardsPanel.h"
#include "game/core/GameSignals.h"
#include "game/core/PlayerProgress.h"
#include "game/core/Roster.h"
#include "game/intro/GuideTest.h"
#include "game/items/BagPanel.h"
#include "game/items/RewardManager.h"
#include "game/items/SmithPanel.h"
#include "game/items/Wearing.h"
#include "game/modes/DaySkipOffer.h"
#include "game/modes/DungeonBattle.h"
#include "game/modes/SetRewardPanel.h"
#include "game/modes/WorldMapPanel.h"
#include "game/roster/PartyPanel.h"
#include "game/text/Lang.h"
#include "game/ui/PlaySpeed.h"
#include "game/views/ViewChanges.h"

namespace drask {
namespace {

class MilestonesTest : public GuideTest {
 protected:
  // A player who has heard all earlier explanations.
  static GameData Veteran(int day, int frontTroop) {
    GameData record = Day(day);
    record.frontTroopLevel = frontTroop;
    record.isJumpTutoShow = record.isQuestTutoShow = 1;
    record.isTdTutoShow = 2;
    return record;
  }
  static void Reach(int frontTroop) {
    PlayerProgress::Instance().frontTroopLevel = frontTroop;
    GameSignals::Instance().upgradesChanged.Call();
  }
  // Follows the lesson to its end. Each tip has to find the control at which it points.
  void Follow() {
    for (int quiet = 0; quiet < 10; ++quiet) {
      if (Tip().IsShown()) {
        EXPECT_TRUE(Tip().ring->IsActive()) << Tip().text->Text();
        quiet = 0;
      }
      if (IsTalking()) quiet = 0;
      Tap(IsTalking() ? "Dialogue" : "Follow");
      Pass(0.1f);
    }
  }
};

TEST_F(MilestonesTest, EachKindOfBattleIsAnnouncedWhenItOpens) {
  struct Case {
    int dialog, day, frontTroop;
    void (*reach)();
  };
  constexpr Case kCases[] = {{7, 50, 49, [] { Reach(50); }},
                             {28, 90, 99, [] { Reach(100); }},
                             {15, 101, 90, [] { GameSignals::Instance().dayWon.Call(100); }},
                             {24, 150, 101, [] { ViewChanges::Instance().MoveToTownDirect(); }}};
  for (const Case& example : kCases) {
    SCOPED_TRACE(example.dialog);
    Begin(TutorialManager::kFinished, Veteran(example.day, example.frontTroop));
    ASSERT_FALSE(IsTalking());
    example.reach();
    ExpectTalk(example.dialog);
    Follow();
  }
}

TEST_F(MilestonesTest, FeaturesOfSkippedDaysAreExplainedAfterAWin) {
  constexpr std::pair<int, int> kTalkAfterDay[] = {{25, 16}, {95, 15}, {45, 23}};
  for (const auto& [day, dialog] : kTalkAfterDay) {
    SCOPED_TRACE(day);
    GameData record = Veteran(day, 40);
    record.gem = 100;
    Begin(TutorialManager::kFinished, record);
    for (const bool isWon : {false, true}) {
      Press(DaySkipOffer::Instance().WaveSkipBtn);
      Press(DaySkipOffer::Instance().Skip2Btn);
      Pass(1);
      if (isWon) GrantWin(*battles->Running());
      else battles->QuitWave();
      Pass(1);
      EXPECT_FALSE(IsTalking());
    }
    Press(results->ConquerRewardPanel->CloseBtn);
    ExpectTalk(dialog);
    Follow();
  }
}

TEST_F(MilestonesTest, ALessonDueAfterAWinIsShownAfterARestart) {
  Begin(TutorialManager::kFinished, Veteran(30, 30));
  battles->Prepare<Battle>();
  GameSignals::Instance().dayWon.Call(29);
  Pass(1);
  EXPECT_FALSE(IsTalking());
  Reopen();
  ExpectTalk(16);
}

// A won day can be repeated before the player has time for its lesson.
TEST_F(MilestonesTest, ALessonDueAfterTwoWinsIsShownOnce) {
  Begin(TutorialManager::kFinished, Veteran(30, 30));
  for (int i = 0; i < 2; ++i) GameSignals::Instance().dayWon.Call(29);
  ExpectTalk(16);
  while (IsTalking()) Tap("Dialogue"), Pass(0.1f);
  Pass(1);
  EXPECT_FALSE(IsTalking());
}

// The start of a lesson is stored at once, but the level that unlocked its feature only with the next save.
TEST_F(MilestonesTest, ALessonIsSkippedIfACrashLockedItsFeatureAgain) {
  constexpr int kTower = 1 << 8, kTownDefense = 1 << 15;
  for (const auto& [frontTroop, others] : {std::pair(6, 0), {49, 0}, {49, kTower}, {49, kTownDefense}}) {
    SCOPED_TRACE(frontTroop + others);
    Begin(TutorialManager::kFinished, Veteran(74, frontTroop));
    Reach(frontTroop + 1);
    if (others != 0) world->services->preferences.SetInt("LessonsBegun", others);
    Leave(true);
    Reopen();
    ASSERT_EQ(PlayerProgress::Instance().frontTroopLevel, frontTroop);
    EXPECT_FALSE(IsTalking());
  }
}

TEST_F(MilestonesTest, TheLessonOnMythicItemsNeedsABlacksmith) {
  GameData record = Veteran(30, 30);
  record.userLevel = 10;
  for (const bool hasSmith : {false, true}) {
    record.buildingDataList[building::Smith].isHave = hasSmith;
    Begin(TutorialManager::kFinished, record);
    PanelOf<SmithPanel>()->Open();
    if (hasSmith) {
      ExpectTalk(25);
    } else {
      Pass(1);
      EXPECT_FALSE(IsTalking()) << "without a blacksmith, the panel is the inventory";
      record.isCombineMythicTutoShow = Lessons().isCombineMythicTutoShow;
    }
  }
}

TEST_F(MilestonesTest, DialogsPauseWhileTheWindowIsMinimized) {
  Begin(TutorialManager::kFinished, Veteran(50, 49));
  Reach(50);
  Pass(1);
  ASSERT_TRUE(IsTalking());
  world->SetWindowMinimized(true);
  const int line = Dialog().line;
  Pass(30);
  EXPECT_TRUE(IsTalking());
  EXPECT_EQ(Dialog().line, line);
  world->SetWindowMinimized(false);
  Pass(10);
  EXPECT_TRUE(!IsTalking() || Dialog().line > line);
}

// After a long absence, the time from the web may arrive when a dialog is already open.
TEST_F(MilestonesTest, TheOfflineRewardPanelWaitsUntilTheDialogEnds) {
  GameData record = Veteran(90, 99);
  for (const int owned : {building::Mine, building::Vault}) record.buildingDataList[owned].isHave = true;
  Begin(TutorialManager::kFinished, record);
  Reach(100);
  Pass(1);
  ASSERT_TRUE(IsTalking());
  flow->passedTimeInSeconds = 48 * 3600;
  offline->CalOfflineMithril(world->clock.UnixSeconds());
  Pass(0.1f);
  EXPECT_FALSE(offline->GetOfflineRewardPanel->IsActive());
  while (IsTalking()) Tap("Dialogue"), Pass(0.1f);
  Pass(1.1f);
  ASSERT_TRUE(offline->GetOfflineRewardPanel->IsActive());
  const float before = wallet->mithril;
  Press(offline->OfflineCollectBtn);
  EXPECT_GT(wallet->mithril, before);
}

TEST_F(MilestonesTest, FollowingTheTownDefenseLessonOpensThePartyPanel) {
  GameData record = Veteran(80, 40);
  record.isTdTutoShow = 0;
  Begin(TutorialManager::kFinished, record);
  Follow();
  const auto* party = dynamic_cast<PartyPanel*>(PanelStack::Instance()->Top());
  ASSERT_TRUE(party);
  EXPECT_EQ(party->party, &kTownParty);
  Reopen();
  EXPECT_FALSE(IsTalking());
}

TEST_F(MilestonesTest, FollowingTheConquestAndDungeonLessonsOpensTheirPanels) {
  Begin(TutorialManager::kFinished, Veteran(150, 49));
  Reach(50);
  Follow();
  Tap("ToWorldMap");
  Pass(0.5f);
  EXPECT_TRUE(IsTalking()) << "no dialog explains what a conquest costs";
  Follow();
  EXPECT_EQ(PanelStack::Instance()->Top(), PanelOf<WorldMapPanel>());

  Begin(TutorialManager::kFinished, Veteran(150, 101));
  ViewChanges::Instance().MoveToTownDirect();
  Follow();
  OpenWorldMap();
  Follow();
  const auto* party = dynamic_cast<PartyPanel*>(PanelStack::Instance()->Top());
  ASSERT_TRUE(party);
  EXPECT_EQ(party->party, &kDungeonParty);
}

TEST_F(MilestonesTest, TheJoystickHintIsShownInTheFirstDungeonUntilThePartyMoves) {
  for (const bool hasWon : {false, true}) {
    SCOPED_TRACE(hasWon);
    GameData record = Veteran(150, 90);
    record.clearedDg = hasWon ? 2 : 1;
    record.heroDataList[0].isHave = true;
    record.heroDataList[0].level = 200;
    record.heroDataList[0].placedIdx[3] = 0;
    Begin(TutorialManager::kFinished, record);
    Battles::Instance().Prepare<DungeonBattle>(StageId{StageKind::Crypt, 1}, 1).Start();
    const LessonTip& hint = *Lessons().TutorialCanvasNoMask;
    Pass(10);
    EXPECT_EQ(hint.IsShown(), !hasWon);
    engine::Interface::Instance()->directionKeys = {0, 1};
    Pass(0.1f);
    EXPECT_FALSE(hint.IsShown());
    engine::Interface::Instance()->directionKeys = {};
    Battles::Instance().onBegin.Call();  // on the next floor
    Pass(10);
    EXPECT_FALSE(hint.IsShown());
  }
}

// The control at which a lesson points may be on another page or tab than the one that was opened last.
TEST_F(MilestonesTest, LessonsFindTheirTargetOnAnyPageOrTab) {
  constexpr int kZere = 7, kRarer = 18;
  GameData record = Veteran(20, 6);
  record.heroDataList[kZere].amountCard = record.heroDataList[kRarer].amountCard = 100;
  record.castleLevel = 2;  // there is room for the rarer hero
  record.mithril = 1e6f;
  Begin(TutorialManager::kFinished, record);
  ASSERT_GT(Roster::Instance().heroDatas[kRarer].rareness, Roster::Instance().heroDatas[kZere].rareness);
  PanelOf<HeroCardsPanel>()->Open();
  ASSERT_EQ(PanelOf<HeroCardsPanel>()->list->ChosenItem(), kRarer);
  PanelOf<HeroCardsPanel>()->Close();
  Reach(7);
  Follow();
  EXPECT_TRUE(Roster::Instance().heroDatas[kZere].isHave);

  Begin(TutorialManager::kFinished, Veteran(150, 101));
  OpenWorldMap();
  PanelOf<WorldMapPanel>()->pages[WorldMapPanel::Sieges].tab->Click();
  PanelOf<WorldMapPanel>()->Close();
  ViewChanges::Instance().MoveToTownDirect();
  Follow();
  OpenWorldMap();
  Follow();
  EXPECT_TRUE(dynamic_cast<PartyPanel*>(PanelStack::Instance()->Top()));
}

TEST_F(MilestonesTest, ALessonGoesOnAfterEscapeClosesThePanelOfItsNextTip) {
  constexpr int kStarter = 43, kZere = 7;
  struct Case {
    int day, frontTroop;
    void (*reach)();
    bool (*isLearnt)();
  };
  constexpr Case kCases[] = {
      {9, 6,
       [] {
         RewardManager::Instance()->GenerateItemNew(0, 0, 200);
         GameSignals::Instance().dayWon.Call(8);
       },
       [] { return WornBy(kStarter, 0) != nullptr; }},
      {12, 6, [] { Reach(7); }, [] { return Roster::Instance().heroDatas[kZere].isHave; }},
      {40, 20,
       [] { PlayerProgress::Instance().castleLevel = 168, GameSignals::Instance().upgradesChanged.Call(); },
       [] { return GameFlow::Instance().isTownMode(); }},
      {50, 49, [] { Reach(50); }, [] { return GameFlow::Instance().isTownMode(); }},
      {80, 40, [] { Lessons().isTdTutoShow = 0, GameSignals::Instance().dayWon.Call(79); },
       [] { return GameFlow::Instance().isTownMode(); }}};
  for (const Case& example : kCases) {
    SCOPED_TRACE(example.day);
    GameData record = Veteran(example.day, example.frontTroop);
    record.castleLevel = 167;
    record.heroDataList[kStarter].isHave = true;
    record.heroDataList[kStarter].placedIdx[0] = 0;
    record.heroDataList[kZere].amountCard = 4;
    Begin(TutorialManager::kFinished, record);
    example.reach();
    std::set<std::string> followed;
    for (int quiet = 0; quiet < 20; ++quiet, Pass(0.1f)) {
      if (IsTalking()) Tap("Dialogue"), quiet = 0;
      if (!Tip().IsShown()) continue;
      quiet = 0;
      ASSERT_EQ(PanelStack::Instance()->Top()->object, Tip().container) << Tip().text->Text();
      const bool isNew = followed.emplace(Tip().text->Text()).second;
      Tap("Follow");
      if (isNew) PanelStack::Instance()->Back();
    }
    EXPECT_FALSE(followed.empty());
    EXPECT_TRUE(example.isLearnt());
  }
}

TEST_F(MilestonesTest, ALessonOnTheMapStartsAgainAfterEscapeClosedTheMap) {
  GameData record = Veteran(160, 101);
  record.isDungeonTutoShow = 1;
  Begin(TutorialManager::kFinished, record);
  for (int visit = 0; visit < 2; ++visit) {
    OpenWorldMap();
    Pass(0.5f);
    ASSERT_EQ(Tip().text->Text(), Lang::Get().TutorialTooltip(31));
    ASSERT_TRUE(Tip().IsShown());
    engine::Interface::Instance()->BackKey();
    Pass(0.5f);
    EXPECT_FALSE(PanelStack::Instance()->Top() || Tip().IsShown());
  }
}

// Escape is pressed once, or so fast that the panel below closes too.
TEST_F(MilestonesTest, EscapeAtEachTipSkipsNoOtherTip) {
  struct Case {
    int firstTip, lastTip;
    void (*reach)();
  };
  constexpr Case kCases[] = {
      {37, 44, [] { Lessons().isTdTutoShow = 0, GameSignals::Instance().dayWon.Call(79); }},
      {31, 36, [] { Lessons().isDungeonTutoShow = 1, OpenWorldMap(); }}};
  for (const Case& example : kCases)
    for (const int presses : {1, 2}) {
      SCOPED_TRACE(fmt::format("tip {}, {} presses", example.firstTip, presses));
      Begin(TutorialManager::kFinished, Veteran(160, 101));
      example.reach();
      std::set<std::string> heard;
      for (int quiet = 0; quiet < 60; ++quiet, Pass(0.1f)) {
        if (IsTalking()) Tap("Dialogue"), quiet = 0;
        if (quiet == 40 && example.firstTip == 31 && !PanelStack::Instance()->Top()) OpenWorldMap();
        if (!Tip().IsShown()) continue;
        quiet = 0;
        if (!heard.insert(Tip().text->Text()).second) Tap("Follow");
        else
          for (int i = 0; i < presses; ++i) engine::Interface::Instance()->BackKey();
      }
      EXPECT_FALSE(world->IsQuitRequested());
      for (int tip = example.firstTip; tip <= example.lastTip; ++tip)
        EXPECT_TRUE(heard.contains(*Lang::Get().TutorialTooltip(tip))) << tip;
    }
}

TEST_F(MilestonesTest, TheEndOfATalkLeavesTheHintOfTheNextBattleAlone) {
  Begin(TutorialManager::kFinished, Veteran(51, 30));
  const LessonTip& hint = *Lessons().TutorialCanvasNoMask;
  GameSignals::Instance().dayWon.Call(50);
  Pass(1);
  ASSERT_TRUE(IsTalking());
  while (IsTalking()) Tap("Dialogue"), Pass(0.1f);
  EXPECT_EQ(hint.text->Text(), Lang::Get().TutorialTooltip(30));
  Press(hud->WaveStartBtn);
  Pass(2.5f);
  EXPECT_TRUE(hint.IsShown());
  EXPECT_EQ(hint.text->Text(), Lang::Get().NotiPotion());
  Pass(1);
  EXPECT_FALSE(hint.IsShown());
}

TEST_F(MilestonesTest, TalksAndHintsCanBeReadAtAnyPlaySpeed) {
  Begin(TutorialManager::kFinished, Veteran(51, 30));
  PlaySpeed& speed = PlaySpeed::Instance();
  speed.TimeScalerType = 2, speed.playSpeed = 3;
  Press(hud->WaveStartBtn);
  Dialog().DialogStarter(1, DialogManager::kConquestStart);
  Pass(2.5f);
  EXPECT_TRUE(Lessons().TutorialCanvasNoMask->IsShown());
  Pass(2);
  EXPECT_EQ(Dialog().line, 0);
}

TEST_F(MilestonesTest, AHintsDisplayTimeStopsWhileAPanelIsOpen) {
  Begin(TutorialManager::kFinished, Veteran(200, 180));
  Reach(181);
  Pass(0.5f);
  const LessonTip& hint = *Lessons().TutorialCanvasNoMask;
  ASSERT_EQ(hint.text->Text(), Lang::Get().FormationTooltip());
  PanelOf<BagPanel>()->Open();
  Pass(10);
  PanelOf<BagPanel>()->Close();
  Pass(0.5f);
  EXPECT_TRUE(hint.container->IsActive());
  Pass(10);
  EXPECT_FALSE(hint.IsShown());
}

TEST_F(MilestonesTest, TheQuestLessonWaitsUntilARewardCanBeClaimed) {
  GameData record = Veteran(13, 5);
  record.isQuestTutoShow = 0;
  for (const bool hasPrize : {false, true}) {
    record.castleLevel = hasPrize ? 30 : 1;
    Begin(TutorialManager::kFinished, record);
    GameSignals::Instance().dayWon.Call(12);
    Pass(1);
    EXPECT_EQ(Tip().IsShown(), hasPrize);
    record.isQuestTutoShow = Lessons().isQuestTutoShow;
  }
  EXPECT_EQ(Tip().text->Text(), Lang::Get().TutorialTooltip(52));
}

}  // namespace
}  // namespace drask
