#include "game/market/DailyRewardsInterface.h"

#include "engine/object/Show.h"
#include "game/core/GameSignals.h"
#include "game/core/NumberFormats.h"
#include "game/market/ReceivedRewardsPanel.h"
#include "game/services/CloudClock.h"
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"
#include "game/text/TextRef.h"

namespace drask {

using namespace engine;

namespace {

constexpr TextRef kCalendarDay{"CalendarDay"};

DailyRewards& TheDailyRewards() { return *DailyRewards::Instance(); }

}  // namespace

void DailyRewardUI::Refresh(int day, DailyRewardState state) const {
  const Reward reward = TheDailyRewards().GetReward(day);
  textDay->SetText(FillPattern(kCalendarDay(), {{"day", std::to_string(day)}}));
  textReward->SetText(reward.amount > 1 ? NumberFormats::DisplayCurrency(reward.amount) : NameOf(reward));
  imageReward->SetSprite(PictureOf(reward));
  imageReward->SetColour(ColourOf(reward));
  Show(currentFrame, state == DailyRewardState::UNCLAIMED_AVAILABLE);
  Show(claimCheck, state == DailyRewardState::CLAIMED);
}

void DailyRewardsInterface::OnCreate() {
  Panel::OnCreate();
  RefreshAfter(GameSignals::Instance().questsOrDailyRewardChanged);
  buttonClaim->Bind([this] { Claim(); });
  buttonClose->Bind([this] {
    SoundManager::Instance()->SPlayUI();
    Close();
  });
}

void DailyRewardsInterface::Refresh() {
  using State = DailyRewardUI::DailyRewardState;
  DailyRewards& dailyRewards = TheDailyRewards();
  dailyRewards.CheckRewards();
  for (int day = 1; day <= DailyRewards::kDays; ++day)
    dailyRewardsUI[day - 1].Refresh(day, day == dailyRewards.availableReward ? State::UNCLAIMED_AVAILABLE
                                         : day > dailyRewards.lastReward     ? State::UNCLAIMED_UNAVAILABLE
                                                                             : State::CLAIMED);
  Show(buttonClaim, dailyRewards.availableReward > 0);
  Show(buttonClose, dailyRewards.availableReward == 0);
  CheckTimeDifference();
}

void DailyRewardsInterface::OnFrame() {
  Panel::OnFrame();
  CheckTimeDifference();
}

void DailyRewardsInterface::CheckTimeDifference() {
  const Lang& lang = Lang::Get();
  textTimeDue->SetText(TheDailyRewards().availableReward > 0
                           ? lang.CanClaim()
                           : lang.AfterClaimSeconds(GetFormattedTime(TheDailyRewards().GetTimeDifference())));
}

void DailyRewardsInterface::Claim() {
  const std::vector<Reward> rewards = TheDailyRewards().ClaimPrize();
  Refresh();
  if (rewards.empty()) return;
  const Lang& lang = Lang::Get();
  const Reward& prize = rewards.front();  // any others are the rewards of finished daily quests
  ShowReceivedRewards(rewards.size() == 1
                          ? lang.YouGot(static_cast<int>(prize.amount), SingularOrPluralNameOf(prize))
                          : fmt::format("{} + {}", lang.DailyReward(), lang.DailyQuest()),
                      rewards);
}

}  // namespace drask
