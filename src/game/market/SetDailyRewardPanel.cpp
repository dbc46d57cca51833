#include "game/market/SetDailyRewardPanel.h"

#include "engine/object/Show.h"
#include "game/core/GameSignals.h"
#include "game/core/LocalPreferences.h"
#include "game/core/PlayerProgress.h"
#include "game/items/ItemTexts.h"
#include "game/market/ReceivedRewardsPanel.h"
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"
#include "game/text/TextRef.h"

namespace drask {

using namespace engine;

namespace {

constexpr const char *kClaimedDaysKey = "dailyReward", *kLastDateKey = "LastClaimedDate";

std::string Today() {
  const std::tm day = World::Current().clock.LocalTime();
  return fmt::format("{:02}/{:02}", day.tm_mon + 1, day.tm_mday);
}

// Days claimed before the current page. A page whose last gift was claimed stays until the next day.
int DaysBeforePage() {
  constexpr int kDaysPerPage = SetDailyRewardPanel::kDaysPerPage;
  const int claimedToday = SetDailyRewardPanel::IsClaimable() ? 0 : 1;
  return (SetDailyRewardPanel::DaysClaimed() - claimedToday) / kDaysPerPage * kDaysPerPage;
}

}  // namespace

int SetDailyRewardPanel::DaysClaimed() { return std::max(LocalPreferences().GetInt(kClaimedDaysKey), 0); }

bool SetDailyRewardPanel::IsClaimable() { return LocalPreferences().GetText(kLastDateKey) != Today(); }

std::string SetDailyRewardPanel::DayStringBuilder(int slot) {
  return DayNumberText(DaysBeforePage() + slot + 1);
}

Reward SetDailyRewardPanel::GetDailyReward(int slot) {
  const int64_t daysBefore = DaysBeforePage() + slot;
  // The mithril is limited to what one or three won battles at the castle pay: the calendar never ends, and
  // would otherwise replace playing.
  const int64_t mithrilOfWonBattle =
      PlayerProgress::kMithrilForDayOne * int64_t{PlayerProgress::Instance().GetDay()};
  switch (slot) {
    case 0:
      return {RewardKind::UniqueBox};
    case 1:
      return {RewardKind::Mithril, std::min(10'000 * daysBefore, mithrilOfWonBattle)};
    case 2:
      return {RewardKind::LegendBox};
    case 3:
      return {RewardKind::Mithril, std::min(50'000 * daysBefore, 3 * mithrilOfWonBattle)};
    default:
      return {RewardKind::Gem, 100};
  }
}

void SetDailyRewardPanel::OnCreate() {
  Panel::OnCreate();
  // This signal is also called at midnight, when the next gift can be claimed.
  RefreshAfter(GameSignals::Instance().storeOffersChanged);
  for (Button* button : ClaimButtons) button->Bind([this] { Claim(); });
}

void SetDailyRewardPanel::Claim() {
  if (!IsClaimable()) return Refresh();
  const int claimed = DaysClaimed();
  const Reward gift = GetDailyReward(claimed % kDaysPerPage);
  LocalPreferences().SetText(kLastDateKey, Today());
  LocalPreferences().SetInt(kClaimedDaysKey, claimed + 1);
  Grant(gift);
  SoundManager::Instance()->SPlayUI();
  Refresh();
  GameSignals::Instance().boxesChanged.Call();
  ShowReceivedRewards(Lang::Get().Reward(), {&gift, 1});
}

void SetDailyRewardPanel::Refresh() {
  const int claimedOnPage = DaysClaimed() - DaysBeforePage();
  for (int slot = 0; slot < kDaysPerPage; ++slot) {
    const Reward gift = GetDailyReward(slot);
    const bool isNext = slot == claimedOnPage && IsClaimable();
    gifts[slot]->Show(CardFaceWithAmount(gift), isNext);
    Days[slot]->SetText(DayStringBuilder(slot));
    Show(ClaimButtons[slot], isNext);
    Show(Checks[slot], slot < claimedOnPage);
  }
}

}  // namespace drask
