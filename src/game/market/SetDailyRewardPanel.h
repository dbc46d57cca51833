// The calendar of gifts: pages of five days, with one gift for each day on which the player comes. Claims are
// stored in the local preferences, not in a saved game.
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
  static Reward GetDailyReward(int slot);  // on the current page; the mithril grows from page to page
  void Claim();

  void Refresh() override;
  void OnCreate() override;
};

}  // namespace drask
