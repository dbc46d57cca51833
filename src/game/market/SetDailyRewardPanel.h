// The calendar of gifts: a page of five days, one gift on each day that the player comes. What he has claimed
// is remembered beside the saved games, so that the next start goes on where he was.
#pragma once

#include "game/items/Reward.h"
#include "game/ui/CardList.h"
#include "game/ui/Panel.h"

namespace drask {

class SetDailyRewardPanel : public Panel {
 public:
  static constexpr int kDays = 5;

  // Set by the builder.
  std::array<engine::Button*, kDays> ClaimButtons{};
  std::array<engine::Object*, kDays> Checks{};
  std::array<engine::Label*, kDays> Days{};
  std::array<Card*, kDays> gifts{};

  static int DaysClaimed();
  static bool IsClaimable();  // once a calendar day

  static std::string DayStringBuilder(int slot);
  static Reward GetDailyReward(int slot);  // of the page that is open; the mithril grows from page to page
  void Claim();

  void Refresh() override;
  void OnCreate() override;
};

}  // namespace drask
