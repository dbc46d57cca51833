// The computer may sleep at any point of the game. What the mine has yielded meanwhile is offered at the
// castle or in the town: all of it, and once.
#include "game/WholeGame.h"
#include "game/core/NumberFormats.h"
#include "game/modes/AwayBattleScreen.h"
#include "game/modes/Expedition.h"
#include "game/modes/InfinityDefense.h"
#include "game/modes/TownDefense.h"
#include "game/modes/WorldMapPanel.h"
#include "game/offers/AdMediationHelper.h"
#include "game/roster/Parties.h"
#include "game/ui/ScreenFade.h"

namespace drask {
namespace {

constexpr int kHourSeconds = 3600, kNight = 8 * kHourSeconds;
constexpr int kYieldPerHour = 60 * 408;
constexpr int kWallHero = 43, kFieldHero = 0;

enum class Phase { Arrived, Fighting, Won, Lost };

class OwedIncomeTest : public WholeGame {
 protected:
  struct Situation {
    std::string name;
    std::function<void()> go;
    bool isHome = false;
  };

  GameData Miner() const {
    GameData record = Day(200);
    record.LastExitTime = static_cast<int>(now);
    record.OnIntroTd = 0;
    record.userLevel = 500;
    record.frontTroopLevel = record.castleTroopLevel = record.castleLevel = 150;
    record.REMAIN_COUNTER_TIME_MITHRIL_RAID = 0;
    record.dungeonTicketExtra = 1;
    for (const int owned : {building::Mine, building::Vault}) record.buildingDataList[owned].isHave = true;
    record.MinerLevel = record.StorageLevel = 1;
    record.isAutoHarvestPurchased = true;
    for (const auto& [hero, slot] : {std::pair(kWallHero, 0), std::pair(kFieldHero, 4)}) {
      record.heroDataList[hero].isHave = true;
      for (const Party* party : {&kCastleParty, &kDungeonParty, &kTownParty})
        record.heroDataList[hero].placedIdx[party->firstDeck] = slot;
    }
    return record;
  }

  void GoToTown() {
    Press(hud->GoTownBtn);
    Pass(3);
  }
  void March(StageId stage) {
    GoToTown();
    OpenWorldMap();
    Pass(0.2f);
    Wallet::Instance().EarnEnergy(10);
    BeginStage(stage);
  }
  // Continues a battle, which may still wait for its start, until this phase.
  void AdvanceTo(Phase phase) {
    Battle* battle = battles->Running();
    ASSERT_TRUE(battle);
    if (phase == Phase::Arrived) return;
    if (battle->isWaiting) battle->Start();
    Pass(2);
    if (phase == Phase::Lost) battle->GameOver();
    if (phase == Phase::Won) GrantWin(*battle);
    if (phase != Phase::Fighting) Pass(3);  // until the result shows
  }
  std::vector<Situation> Situations() {
    std::vector<Situation> situations{
        {"the castle", [] {}, true},
        {"the town", [this] { GoToTown(); }, true},
        {"the options", [this] { Press(hud->OptionBtn); }},
        {"the map", [this] { GoToTown(), OpenWorldMap(); }},
        {"the flight",
         [this] {
           March({StageKind::Raid, 1}), Pass(0.4f);
         }},
    };
    struct Kind {
      const char* name;
      std::function<void()> begin;
      std::vector<Phase> phases{Phase::Arrived, Phase::Fighting, Phase::Won, Phase::Lost};
    };
    const auto march = [this](StageKind kind) {
      return [this, kind] {
        March({kind, 1});
        ASSERT_TRUE(PassUntil([] { return AwayBattleScreen::Instance()->start->IsActive(); }, 10));
      };
    };
    for (const Kind& kind : {
             Kind{"a day", [this] { Press(hud->WaveStartBtn); }, {Phase::Fighting, Phase::Won, Phase::Lost}},
             Kind{"an infinity run", [] { InfinityDefense::InfiStart(0); }, {Phase::Fighting, Phase::Lost}},
             Kind{"the town's defense",
                  [this] { GoToTown(), TownDefense::TDefenseStart(); },
                  {Phase::Fighting, Phase::Won, Phase::Lost}},
             Kind{"a conquest", march(StageKind::Conquest)},
             Kind{"a raid", march(StageKind::Raid)},
             Kind{"an event", march(StageKind::Event)},
             Kind{"a siege", march(StageKind::Siege)},
             Kind{"a dungeon", march(StageKind::Trial)},
         })
      for (const Phase phase : kind.phases)
        situations.push_back({fmt::format("{}, phase {}", kind.name, static_cast<int>(phase)),
                              [this, begin = kind.begin, phase] { begin(), AdvanceTo(phase); }});
    return situations;
  }

