#include "game/market/TimedRewards.h"

#include "game/core/LocalPreferences.h"
#include "game/core/News.h"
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
  const int64_t left = std::max<int64_t>(SecondsLeft(), 0);
  return fmt::format("{:02}:{:02}", left / 60, left % 60);
}

void TimedRewards::OnStart() {
  // With full energy no period runs; the first unit spent starts one.
  News::Instance().energySpent.Add(object, [this](int before) {
    if (before >= GetMaxEnergy()) BeginPeriod(Now());
  });
  CloudClock& clock = *CloudClock::Instance();
  if (clock.isInitialized) LoadTimerData();
  else clock.onInitialize.Add(object, [this] { LoadTimerData(); });
}

void TimedRewards::LoadTimerData() {
  const std::optional<int64_t> stored = ReadTime(LocalPreferences().GetText(kPeriodKey));
  isInitialized_ = true;
  if (stored) periodStart_ = *stored;
  else BeginPeriod(Now());
}

// Stored before the player gets the energy: a crash may cost him a unit, but never gives him one twice.
void TimedRewards::BeginPeriod(int64_t at) {
  periodStart_ = at;
  LocalPreferences().SetText(kPeriodKey, TimeText(at));
}

void TimedRewards::OnFrame() {
  if (!isInitialized_) return;
  if (SecondsLeft() > maxTime) BeginPeriod(Now());  // the clock was set back
  if (SecondsLeft() > 0) return;

  const int missing = GetMaxEnergy() - Energy();
  // With full energy the period stays at its end: when the maximum rises, a unit comes at once.
  if (missing <= 0) {
    periodStart_ = Now() - maxTime;
    return;
  }
  const int units = static_cast<int>(std::min<int64_t>((Now() - periodStart_) / maxTime, missing));
  BeginPeriod(periodStart_ + units * maxTime);
  Wallet::Instance().EarnEnergy(units);
}

bool TimedRewards::UseEnergy(int amount) { return Pay({Currency::RaidEnergy, amount}); }

void TimedRewardsInterface2::OnFrame() {
  const TimedRewards& rewards = *TimedRewards::Instance();
  const int energy = rewards.Energy(), maxEnergy = rewards.GetMaxEnergy();
  ShowText(energyStatus, fmt::format("{} / {}", energy, maxEnergy));
  ShowText(timerText, energy < maxEnergy ? rewards.GetFormattedTime() : "MAX");
}

}  // namespace drask
