#include "game/town/AdEnergyHandler.h"

#include "game/battle/DgManager.h"
#include "game/core/GameFlow.h"
#include "game/core/GameSignals.h"
#include "game/core/SaveGame.h"
#include "game/core/Wallet.h"
#include "game/items/Reward.h"
#include "game/town/OfflinePanel.h"
#include "game/town/TownBuildings.h"

namespace drask {

using namespace engine;

namespace {

constexpr int64_t kMinSleep = 60;  // seconds between two frames after which the computer must have slept

// Seconds that the computer slept, known by the missing frames. They count as an absence of the player.
int64_t SecondsSleptSince(int64_t lastFrame) {
  const int64_t gap = World::Current().clock.UnixSeconds() - lastFrame;
  return lastFrame == 0 || gap < kMinSleep ? 0 : gap;
}

// The mine, with its yield up to date.
Mine& UpdatedMine() {
  Mine& mine = Mine::Instance();
  mine.OutputMithrilCal();
  mine.OutputGemCal();
  return mine;
}

}  // namespace

void AdEnergyHandler::OnCreate() { World::Current().KeepAcrossScenes(*object); }

void AdEnergyHandler::OnStart() {
  GameSignals::Instance().languageChanged.Add(object, [this] {
    for (const Countdown* countdown : {&energyAd, &dungeonAd}) countdown->Show();
  });
  if (energyAd.button) energyAd.button->Bind([] { GameSignals::Instance().adChosen.Call(Ad::Energy); });
  if (dungeonAd.button) dungeonAd.button->Bind([] { GameSignals::Instance().adChosen.Call(Ad::Dungeon); });
  Reload();
  if (TownBuildings::Instance().Owns(building::Mine)) ResumeMine();
}

void AdEnergyHandler::Reload() {
  CommonCurrentTime = World::Current().clock.UnixSeconds();
  if (LAST_EXIT_TIME == 0) LAST_EXIT_TIME = CommonCurrentTime;
  // If the clock was set back to before the last exit, the passed time is negative: the mine has already
  // yielded for the seconds up to that exit.
  const int64_t alreadyPaidSeconds = -int64_t{GameFlow::Instance().passedTimeInSeconds};
  if (alreadyPaidSeconds > 0)
    lastMineUpdateTime_ =
        std::max(lastMineUpdateTime_, CommonCurrentTime + std::min(alreadyPaidSeconds, kMaxClockSetBack));
  const int64_t setBackSeconds = std::clamp<int64_t>(LAST_EXIT_TIME - CommonCurrentTime, 0, kMaxClockSetBack);
  // After the clock was set back, SecondsLeftOf makes the countdowns of advertisements and events longer by
  // `setBackSeconds`. When the player corrects the clock, OnFrame takes the jump for a sleep and subtracts
  // these seconds again. So only `lastMineUpdateTime_` is ahead of the clock by these seconds.
  lastAdAndEventUpdateTime_ = std::max(lastMineUpdateTime_ - setBackSeconds, CommonCurrentTime);
  // Raid energy isn't in the save record, so restoring an older save must not shorten this countdown.
  energyAd.SetSecondsLeft(std::max(SecondsLeftOf(REMAIN_COUNTER_TIME), energyAd.SecondsLeft()));
  dungeonAd.SetSecondsLeft(SecondsLeftOf(REMAIN_COUNTER_TIME_DUNGEON));
  gemEventCountdown.SetSecondsLeft(SecondsLeftOf(REMAIN_COUNTER_TIME_GEM_RAID));
  mithrilEventCountdown.SetSecondsLeft(SecondsLeftOf(REMAIN_COUNTER_TIME_MITHRIL_RAID));
  sweepAd.SetSecondsLeft(SecondsLeftOf(REMAIN_COUNTER_TIME_SWEEP));
}

// The current time, without a sleep of the computer that OnFrame hasn't counted yet. Before the first Reload,
// the loaded value.
int64_t AdEnergyHandler::ExitTimeToSave() const {
  return CommonCurrentTime == 0
             ? LAST_EXIT_TIME
             : World::Current().clock.UnixSeconds() - SecondsSleptSince(lastAdAndEventUpdateTime_);
}

double AdEnergyHandler::SecondsLeftOf(float storedSeconds) const {
  return storedSeconds - static_cast<double>(std::max(CommonCurrentTime - LAST_EXIT_TIME, -kMaxClockSetBack));
}

// Starts both countdowns of the mine: the time before this call yields nothing.
void AdEnergyHandler::BeginMining() {
  mithrilMineCountdown.Restart();
  gemMineCountdown.Restart();
}

// What the mine yielded while the game was closed is paid by OfflinePanel, to owners of the vault. If a
// countdown has ended meanwhile, that for mithril starts again, but that for gems continues as if it had run
// on. If the clock was set back, the next yield is delayed by one full countdown at most.
void AdEnergyHandler::ResumeMine() {
  const auto resume = [](Countdown& countdown, double secondsLeft) {
    countdown.SetSecondsLeft(std::min<double>(secondsLeft, countdown.fullSeconds));
  };
  if (const double secondsLeft = SecondsLeftOf(REMAIN_COUNTER_TIME_MITHRIL); secondsLeft > 0)
    resume(mithrilMineCountdown, secondsLeft);
  else mithrilMineCountdown.Restart();
  const double secondsLeft = SecondsLeftOf(REMAIN_COUNTER_TIME_GEM);
  const auto overdue = static_cast<int64_t>(-secondsLeft);
  resume(gemMineCountdown, secondsLeft > 0 ? secondsLeft
                                           : static_cast<double>(gemMineCountdown.fullSeconds -
                                                                 overdue % gemMineCountdown.fullSeconds));
}

int64_t AdEnergyHandler::ComputerSleepSeconds() const { return SecondsSleptSince(lastMineUpdateTime_); }

void AdEnergyHandler::OnFrame() {
  const Clock& clock = World::Current().clock;
  // Both tell how long the computer slept: for the mine, and for the countdowns of advertisements and events.
  // They differ only after the clock was set back.
  const int64_t sleptSeconds = ComputerSleepSeconds(),
                secondsToCatchUp = SecondsSleptSince(lastAdAndEventUpdateTime_);
  for (int64_t* lastUpdateTime : {&lastMineUpdateTime_, &lastAdAndEventUpdateTime_})
    *lastUpdateTime = std::max(*lastUpdateTime, clock.UnixSeconds());
  if (sleptSeconds > 0) OfflinePanel::Instance().OfferIncomeAfterSuspend(sleptSeconds);
  realFrameSeconds = sleptSeconds > 0 ? clock.realDelta : clock.unlimitedRealDelta;
  for (Countdown* countdown : {&energyAd, &dungeonAd, &sweepAd, &mithrilEventCountdown, &gemEventCountdown})
    countdown->Advance(secondsToCatchUp > 0 ? static_cast<double>(secondsToCatchUp) : realFrameSeconds);
  if (TownBuildings::Instance().Owns(building::Mine)) RunMine();
}

// What the mine yielded during the computer's sleep is paid by OfflinePanel, to owners of the vault.
void AdEnergyHandler::RunMine() {
  // Lets a countdown run for this frame, and restarts it at its end; true if it has ended. The countdown
  // isn't running yet if the mine comes from a restored save.
  const auto runCountdown = [this](Countdown& countdown) {
    const bool isOver = countdown.Advance(realFrameSeconds);
    if (!countdown.IsRunning()) countdown.Restart();
    return isOver;
  };
  if (runCountdown(mithrilMineCountdown)) {
    Wallet::Instance().EarnMithril2(UpdatedMine().outputMithril);
    if (MiningM) MiningM->Play();
  }
  if (runCountdown(gemMineCountdown) && Wallet::Instance().EarnGem(UpdatedMine().outputGem) && MiningD)
    MiningD->Play();
}

// The countdown begins before Grant, which saves the game: the save must contain the countdown, too.
void AdEnergyHandler::OnClaim() {
  energyAd.Restart();
  Grant({RewardKind::RaidEnergy, 1});
}

void AdEnergyHandler::OnTicketClaim() {
  dungeonAd.Restart();
  Grant({RewardKind::DungeonTicket, 1});
  DgManager::Instance()->UpdateTicketText();
}

void AdEnergyHandler::OnSweepAd() {
  sweepAd.Restart();
  SaveLocally();
}

void AdEnergyHandler::RestartEventCountdown(Countdown& countdown) {
  countdown.Restart();
  SaveLocally();
}

void AdEnergyHandler::OnMithrilRaid() { RestartEventCountdown(mithrilEventCountdown); }
void AdEnergyHandler::OnGemRaid() { RestartEventCountdown(gemEventCountdown); }

}  // namespace drask
