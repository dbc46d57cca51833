#include "game/market/TimedRewards.h"

#include "game/core/News.h"
#include "game/core/Notes.h"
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
  // A full store stands still; the first unit that is spent starts a period.
  News::Instance().energySpent.Add(object, [this](int before) {
    if (before >= GetMaxEnergy()) BeginPeriod(Now());
  });
  CloudClock& clock = *CloudClock::Instance();
  if (clock.isInitialized) LoadTimerData();
  else clock.onInitialize.Add(object, [this] { LoadTimerData(); });
}

void TimedRewards::LoadTimerData() {
  const std::optional<int64_t> stored = ReadTime(Notes().GetText(kPeriodKey));
  isInitialized_ = true;
  if (stored) periodStart_ = *stored;
  else BeginPeriod(Now());
}

// Written down before the energy that it stands for: a crash may cost a unit, but never pays one twice.
void TimedRewards::BeginPeriod(int64_t at) {
  periodStart_ = at;
  Notes().SetText(kPeriodKey, TimeText(at));
}

void TimedRewards::OnFrame() {
  if (!isInitialized_) return;
  if (SecondsLeft() > maxTime) BeginPeriod(Now());  // the clock was set back
  if (SecondsLeft() > 0) return;

  const int missing = GetMaxEnergy() - Energy();
  // A full store waits at the end of its period: room that is made later gets one unit at once.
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
  const int energy = rewards.Energy(), most = rewards.GetMaxEnergy();
  ShowText(energyStatus, fmt::format("{} / {}", energy, most));
  ShowText(timerText, energy < most ? rewards.GetFormattedTime() : "MAX");
}

}  // namespace drask
