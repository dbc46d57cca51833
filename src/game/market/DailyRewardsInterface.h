// The panel of DailyRewards, seven days in a row with one claim in 24 hours: a tile for each day, the claim
// button, and the time until the next reward. SetDailyRewardPanel has other gifts, with claims of their own.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/market/DailyRewards.h"
#include "game/ui/Panel.h"

namespace drask {

// The tile of one day.
class DailyRewardUI {
 public:
  enum class DailyRewardState : uint8_t { UNCLAIMED_AVAILABLE, UNCLAIMED_UNAVAILABLE, CLAIMED };

  // Set by the builder.
  engine::Label *textDay = nullptr, *textReward = nullptr;
  engine::Image* imageReward = nullptr;
  engine::Object *claimCheck = nullptr,  // the tick on a prize that was claimed
      *currentFrame = nullptr;           // the frame around the prize that can be claimed now

  void Refresh(int day, DailyRewardState state) const;
};

class DailyRewardsInterface : public Panel {
 public:
  // Set by the builder.
  std::array<DailyRewardUI, DailyRewards::kDays> dailyRewardsUI{};
  engine::Button *buttonClaim = nullptr, *buttonClose = nullptr;
  engine::Label* textTimeDue = nullptr;

  void Refresh() override;
  void OnCreate() override;
  void OnFrame() override;

 private:
  void Claim();
  void CheckTimeDifference();  // shows the time until the next reward
};

}  // namespace drask
