// All that depends on real time: the daily reward, raid energy, absences and cool-downs, over days and
// restarts, and with wrong system clocks.
#include "game/battle/Battles.h"
#include "game/boxes/BoxManager.h"
#include "game/items/RewardManager.h"
#include "game/market/DailyRewardsInterface.h"
#include "game/market/TimedRewards.h"
#include "game/roster/ResetPlacement.h"
#include "game/services/CloudClock.h"
#include "game/town/AdEnergyHandler.h"
#include "game/town/Mine.h"
#include "game/town/Vault.h"
#include "game/ui/PanelTest.h"

namespace drask {
namespace {

using namespace engine;

constexpr int kHour = 3600, kDay = 24 * kHour;

class AbsenceTest : public PanelTest {
 protected:
  void ComeBack(int seconds, bool wasKilled = false) {
    Leave(wasKilled);
    now += seconds;
    Resume();
  }
  static GameData RecordWithMine() {
    GameData record = Day(20);
    for (const int owned : {building::Mine, building::Vault}) record.buildingDataList[owned].isHave = true;
    record.MinerLevel = record.StorageLevel = 1;
    record.isAutoHarvestPurchased = true;
    return record;
  }
  int Energy() { return TimedRewards::Instance()->Energy(); }
  DailyRewards& Prize() { return *DailyRewards::Instance(); }
};

TEST_F(AbsenceTest, DailyRewardsArePaidOnceADayAndStartOverAfterAMissedDay) {
  Play(Day(45));
  // About one visit a day, some of them too early or too late.
  struct Visit {
    int hoursLater, prize;
  };
  std::vector<Visit> month{{0, 1}, {1, 0}, {23, 2}, {24, 3}, {47, 4}, {25, 5}, {24, 6}, {24, 7}, {23, 0}};
  for (int day = 1; day <= 7; ++day) month.push_back({day == 1 ? 1 : 24, day});
  month.push_back({48, 1});  // a day was missed
  for (int day = 2; day <= 14; ++day) month.push_back({24, (day - 1) % 7 + 1});

  int claimed = 0;
  for (const Visit& visit : month) {
    ComeBack(visit.hoursLater * kHour);
    SCOPED_TRACE(fmt::format("visit {} for day {}", &visit - month.data(), visit.prize));
    ASSERT_EQ(Prize().availableReward, visit.prize);
    const Reward prize = Prize().GetReward(visit.prize);
    const float mithril = wallet->mithril;
    const int gems = wallet->gem, boxes = BoxManager::Instance()->numLegendBox;
    BoxManager::Instance()->canClaimLuckybox = false;
    RewardManager::Instance()->purchasedRandomGs = true;
    Prize().ClaimPrize();
    Prize().ClaimPrize();  // a second press
    EXPECT_EQ(BoxManager::Instance()->canClaimLuckybox, visit.prize > 0);
    EXPECT_EQ(RewardManager::Instance()->purchasedRandomGs, visit.prize == 0)
        << "only a claim brings a new guardian stone on offer";
    EXPECT_EQ(Prize().availableReward, 0);
    if (visit.prize == 0) continue;
    ++claimed;
    const auto gain = [&](RewardKind rewardKind) {
      return prize.kind == rewardKind ? static_cast<int>(prize.amount) : 0;
    };
    EXPECT_EQ(wallet->mithril - mithril, gain(RewardKind::Mithril));
    EXPECT_EQ(wallet->gem - gems, gain(RewardKind::Gem));
    EXPECT_EQ(BoxManager::Instance()->numLegendBox - boxes, gain(RewardKind::LegendBox));
  }
  EXPECT_EQ(claimed, 28);
  EXPECT_EQ(Prize().GetReward(1).amount, 3 * 3000) << "the mithril has grown with the player's day";
}

TEST_F(AbsenceTest, DailyRewardsWorkWhenTheClockIsDecadesBehind) {
  now = 1'262'304'000;  // January 2010
  Play(Day(45));
  EXPECT_FALSE(Prize().ClaimPrize().empty());
  EXPECT_TRUE(Prize().ClaimPrize().empty());
  ComeBack(24 * kHour);
  EXPECT_EQ(Prize().availableReward, 2);
}

TEST_F(AbsenceTest, TheDailyRewardWindowOpensAfterAnAbsenceAndStaysUpToDate) {
  Play(Day(10));
  auto* window = PanelOf<DailyRewardsInterface>();
  EXPECT_FALSE(window->IsOpen()) << "the window opens only after an absence";
  ComeBack(kHour);
  window = PanelOf<DailyRewardsInterface>();
  ASSERT_TRUE(window->IsOpen());
  const auto& tiles = window->dailyRewardsUI;
  EXPECT_TRUE(tiles[0].currentFrame->IsActive());
  Press(window->buttonClaim);
  Press(*world->FindByName("GainsOk"));
  EXPECT_TRUE(tiles[0].claimCheck->IsActive());
  EXPECT_FALSE(tiles[1].currentFrame->IsActive());
  EXPECT_THAT(std::string(window->textTimeDue->Text()), ::testing::HasSubstr("24:00:00"));
  now += kDay - 60;
  Pass(0.1f);
  EXPECT_THAT(std::string(window->textTimeDue->Text()), ::testing::HasSubstr("00:01:00"));
  now += 60;
  Pass(0.1f);
  EXPECT_TRUE(tiles[1].currentFrame->IsActive()) << "the open window must show the next reward";
  EXPECT_TRUE(window->buttonClaim->object->IsActive());
}

// An absence of an hour, then restarts, crashes and changed clocks.
TEST_F(AbsenceTest, NoAbsenceIsPaidTwice) {
  struct Case {
    const char* name;
    bool killed;
    std::vector<int> returns;  // seconds until each next start
    int paidHours;             // of the mine, in all
    int energy;
  };
  for (const Case& example : {
           Case{"started again within a second", false, {kHour, 0, 1}, 1, 7},
           Case{"killed after it was paid", true, {kHour, 0, 1}, 1, 7},
           Case{"an hour, and another", false, {kHour, kHour}, 2, 7},
           Case{"clock set forward and back", false, {5 * kHour, -5 * kHour, kHour}, 5, 7},
           Case{"clock set back and forward", false, {-kHour, kHour}, 0, 7},
           Case{"ten minutes, killed each time", true, {600, 1, 1}, 0, 1},
       }) {
    SCOPED_TRACE(example.name);
    world.reset();
    for (const auto& entry : std::filesystem::directory_iterator(home.path))
      std::filesystem::remove_all(entry);
    Play(RecordWithMine());
    game->SaveGame();
    double paid = 0;
    const int yield = 60 * 408;  // an hour of one miner
    for (const int seconds : example.returns) {
      ComeBack(seconds, example.killed);
      if (!offline->GetOfflineRewardPanel->IsActive()) continue;
      const float before = wallet->mithril;
      Press(offline->OfflineCollectBtn);
      paid += wallet->mithril - before;
    }
    EXPECT_NEAR(paid / yield, example.paidHours, 0.2);
    EXPECT_LE(Energy(), example.energy);  // a crash may cost some
  }
}

TEST_F(AbsenceTest, TheVaultsMithrilSurvivesRestartsAndIsPaidOnce) {
  constexpr int kKept = 9000, kLittle = 100;  // kLittle: what the mine yields while the test runs
  Play(RecordWithMine());
  const float before = wallet->mithril;
  Vault::Instance()->storageMithril = kKept;
  data->BackupSave();
  ComeBack(1);
  EXPECT_NEAR(Vault::Instance()->storageMithril, kKept, kLittle) << "after the game was quit";
  ComeBack(-kDay, true);
  EXPECT_NEAR(Vault::Instance()->storageMithril, kKept, kLittle)
      << "after the game was killed and the clock set back";

  Vault::Instance()->HarvestMithril();
  ComeBack(1, true);
  EXPECT_NEAR(wallet->mithril, before + kKept, kLittle);
  EXPECT_LT(Vault::Instance()->storageMithril, kLittle)
      << "after the game was killed right after the harvest";

  data->BackupLoad();
  EXPECT_NEAR(wallet->mithril, before, kLittle);
  EXPECT_NEAR(Vault::Instance()->storageMithril, kKept, kLittle) << "as in the restored backup";
}

TEST_F(AbsenceTest, OfflineIncomeAddsUpUntilItIsCollected) {
  Play(RecordWithMine());
  ComeBack(kHour);
  ASSERT_TRUE(offline->GetOfflineRewardPanel->IsActive());
  ComeBack(kHour);
  EXPECT_NEAR(Mine::Instance().offlineAmount, 2 * 60 * 408, 408);
}

TEST_F(AbsenceTest, AComputerThatSleepsWithTheGameOpenCountsAsAway) {
  Play(RecordWithMine());
  AdEnergyHandler* timers = AdEnergyHandler::Instance();
  timers->OnClaim();
  const float before = wallet->mithril;
  now += kHour;
  Pass(0.1f);
  EXPECT_FALSE(timers->energyAd.IsRunning());
  ASSERT_TRUE(offline->GetOfflineRewardPanel->IsActive());
  EXPECT_EQ(wallet->mithril, before) << "the income of the sleep is paid only when it is collected";
  Press(offline->OfflineCollectBtn);
  EXPECT_NEAR(wallet->mithril - before, 60 * 408, 408);

  Battles::Instance().Prepare<Battle>();
  now += kHour;
  Pass(0.1f);
  EXPECT_FALSE(offline->GetOfflineRewardPanel->IsActive()) << "the offer must not open during a battle";
  ComeBack(kHour);
  EXPECT_NEAR(Mine::Instance().offlineAmount, 2 * 60 * 408, 408);
}

TEST_F(AbsenceTest, SettingTheClockForwardAndBackRepeatedlyPaysOnlyOnce) {
  enum class Habit { Collects, CollectsAtTheEnd, StartsAnew };
  for (const Habit habit : {Habit::Collects, Habit::CollectsAtTheEnd, Habit::StartsAnew}) {
    SCOPED_TRACE(static_cast<int>(habit));
    world.reset();
    std::filesystem::remove_all(home.path);
    Play(RecordWithMine());
    AdEnergyHandler* timers = AdEnergyHandler::Instance();
    double hours = 0;
    int adsWatched = 0;
    const auto collect = [&] {
      if (!offline->GetOfflineRewardPanel->IsActive()) return;
      const float before = wallet->mithril;
      Press(offline->OfflineCollectBtn);
      hours += (wallet->mithril - before) / (60 * 408);
    };
    for (int time = 0; time < 4; ++time) {
      now += 10 * kHour;
      Pass(0.1f);
      if (habit != Habit::CollectsAtTheEnd) collect();
      if (!timers->energyAd.IsRunning()) timers->OnClaim(), ++adsWatched;
      now -= 10 * kHour;
      Pass(0.1f);
      if (habit == Habit::StartsAnew) ComeBack(0), timers = AdEnergyHandler::Instance();
    }
    collect();
    EXPECT_NEAR(hours, 10, 0.1);
    EXPECT_EQ(adsWatched, 1);

    now += 18 * kHour;  // the computer sleeps
    Pass(0.1f);
    collect();
    EXPECT_NEAR(hours, 18, 0.1) << "of a longer sleep, only the additional hours are paid";
  }
}

// Where two operating systems share a computer, its clock may be hours behind until the network corrects it.
TEST_F(AbsenceTest, CorrectingTheClockWhileTheGameRunsDoesNotLengthenCoolDowns) {
  Play(Day(60));
  AdEnergyHandler::Instance()->OnClaim();
  for (int start = 0; start < 3; ++start) {
    ComeBack(-5 * kHour);
    now += 5 * kHour;
    Pass(0.1f);
    EXPECT_NEAR(AdEnergyHandler::Instance()->energyAd.SecondsLeft(), kHour, 10) << start;
  }
  ComeBack(kHour);
  EXPECT_FALSE(AdEnergyHandler::Instance()->energyAd.IsRunning());
}

// The computer sleeps twice while a dialog is open. The player closes the dialog with one press of Escape too
// many.
TEST_F(AbsenceTest, OfflineIncomeIsOfferedOnceAndNeverBehindAnotherPanel) {
  Play(RecordWithMine());
  const auto isOffered = [this] { return offline->GetOfflineRewardPanel->IsActive(); };
  const auto escape = [this] { Interface::Instance()->BackKey(), Pass(0.2f); };
  dialogs->PopOkPanel("", "Victory");
  for (int sleep = 0; sleep < 2; ++sleep) {
    now += kHour;
    Pass(2);
    EXPECT_FALSE(isOffered()) << "the offer opened behind a dialog";
  }
  const float before = wallet->mithril;
  escape();
  escape();
  Pass(2);
  EXPECT_FALSE(isOffered()) << "the offer opened behind the question whether to quit";
  Pass(2.5f);
  ASSERT_TRUE(isOffered());
  now += kHour;
  Pass(0.1f);
  Press(offline->OfflineCollectBtn);
  EXPECT_NEAR(wallet->mithril - before, 3 * 60 * 408, 3 * 408);
  Pass(5);
  EXPECT_FALSE(isOffered()) << "the income was offered again after it was paid";
}

TEST_F(AbsenceTest, LongAbsencesAreCheckedAgainstTheWebTime) {
  struct Case {
    const char* name;
    std::function<std::optional<std::string>(const std::string&)> web;
    int hours;  // for which income is offered
    bool isFromWeb;
  };
  const auto reply = [this](int64_t ahead) {
    return [this, ahead](const std::string&) {
      return std::optional(fmt::format(R"({{"currentDateTime": "{}"}})", TimeText(now + ahead)));
    };
  };
  const auto text = [](const char* answer) {
    return [answer](const std::string&) { return std::optional<std::string>(answer); };
  };
  const Case cases[] = {{"agrees", reply(60), 48, true},
                        {"two days behind the device", reply(-2 * kDay + kHour), 1, true},
                        {"far behind it", reply(-9 * kDay), 0, true},
                        {"an error page", text("<html>502</html>"), 48, false},
                        {"another century", text(R"({"datetime": "1970-01-01T00:00:00Z"})"), 48, false},
                        {"no date", text(R"({"datetime": "2026-13-45T99:00:00+00:00"})"), 48, false},
                        {"nothing at all", [](const std::string&) { return std::nullopt; }, 48, false}};
  for (const Case& example : cases) {
    SCOPED_TRACE(example.name);
    addToScene = [&](Object& root) {
      world->services->web.testReply = example.web;
      root.AddChild("CloudClock").Add<CloudClock>().cloudClockList = {"https://time.example",
                                                                      "https://b.example"};
    };
    GameData record = RecordWithMine();
    record.LastExitTime = static_cast<int>(now) - 48 * kHour;
    Play(record);
    EXPECT_TRUE(CloudClock::Instance()->isInitialized);
    EXPECT_EQ(CloudClock::Instance()->IsFromWeb(), example.isFromWeb);
    EXPECT_EQ(offline->GetOfflineRewardPanel->IsActive(), example.hours > 0);
    EXPECT_NEAR(static_cast<double>(Mine::Instance().offlineAmount) / (60 * 408), example.hours, 0.1);
  }
}

// If the computer sleeps before the web time is known, the device's wrong clock opens the offer.
TEST_F(AbsenceTest, TheWebTimeClosesAWrongOfferOfOfflineIncome) {
  bool isOnline = false;
  addToScene = [&](Object& root) {
    world->services->web.testReply = [&](const std::string&) {
      return isOnline ? std::optional(fmt::format(R"({{"datetime": "{}"}})", TimeText(now - 9 * kDay)))
                      : std::nullopt;
    };
    root.AddChild("CloudClock").Add<CloudClock>().cloudClockList.assign(20, "https://time.example");
  };
  GameData record = RecordWithMine();
  record.LastExitTime = static_cast<int>(now) - 48 * kHour;
  Play(record);
  EXPECT_FALSE(offline->GetOfflineRewardPanel->IsActive());
  now += kHour;
  Pass(0.1f);
  EXPECT_TRUE(offline->GetOfflineRewardPanel->IsActive());
  isOnline = true;
  Pass(0.2f);
  EXPECT_TRUE(CloudClock::Instance()->IsFromWeb());
  EXPECT_FALSE(offline->GetOfflineRewardPanel->IsActive());
}

TEST_F(AbsenceTest, SettingTheClockBackDoesNotShortenAnEventBattlesCoolDown) {
  Play(Day(300));
  AdEnergyHandler::Instance()->mithrilEventCountdown.SetSecondsLeft(0);
  AdEnergyHandler::Instance()->OnMithrilRaid();
  const auto rests = [] { return AdEnergyHandler::Instance()->mithrilEventCountdown.IsRunning(); };
  for (const int hours : {-30, 20, 33}) {
    ComeBack(hours * kHour);
    EXPECT_TRUE(rests()) << hours;
  }
  ComeBack(2 * kHour);
  EXPECT_FALSE(rests()) << "a day of the true time has passed";
}

TEST_F(AbsenceTest, RaidEnergyFillsUpAndIsSpent) {
  Play(Day(60));
  TimedRewards* energy = TimedRewards::Instance();
  EXPECT_FALSE(energy->UseEnergy(1));
  EXPECT_TRUE(dialogs->OkCancelDialog->object->IsActive());
  ComeBack(1800);
  energy = TimedRewards::Instance();
  EXPECT_EQ(Energy(), 4);
  EXPECT_EQ(energy->GetFormattedTime(), "05:00");
  EXPECT_TRUE(energy->UseEnergy(3));
  now += kDay;
  Pass(0.2f);
  EXPECT_EQ(Energy(), 7);
  EXPECT_TRUE(energy->UseEnergy(1));
  Pass(0.2f);
  EXPECT_EQ(Energy(), 6) << "at full energy, no time is saved up for the next point";
  now += kDay;
  Pass(0.2f);
  stats->EnergyVolumeLv = 3;
  Pass(0.2f);
  EXPECT_EQ(Energy(), 8) << "a higher maximum brings one point at once, but none for the time at full energy";
  now -= 5 * kDay;
  Pass(0.2f);
  EXPECT_EQ(Energy(), 8);
  EXPECT_LE(energy->SecondsLeft(), TimedRewards::maxTime)
      << "after the clock was set back, the next point must not take days";
}

TEST_F(AbsenceTest, CoolDownsGoOnWhileTheGameIsClosed) {
  Play(Day(60));
  AdEnergyHandler* timers = AdEnergyHandler::Instance();
  EXPECT_FALSE(timers->energyAd.IsRunning());
  EXPECT_NEAR(timers->dungeonAd.SecondsLeft(), 43200, 1);
  for (Countdown* countdown : {&timers->sweepAd, &timers->mithrilEventCountdown, &timers->gemEventCountdown})
    countdown->Restart();
  timers->OnClaim();
  EXPECT_EQ(Energy(), 1);
  EXPECT_FALSE(timers->energyAd.button->IsInteractable());
  ComeBack(400, true);
  timers = AdEnergyHandler::Instance();
  EXPECT_NEAR(timers->energyAd.SecondsLeft(), 3200, 2)
      << "the cool-down must go on after the game was killed";
  EXPECT_EQ(timers->energyAd.label->Text(), "00:53:19");
  for (const Countdown* countdown :
       {&timers->sweepAd, &timers->mithrilEventCountdown, &timers->gemEventCountdown})
    EXPECT_NEAR(countdown->SecondsLeft(), countdown->fullSeconds - 400, 2);
  ComeBack(-100 * kDay);
  timers = AdEnergyHandler::Instance();
  EXPECT_LE(timers->energyAd.SecondsLeft(), 3200 + 2 * kDay)
      << "a clock set back by months lengthens a cool-down by two days at most";
  ComeBack(4 * kDay);
  EXPECT_FALSE(AdEnergyHandler::Instance()->energyAd.IsRunning());
}

// The reset button on the formation panel: if it ended the waits, players could watch the next ad at once.
TEST_F(AbsenceTest, ResettingTheHeroPlacementsKeepsTheCoolDownsOfAdsAndEvents) {
  GameData record = Day(300);
  record.REMAIN_COUNTER_TIME_DUNGEON = record.REMAIN_COUNTER_TIME_SWEEP = 0;
  record.REMAIN_COUNTER_TIME_MITHRIL_RAID = record.REMAIN_COUNTER_TIME_GEM_RAID = 0;
  Play(record);
  AdEnergyHandler& timers = *AdEnergyHandler::Instance();
  const auto reset = [this] {
    world->Find<ResetPlacement>()->AskReset();
    Press(dialogs->OkCancelDialog->ok);
    Press(dialogs->OkDialog->ok);
  };
  const std::pair<Countdown*, void (AdEnergyHandler::*)()> waits[] = {
      {&timers.energyAd, &AdEnergyHandler::OnClaim},
      {&timers.dungeonAd, &AdEnergyHandler::OnTicketClaim},
      {&timers.sweepAd, &AdEnergyHandler::OnSweepAd},
      {&timers.mithrilEventCountdown, &AdEnergyHandler::OnMithrilRaid},
      {&timers.gemEventCountdown, &AdEnergyHandler::OnGemRaid},
  };
  for (const auto& [wait, begin] : waits) {
    EXPECT_FALSE(wait->IsRunning());
    (timers.*begin)();
  }
  Pass(100);
  reset();
  for (const auto& [wait, begin] : waits) EXPECT_NEAR(wait->SecondsLeft(), wait->fullSeconds - 100, 2);
  data->BackupSave();
  Pass(2000);
  EXPECT_FALSE(timers.sweepAd.IsRunning());
  reset();
  EXPECT_FALSE(timers.sweepAd.IsRunning()) << "the reset started a finished cool-down again";
  data->BackupLoad();
  EXPECT_NEAR(timers.energyAd.SecondsLeft(), 3500, 5) << "a restored backup has the cool-downs of its time";
  timers.energyAd.SetSecondsLeft(0);
  data->BackupSave();
  timers.OnClaim();
  data->BackupLoad();
  EXPECT_TRUE(timers.energyAd.IsRunning()) << "the player keeps the energy, so its cool-down must stay, too";
}

TEST_F(AbsenceTest, TheMinePaysAtRegularIntervalsWhileTheGameRuns) {
  GameData record = RecordWithMine();
  record.NumGemMiner = 3;
  record.REMAIN_COUNTER_TIME_GEM = 1200;
  record.LastExitTime = record.LAST_EXIT_TIME = static_cast<int>(now) - 10'000;
  Play(record);
  EXPECT_NEAR(AdEnergyHandler::Instance()->gemMineCountdown.SecondsLeft(), 2000, 1)
      << "the interval that had begun before the start goes on";
  const float before = wallet->mithril;
  const int gems = wallet->gem;
  Pass(60);
  EXPECT_EQ(wallet->mithril - before, 408);
  EXPECT_EQ(wallet->gem, gems);
  Pass(1941);
  EXPECT_EQ(wallet->gem - gems, 6);

  Countdown& mine = AdEnergyHandler::Instance()->mithrilMineCountdown;
  mine.Restart();
  now += 60;
  world->Advance(59.9f);
  EXPECT_GT(mine.SecondsLeft(), 59) << "a frame of a minute is paid as a sleep, and not by the mine, too";

  ComeBack(-kDay);
  const float earlier = wallet->mithril;
  Pass(61);
  EXPECT_EQ(wallet->mithril - earlier, 408) << "a clock set back delays the mine by one interval at most";
  EXPECT_LT(AdEnergyHandler::Instance()->gemMineCountdown.SecondsLeft(), 3600);
}

// Some desktops draw a hidden window only about once a second, or less often.
TEST_F(AbsenceTest, TheMineAndCoolDownsKeepTheirPaceInAHiddenWindow) {
  for (const int pace : {1, 5}) {
    SCOPED_TRACE(pace);
    Play(RecordWithMine());
    AdEnergyHandler::Instance()->energyAd.Restart();
    const float mithril = wallet->mithril;
    const int stored = Vault::Instance()->storageMithril;
    for (int frame = 0; frame <= kHour / pace; ++frame)
      now += pace, world->Advance(static_cast<float>(pace) + (frame % 2 == 0 ? 0.001f : -0.001f));
    EXPECT_EQ(wallet->mithril - mithril, 60 * 408);
    EXPECT_NEAR(Vault::Instance()->storageMithril - stored, kHour * 6, 60);
    EXPECT_FALSE(AdEnergyHandler::Instance()->energyAd.IsRunning());
  }
}

TEST_F(AbsenceTest, ReadTimeAcceptsAllTimeZonesAndRejectsInvalidTexts) {
  const int64_t moment = *ReadTime("2026-12-25T10:40:00.1234567Z");
  EXPECT_EQ(ReadTime("2026-12-25T19:40:00.000000+09:00"), moment);
  EXPECT_EQ(ReadTime("2026-12-25T05:10-05:30"), moment);
  EXPECT_EQ(ReadTime(TimeText(moment)), moment);
  for (const char* nonsense : {"", "soon", "2026-12-25", "2026-02-30T00:00Z", "2026-12-25T10:40:00",
                               "2026-12-25T10:40Zx", "2026-12-25T10:40+9", "0000-00-00T00:00Z"})
    EXPECT_FALSE(ReadTime(nonsense)) << nonsense;
}

}  // namespace
}  // namespace drask
