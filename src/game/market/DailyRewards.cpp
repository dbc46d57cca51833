#include "game/market/DailyRewards.h"

#include "engine/storage/Log.h"
#include "game/core/GameFlow.h"
#include "game/core/GameSignals.h"
#include "game/core/LocalPreferences.h"
#include "game/core/PlayerProgress.h"
#include "game/core/Unlocks.h"
#include "game/items/RewardManager.h"
#include "game/market/DailyRewardsInterface.h"
#include "game/market/LuckyBox.h"
#include "game/quests/QuestManager.h"
#include "game/services/CloudClock.h"

namespace drask {

using namespace engine;

namespace {

const std::string kTimeKey = "LastRewardTime", kDayKey = "LastReward", kDebugKey = "DebugTime";
constexpr int64_t kHour = 3600, kDay = 24 * kHour;
constexpr int kMinAbsenceSeconds = 60;  // after a longer absence the window opens by itself

const Reward kRewards[DailyRewards::kDays] = {
    {RewardKind::Mithril, 3000}, {RewardKind::Gem, 10}, {RewardKind::NormalBox}, {RewardKind::Mithril, 6000},
    {RewardKind::UniqueBox},     {RewardKind::Gem, 30}, {RewardKind::LegendBox}};

// A different number for each day of the player's calendar.
int DateNow() {
  const std::tm day = World::Current().clock.LocalTime();
  return (day.tm_year * 12 + day.tm_mon) * 31 + day.tm_mday;
}

}  // namespace

int64_t DailyRewards::Now() const { return CloudClock::Instance()->Now() + debugTime * kHour; }

Reward DailyRewards::GetReward(int day) const {
  constexpr int kGameDaysPerIncrease = 20;
  Reward reward = kRewards[std::clamp(day, 1, kDays) - 1];
  if (reward.kind == RewardKind::Mithril)
    reward.amount *=
        (PlayerProgress::Instance().LastClaimDay + kGameDaysPerIncrease - 1) / kGameDaysPerIncrease;
  return reward;
}

int64_t DailyRewards::GetTimeDifference() const {
  return availableReward > 0 ? 0 : lastRewardTime + kDay - Now();
}

// A clock that was set back by a day counts as a day that has passed, too.
int64_t DailyRewards::DaysSinceClaim() const { return std::abs(Now() - lastRewardTime) / kDay; }

void DailyRewards::OnStart() {
  lastDate_ = DateNow();
  debugTime = LocalPreferences().GetInt(kDebugKey);
  CloudClock& clock = *CloudClock::Instance();
  if (clock.isInitialized) CheckAfterStart();
  else clock.onInitialize.Add(object, [this] { CheckAfterStart(); });
}

void DailyRewards::CheckAfterStart() {
  CheckRewards();
  opensWindow_ = GameFlow::Instance().passedTimeInSeconds >= kMinAbsenceSeconds;
}

void DailyRewards::OnFrame() {
  if (const int date = DateNow(); std::exchange(lastDate_, date) != date)
    GameSignals::Instance().storeOffersChanged.Call();  // the store gives one free product each day
  if (!CloudClock::Instance()->isInitialized) return;
  if (availableReward == 0 && DaysSinceClaim() > 0) CheckRewards();
  if (!opensWindow_) return;
  if (availableReward == 0 || !IsFeatureOpen(Feature::DailyPrize) || GameFlow::Instance().isGaming)
    opensWindow_ = false;
  else if (auto* window = PanelOf<DailyRewardsInterface>();
           window && !PanelStack::Instance()->IsAnythingOpen())
    opensWindow_ = false, window->Open();
}

void DailyRewards::CheckRewards() {
  const int availableBefore = availableReward;
  const std::optional<int64_t> claimTime = ReadTime(LocalPreferences().GetText(kTimeKey));
  lastReward = LocalPreferences().GetInt(kDayKey);
  lastRewardTime = claimTime.value_or(0);
  const int64_t days = DaysSinceClaim();
  if (!CloudClock::Instance()->isInitialized || (claimTime && days == 0)) {
    availableReward = 0;
  } else {
    if (!claimTime || days >= 2 || lastReward >= kDays) lastReward = 0;
    availableReward = lastReward + 1;
  }
  if (availableReward != availableBefore) GameSignals::Instance().questsOrDailyRewardChanged.Call();
}

// The claim is stored before it is paid: a crash in between can't pay twice.
std::vector<Reward> DailyRewards::ClaimPrize() {
  if (availableReward == 0) CheckRewards();  // else the prize stays the one that the window shows already
  const int day = availableReward;
  if (day < 1) {
    Log("Error! The player is trying to claim the same reward twice.");
    return {};
  }
  const Reward prize = GetReward(day);
  LocalPreferences().SetInt(kDayKey, day);
  LocalPreferences().SetInt(kDebugKey, debugTime);
  LocalPreferences().SetText(kTimeKey, TimeText(Now()));

  if (day == kDays) PlayerProgress::Instance().LastClaimDay = PlayerProgress::Instance().GetDay();
  RenewDailyOffers();
  std::vector<Reward> rewards = QuestManager::Instance()->ClaimReadyDailyQuests();
  QuestManager::Instance()->ResetDailyQuest();
  RewardManager::Instance()->purchasedRandomGs = RewardManager::Instance()->isStartRandomGsPurchase = false;
  Grant(prize);
  CheckRewards();
  rewards.insert(rewards.begin(), prize);
  return rewards;
}

void DailyRewards::Reset() {
  for (const std::string& key : {kTimeKey, kDayKey, kDebugKey}) LocalPreferences().Remove(key);
  debugTime = 0;
  CheckRewards();
}

}  // namespace drask
