#include "game/market/TimedRewards.h"

#include "game/core/GameSignals.h"
#include "game/core/LocalPreferences.h"
#include "game/core/Price.h"
#include "game/core/ShowText.h"
#include "game/core/Wallet.h"
#include "game/services/CloudClock.h"
#include "game/stats/StatLevels.h"

namespace drask {

using namespace engine;

namespace {

const std::string kPeriodKey = "TimedRewardsExitTime";

int64_t Now() { return CloudClock::Instance()->Now(); }

}  // namespace

int TimedRewards::Energy() const { return Wallet::Instance().GetEnergy(); }
int TimedRewards::GetMaxEnergy() const {
  return BASE_MAX_RAID_ENERGY + StatLevels::Instance().EnergyVolumeLv;
}

int64_t TimedRewards::SecondsLeft() const { return periodStart_ + maxTime - Now(); }

std::string TimedRewards::GetFormattedTime() const {
  const int64_t secondsLeft = std::max<int64_t>(SecondsLeft(), 0);
  return fmt::format("{:02}:{:02}", secondsLeft / 60, secondsLeft % 60);
}

void TimedRewards::OnStart() {
  // With full energy no period runs; the first point spent starts one.
  GameSignals::Instance().energyDecreased.Add(object, [this](int energyBefore) {
    if (energyBefore >= GetMaxEnergy()) BeginPeriod(Now());
  });
  CloudClock& clock = *CloudClock::Instance();
  if (clock.isInitialized) LoadTimerData();
  else clock.onInitialize.Add(object, [this] { LoadTimerData(); });
}

void TimedRewards::LoadTimerData() {
  const std::optional<int64_t> storedStart = ReadTime(LocalPreferences().GetText(kPeriodKey));
  isInitialized_ = true;
  if (storedStart) periodStart_ = *storedStart;
  else BeginPeriod(Now());
}

// The start is stored before the player gets the energy: after a crash a point may be missing, but none is
// given twice.
void TimedRewards::BeginPeriod(int64_t start) {
  periodStart_ = start;
  LocalPreferences().SetText(kPeriodKey, TimeText(start));
}

void TimedRewards::OnFrame() {
  if (!isInitialized_) return;
  if (SecondsLeft() > maxTime) BeginPeriod(Now());  // the clock was set back
  if (SecondsLeft() > 0) return;

  const int missing = GetMaxEnergy() - Energy();
  // With full energy the period stays at its end: when the maximum rises, a point comes at once.
  if (missing <= 0) {
    periodStart_ = Now() - maxTime;
    return;
  }
  const int points = static_cast<int>(std::min<int64_t>((Now() - periodStart_) / maxTime, missing));
  BeginPeriod(periodStart_ + points * maxTime);
  Wallet::Instance().EarnEnergy(points);
}

bool TimedRewards::UseEnergy(int amount) { return Pay({Currency::RaidEnergy, amount}); }

void TimedRewardsInterface2::OnFrame() {
  const TimedRewards& rewards = *TimedRewards::Instance();
  const int energy = rewards.Energy(), maxEnergy = rewards.GetMaxEnergy();
  ShowText(energyStatus, fmt::format("{} / {}", energy, maxEnergy));
  ShowText(timerText, energy < maxEnergy ? rewards.GetFormattedTime() : "MAX");
}

}  // namespace drask