  bool IsOffered() const { return offline->GetOfflineRewardPanel->IsActive(); }
  // Leaves battles and closes panels until the income is offered.
  void GoHome() {
    constexpr float kStep = 1.2f, kMaxIdle = 3;
    for (float idle = 0; idle < kMaxIdle && !IsOffered(); idle += kStep) {
      Battle* battle = battles->Running();
      Panel* top = PanelStack::Instance()->Top();
      const bool isFading = ScreenFade::Instance()->IsCovering();
      if (battle && !battle->IsOver() && !isFading) battles->QuitWave();
      else if (top) top->Back();
      if (battle || top || isFading) idle = 0;
      Pass(kStep);
    }
  }
  float Collect() {
    GoHome();
    if (!IsOffered()) return 0;
    EXPECT_FALSE(battles->Running() || ScreenFade::Instance()->IsCovering());
    const float before = wallet->mithril;
    Press(offline->OfflineCollectBtn);
    return wallet->mithril - before;
  }
  void Sleep(const Situation& situation) {
    now += kNight;
    Pass(1.5f);
    EXPECT_TRUE(situation.isHome || !IsOffered())
        << "the income is offered only at the castle and in the town";
  }
};

// The computer sleeps while the income is offered, and again during the advertisement. The player is paid the
// sum that the panel shows: three times the mithril after the whole advertisement, otherwise once.
TEST_F(OwedIncomeTest, OnlyACompleteAdvertisementTriplesTheOfflineIncome) {
  enum class Ending { ToTheEnd, Leaves, Quits, IsKilled };
  for (const Ending ending : {Ending::ToTheEnd, Ending::Leaves, Ending::Quits, Ending::IsKilled}) {
    SCOPED_TRACE(static_cast<int>(ending));
    GameData record = Miner();
    record.NumGemMiner = 1;
    Open(record);
    for (int sleep = 0; sleep < 2; ++sleep) now += kNight, Pass(0.1f);
    ASSERT_TRUE(IsOffered());
    float before = wallet->mithril;
    const int gems = wallet->gem;
    Press(offline->OfflineAdBtn);
    Pass(1);
    now += kNight;
    Pass(0.1f);
    constexpr int kOwed = 24 * kYieldPerHour;
    EXPECT_EQ(offline->rewardAmount->Text(), NumberFormats::DisplayCurrency(kOwed));
    EXPECT_EQ(offline->reward3Amount->Text(), NumberFormats::DisplayCurrency(3 * kOwed));
    EXPECT_EQ(offline->rewardAmountGem->Text(), "48");
    if (ending == Ending::Leaves) Press(AdMediationHelper::Instance()->Screen->CloseBtn);
    if (ending == Ending::Quits || ending == Ending::IsKilled) {
      Leave(ending == Ending::IsKilled);
      Reopen();
      before = wallet->mithril;
    }
    Pass(world->services->ads.adSeconds + 1);
    EXPECT_EQ(IsOffered(), ending != Ending::ToTheEnd);
    if (IsOffered()) Press(offline->OfflineCollectBtn);
    constexpr int kTerm = 408;  // the yield of a minute, which may have ended meanwhile
    EXPECT_NEAR(wallet->mithril - before, ending == Ending::ToTheEnd ? 3 * kOwed : kOwed, kTerm);
    EXPECT_EQ(wallet->gem - gems, 48);
    EXPECT_EQ(Collect(), 0);
    Leave(true);
    Reopen();
    EXPECT_EQ(Collect(), 0) << "the income was paid again after the game was killed";
  }
}

TEST_F(OwedIncomeTest, LoadingABackupKeepsUnpaidOfflineIncome) {
  Open(Miner());
  data->BackupSave();
  now += kNight;
  Pass(1.5f);
  ASSERT_TRUE(IsOffered());
  data->BackupLoad();
  EXPECT_FALSE(IsOffered());
  EXPECT_EQ(Collect(), 8 * kYieldPerHour);
  EXPECT_EQ(Collect(), 0);
  Leave(true);
  Reopen();
  EXPECT_EQ(Collect(), 0);
}

struct Fate {
  const char* name;
  int sleeps;
  enum End { Stays, Quits, IsKilled, QuitsOnWaking } end = Stays;
};

class OwedIncomeFateTest : public OwedIncomeTest, public ::testing::WithParamInterface<Fate> {};

TEST_P(OwedIncomeFateTest, OfflineIncomeIsPaidOnceAfterAnyBattleOrPanel) {
  const Fate& fate = GetParam();
  for (const Situation& situation : Situations()) {
    SCOPED_TRACE(situation.name);
    Open(Miner());
    situation.go();
    for (int i = 0; i < fate.sleeps; ++i) Sleep(situation);
    int away = fate.sleeps * kNight;
    if (fate.end == Fate::QuitsOnWaking) {  // before the next frame
      now += kNight, away += kNight;
      world->SetWindowFocused(false);
    }
    if (fate.end != Fate::Stays) {
      Leave(fate.end == Fate::IsKilled);
      now += kHourSeconds, away += kHourSeconds;
      Reopen();
    }
    EXPECT_EQ(Collect() / kYieldPerHour, static_cast<float>(away) / kHourSeconds);
    EXPECT_EQ(Collect(), 0) << "the income was paid twice";
    Leave(true);
    Reopen();
    EXPECT_EQ(Collect(), 0) << "the income was paid again after the game was killed";
  }
}

INSTANTIATE_TEST_SUITE_P(All, OwedIncomeFateTest,
                         ::testing::Values(Fate{"AfterOneSleep", 1}, Fate{"AfterTwoSleeps", 2},
                                           Fate{"AfterTwoSleepsAndAQuit", 2, Fate::Quits},
                                           Fate{"AfterTwoSleepsAndAKilledGame", 2, Fate::IsKilled},
                                           Fate{"AfterAQuitOnWaking", 1, Fate::QuitsOnWaking}),
                         [](const auto& test) { return std::string(test.param.name); });

}  // namespace
}  // namespace drask
