// A new player's first days, with the guide's lessons.
#include "game/intro/GuideTest.h"

#include <set>

#include "engine/services/Services.h"
#include "game/battle/Battles.h"
#include "game/core/GameFlow.h"
#include "game/core/GameSignals.h"
#include "game/core/Inventory.h"
#include "game/core/PlayerProgress.h"
#include "game/core/Roster.h"
#include "game/intro/StoryReplay.h"
#include "game/intro/TutoSelectHeroPanelBase.h"
#include "game/market/DailyRewardsInterface.h"
#include "game/modes/BattleStarts.h"
#include "game/modes/InfinityDefense.h"
#include "game/modes/SetGameOverUI.h"
#include "game/offers/AdMediationHelper.h"
#include "game/roster/CastleDeck.h"
#include "game/skills/HeroSkills.h"
#include "game/skills/SkillAiming.h"
#include "game/stats/StatLevels.h"
#include "game/text/Lang.h"
#include "game/views/StartPanel.h"

namespace drask {
namespace {

TEST_F(GuideTest, ATapCompletesTheLineAndTheNextOneGoesOn) {
  Begin(TutorialManager::kNew);
  ASSERT_TRUE(IsTalking());
  const auto script = *Lang::Get().TutorialDialog(0);
  Pass(0.5f);
  EXPECT_LT(Dialog().uiText->Text().size(), script[2].size());
  Tap("Dialogue");
  Pass(0.1f);
  EXPECT_EQ(Dialog().uiText->Text(), script[2]);
  Pass(20);
  EXPECT_EQ(Dialog().uiText->Text(), script[2]) << "the first dialog must wait for a tap";
  Tap("Dialogue");
  Pass(0.5f);
  EXPECT_NE(Dialog().uiText->Text(), script[2]);
}

TEST_F(GuideTest, OnlyTheButtonUnderATipCanBePressed) {
  Begin(TutorialManager::kNew);
  Listen();
  ASSERT_TRUE(Tip().IsShown());
  TryToPress(*hud->CastleUpgradeBtnObj);
  TryToPress(*hud->GoTownBtn->object);
  EXPECT_EQ(levels->castleLevel, 1);
  EXPECT_FALSE(flow->isTownMode());
  TryToPress(*hud->CastleTroopUpgradeBtnObj);
  EXPECT_EQ(levels->castleTroopLevel, 2);
}

TEST_F(GuideTest, ATipThatOnlyTellsSomethingTakesATapAnywhere) {
  Begin(TutorialManager::kNew);
  Listen();
  const LessonTip::TargetLocator title = WidgetTarget([this] { return hud->CastleUpgradeBtnObj.Get(); });
  const auto acceptsPressAnywhere = [&](std::function<void()> press) {
    Tip().Point("This is your castle.", title, std::move(press));
    Pass(1);  // no double click
    engine::Interface& interface = *engine::Interface::Instance();
    interface.FingerDown(0, interface.Screen() * glm::vec2(0.5f, 0.4f));
    interface.FingerUp(0, interface.Screen() * glm::vec2(0.5f, 0.4f));
    return Tip().WasPressed();
  };
  EXPECT_FALSE(acceptsPressAnywhere([] {}));
  EXPECT_TRUE(acceptsPressAnywhere({}));
}

TEST_F(GuideTest, TheDarknessAroundATipHasNoSeams) {
  Begin(TutorialManager::kNew);
  Listen();
  engine::Interface& interface = *engine::Interface::Instance();
  interface.SetScreen({1600, 600});
  Pass(0.1f);
  for (engine::Object* shade : Tip().shades) {
    const engine::Area area = engine::Widget::Of(*shade).Bounds();
    for (const glm::vec2 corner : {interface.ToScreen(area.min), interface.ToScreen(area.max)})
      EXPECT_LT(glm::distance(corner, glm::round(corner)), 0.01f) << corner.x << ' ' << corner.y;
  }
}

TEST_F(GuideTest, ALessonBeginsAgainAfterARestartButAsksForNothingTwice) {
  struct Case {
    int day, step, tip;
    bool beginsWithTalk = false;
    int castleTroop = 2, frontTroop = 1;
  };
  for (const Case& example :
       {Case{1, 1, 0, true, 1}, Case{1, 2, 1}, Case{2, 3, 2, true}, Case{2, 4, 5}, Case{2, 4, 6, false, 2, 2},
        Case{3, 6, 8}, Case{2, 2, 2, true},
        Case{3, 4, 8, true, 2, 2}}) {  // in the last two, the player left on a victory's panel
    GameData record = Day(example.day);
    record.castleTroopLevel = example.castleTroop;
    record.frontTroopLevel = example.frontTroop;
    Begin(example.step, record);
    EXPECT_EQ(IsTalking(), example.beginsWithTalk) << "day " << example.day << ", step " << example.step;
    Listen();
    EXPECT_EQ(Tip().text->Text(), Lang::Get().TutorialTooltip(example.tip))
        << "day " << example.day << ", step " << example.step;
  }
}

TEST_F(GuideTest, ChoosingTheFirstHeroAlsoGivesItsItems) {
  GameData record = Day(4);
  record.castleLevel = 2;  // there is room for a hero
  Begin(TutorialManager::kHero, record);
  for (int i = 0; i < 100 && !world->FindByName("StarterHeroes"); ++i) Tap("Dialogue"), Pass(0.1f);
  auto& panel = *Lessons().TutoHeroSelectPanel;
  panel.Confirm();
  EXPECT_FALSE(Lessons().ChooseHeroComplete) << "confirmed without a chosen hero";
  panel.UpdateDetailPanel(3);
  EXPECT_FALSE(panel.SelectComplete->object->IsActive()) << "this hero cannot be chosen yet";
  panel.UpdateDetailPanel(1);
  EXPECT_TRUE(panel.SelectComplete->object->IsActive());
  panel.Confirm();
  Pass(0.1f);
  EXPECT_TRUE(Roster::Instance().heroDatas[50].isHave);
  EXPECT_EQ(Inventory::Instance()->itemDatas.size(), 2);
  EXPECT_TRUE(views->MainCamera->enabled());

  Reopen();  // before the hero is placed
  Listen();
  EXPECT_EQ(Tip().text->Text(), Lang::Get().TutorialTooltip(10));
}

TEST_F(GuideTest, TheTutorialCanBeFinishedWithARestartAfterEachLesson) {
  Begin(TutorialManager::kNew);
  for (int step = TutorialManager::kSpearCamp; step <= TutorialManager::kFinished; ++step) {
    ASSERT_TRUE(Learn(step)) << "stuck before step " << step;
    if (step != TutorialManager::kAfterSkill) Reopen();  // a battle that is left is not won
  }
  EXPECT_EQ(levels->GetDay(), 4)
      << "after the castle's upgrade and a restart, the hero must come without another win";
  EXPECT_TRUE(CastleDeck::Instance().UnitOn(0));
}

TEST_F(GuideTest, EscapeAtEachTipDoesNotStopTheTutorial) {
  Begin(TutorialManager::kNew);
  std::set<std::string> seen;
  EXPECT_TRUE(Obey([&] {
    if (Tip().container->IsActive() && seen.insert(Tip().text->Text()).second) {
      engine::Interface::Instance()->BackKey();
      EXPECT_FALSE(world->FindByName("Quit"))
          << "the quit question opened at the tip: " << Tip().text->Text();
    }
    return Lessons().TutorialStep >= TutorialManager::kFinished;
  }));
  for (int tip = 0; tip <= 14; ++tip) EXPECT_TRUE(seen.contains(*Lang::Get().TutorialTooltip(tip))) << tip;
}

// The records as a power cut would leave them: on the victory's panel, and after the reward is paid.
TEST_F(GuideTest, AfterAWonDayTheNextLessonBeginsEvenAfterACrash) {
  std::vector<std::pair<int, GameData>> cuts;
  Begin(TutorialManager::kNew);
  for (const int talk : {1, 3, 5, 6}) {
    SCOPED_TRACE(talk);
    ASSERT_TRUE(Obey([this] { return battles->state() == Battle::State::Clear; }));
    Pass(3);
    EXPECT_FALSE(Tip().IsShown() || IsTalking()) << "a tip or a dialog covers the result";
    cuts.emplace_back(talk, Stored());
    Tap("Take");
    cuts.emplace_back(talk, Stored());
    ExpectTalk(talk);
  }
  for (const auto& [talk, record] : cuts) {
    SCOPED_TRACE(fmt::format("day {}", record.day2));
    Open(record);
    ExpectTalk(talk);
  }
}

// Another game that is loaded must not continue the lesson, nor save its step.
TEST_F(GuideTest, LoadingABackupStopsTheRunningLesson) {
  GameData grown = Day(8);
  grown.TutorialStep = TutorialManager::kFinished;
  Store("localBackup1", grown);
  Begin(TutorialManager::kSpearCamp, Day(2));
  ASSERT_TRUE(IsTalking());
  data->BackupLoad();
  Press(dialogs->OkDialog->ok);
  Pass(30);  // as long as the guide would have spoken
  EXPECT_FALSE(IsTalking() || Tip().IsShown());
  EXPECT_EQ(Lessons().TutorialStep, TutorialManager::kFinished);
}

TEST_F(GuideTest, TheFirstHeroIsOfferedAgainAfterLoadingAnOlderBackup) {
  GameData record = Day(3);
  record.castleTroopLevel = record.frontTroopLevel = 2;
  record.TutorialStep = TutorialManager::kCastle;
  Store("localBackup1", record);
  Begin(TutorialManager::kCastle, record);
  for (int game = 0; game < 2; ++game) {
    ASSERT_TRUE(Learn(TutorialManager::kAfterSkill)) << game;
    EXPECT_TRUE(CastleDeck::Instance().UnitOn(0));
    constexpr int kDaySlider = 1 << 1;  // its lesson had begun, but day 3 has no slider yet
    world->services->preferences.SetInt("LessonsBegun", kDaySlider);
    data->BackupLoad();
    EXPECT_EQ(Lessons().TutorialStep, TutorialManager::kCastle);
    EXPECT_FALSE(CastleDeck::Instance().UnitOn(0));
  }
}

TEST_F(GuideTest, ATipIsHiddenWhileAnotherPanelIsOpen) {
  for (const bool isTalkingStill : {true, false}) {
    Begin(TutorialManager::kSpearCamp, Day(2));
    if (!isTalkingStill) Listen();
    Panel& prize = *PanelOf<DailyRewardsInterface>();
    prize.Open();
    while (IsTalking()) Tap("Dialogue"), Pass(0.1f);
    Pass(0.5f);
    EXPECT_FALSE(world->FindByName("Follow"));
    prize.Close();
    Pass(0.1f);
    Tap("Follow");
    EXPECT_TRUE(flow->isTownMode());
  }
}

TEST_F(GuideTest, TheSpearCampIsOfferedUntilItIsBought) {
  Begin(TutorialManager::kSpearCamp, Day(2));
  for (int i = 0; i < 2; ++i) Listen(), Tap("Follow"), Pass(0.5f);
  ASSERT_TRUE(world->FindByName("Buy"));
  engine::Interface::Instance()->BackKey();
  Pass(0.5f);
  EXPECT_TRUE(world->FindByName("Buy") || Tip().IsShown()) << "neither the purchase nor a tip is shown";
  ASSERT_TRUE(Learn(TutorialManager::kSpearman));
  EXPECT_TRUE(buildings->Owns(building::SpearCamp));
}

TEST_F(GuideTest, TwoWinsInARowDoNotRepeatALesson) {
  GameData record = Day(4);
  record.castleLevel = 2;  // there is room for a hero
  Begin(TutorialManager::kHero, record);
  for (int i = 0; i < 2; ++i) GameSignals::Instance().dayWon.Call(3);
  ASSERT_TRUE(Learn(TutorialManager::kFinished));
  Pass(3);
  Tap("Take");  // lessons wait until the victory's panel is closed
  Pass(1);
  while (IsTalking()) Tap("Dialogue"), Pass(0.1f);
  Pass(3);
  EXPECT_FALSE(IsTalking());
  EXPECT_EQ(Lessons().TutorialStep, TutorialManager::kFinished);
}

TEST_F(GuideTest, TheStoryCanBeReplayedFromTheOptions) {
  Open(5);
  Press(hud->OptionBtn);
  Press(options->WatchIntroBtn);
  EXPECT_FALSE(views->MainCamera->enabled());
  for (const std::string* text : {&Lang::Get().IntroStory1(), &Lang::Get().IntroStory2()}) {
    Pass(0.2f);
    Tap("StoryPage");
    Pass(0.1f);
    EXPECT_EQ(PanelOf<StoryReplay>()->pages->StoryText->Text(), *text);
    Tap("ContinueStory");
  }
  engine::Interface::Instance()->BackKey();
  Pass(0.1f);
  EXPECT_TRUE(views->MainCamera->enabled());
  EXPECT_EQ(world->clock.Scale(), 0) << "the game stands still behind the options";
  Press(options->OptionCloseBtn);
  EXPECT_EQ(world->clock.Scale(), 1);
}

TEST_F(GuideTest, AnUnfinishedLessonStartsAgainAfterEachRestart) {
  struct Case {
    const char* what;
    int tip;
    void (*reach)();
  };
  constexpr Case kCases[] = {{"a new tanker", 25,
                              [] {
                                PlayerProgress::Instance().frontTroopLevel = 7;
                                GameSignals::Instance().upgradesChanged.Call();
                              }},
                             {"stat points", 27, [] {
                                Lessons().statTutoInit = true;
                                GameSignals::Instance().dayWon.Call(11);
                              }}};
  for (const Case& example : kCases) {
    SCOPED_TRACE(example.what);
    GameData record = Day(12);
    record.frontTroopLevel = 6;
    record.userLevel = 5;
    Begin(TutorialManager::kFinished, record);
    example.reach();
    Pass(1);
    ASSERT_TRUE(IsTalking());
    for (int i = 0; i < 2; ++i) {
      Reopen();
      Listen();
      EXPECT_EQ(Tip().text->Text(), Lang::Get().TutorialTooltip(example.tip));
    }
    const auto isOver = [] { return !Tip().IsShown() && !IsTalking(); };
    for (int i = 0; i < 100 && !isOver(); ++i) Tap("Follow"), Tap("Dialogue"), Pass(0.1f);
    ASSERT_TRUE(isOver()) << Tip().text->Text() << Dialog().uiText->Text();
    Reopen();
    EXPECT_FALSE(IsTalking() || Tip().IsShown());
  }
}

TEST_F(GuideTest, StatPointsFromALostBattleAreExplainedAfterTheNextWin) {
  GameData record = Day(14);
  record.userLevel = 4;
  record.userStatPoints = 3;
  record.firstGameOver = record.isQuestTutoShow = 1;
  for (const bool knowsThem : {true, false}) {
    SCOPED_TRACE(knowsThem ? "knows them" : "never spent one");
    Begin(TutorialManager::kFinished, record);
    BattleStarts::Instance().WaveStart();
    Pass(1);
    levels->EarnExp(10'000);
    ASSERT_EQ(levels->userLevel, 5);
    battles->GameOver();
    Pass(3);
    Press(results->GameOverUI->RestartBtn);
    Pass(1);
    if (knowsThem) StatLevels::Instance().ExpUp(/*buysAll=*/false);

    Reopen();
    BattleStarts::Instance().WaveStart();
    Pass(1);
    GrantWin(*battles->Running());
    Pass(1);
    Tap("Take");
    if (!knowsThem) ExpectTalk(19);
    Pass(1);
    EXPECT_EQ(IsTalking(), !knowsThem);
  }
}

TEST_F(GuideTest, EscapeCancelsAimingWhileATipIsShown) {
  constexpr int kMage = 45;
  GameData record = Day(10);
  record.castleLevel = 10;
  record.heroDataList[kMage].isHave = true;
  record.heroDataList[kMage].placedIdx[0] = 0;
  Begin(TutorialManager::kFinished, record);
  Pass(2);
  Tip().container->SetActive(true);
  SkillAiming& aim = *SkillAiming::Instance();
  aim.ToggleAiming(*CastleDeck::Instance().UnitOn(0)->Get<HeroSkills>()->Skills().front());
  ASSERT_TRUE(aim.IsWaitingForFinger());
  engine::Interface::Instance()->BackKey();
  EXPECT_FALSE(aim.IsWaitingForFinger());
}

TEST_F(GuideTest, TheSkillLessonWaitsForATarget) {
  GameData record = Day(4);
  record.castleLevel = 2;
  Begin(TutorialManager::kHero, record);
  ASSERT_TRUE(Learn(TutorialManager::kSkill));
  const auto isFighting = [] { return GameFlow::Instance().isGaming; };
  for (int i = 0; i < 400 && !isFighting(); ++i) Tap("Dialogue"), Tap("Follow"), Pass(0.1f);
  ASSERT_TRUE(isFighting());
  const LessonTip& hand = *Lessons().TutorialCanvasNoMask;
  const auto enemy = [] { return CastleDeck::Instance().UnitOn(0)->Get<HeroSkills>()->Target(); };
  EXPECT_FALSE(enemy() || hand.IsShown());
  ASSERT_TRUE(PassUntil([&] { return hand.IsShown(); }, 60));
  EXPECT_TRUE(enemy());
}

TEST_F(GuideTest, TheFirstDefeatIsExplainedOnceAndNeverDuringAnAdvertisement) {
  GameData record = Day(8);
  record.castleTroopLevel = 3;
  enum class Choice { Restart, WholeAd, HalfAd };
  for (const Choice choice : {Choice::Restart, Choice::WholeAd, Choice::HalfAd}) {
    SCOPED_TRACE(static_cast<int>(choice));
    Begin(TutorialManager::kFinished, record);
    for (const bool isFirst : {true, false}) {
      BattleStarts::Instance().WaveStart();
      Pass(1);
      Battles::Instance().GameOver();
      Pass(3);
      const SetGameOverUI& panel = *results->GameOverUI;
      Press(choice == Choice::Restart ? panel.RestartBtn : panel.ADRestartBtn);
      if (choice != Choice::Restart) {
        ASSERT_TRUE(world->services->ads.IsShowing());
        Pass(2);
        EXPECT_FALSE(IsTalking());
        if (choice == Choice::HalfAd) Press(AdMediationHelper::Instance()->Screen->CloseBtn);
        else Pass(world->services->ads.adSeconds - 2);
      }
      Pass(0.5f);
      EXPECT_EQ(IsTalking(), isFirst);
      EXPECT_EQ(Lessons().firstGameOver, 1);
      while (IsTalking()) Tap("Dialogue"), Pass(0.1f);
      Pass(3);
    }
  }
}

// An infinity run has no button to repeat the day, which the guide explains after a defeat.
TEST_F(GuideTest, ALostInfinityRunStartsNoLessonOnRepeatingDays) {
  GameData record = Day(60);
  record.isPotionTutoShow = 1;
  Begin(TutorialManager::kFinished, record);
  StartPanel::Instance()->DefenseModeSwitch();
  InfinityDefense::InfiStart(0);
  Pass(1);
  Battles::Instance().GameOver();
  Battles::Instance().Restart();
  Pass(0.5f);
  EXPECT_FALSE(IsTalking());
  EXPECT_EQ(Lessons().firstGameOver, 0);
}

}  // namespace
}  // namespace drask
