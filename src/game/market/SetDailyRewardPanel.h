// The calendar of gifts: pages of five gifts, of which the player can claim one a day. It never ends, and is
// independent of DailyRewards. Claims are stored in the local preferences, not in a saved game.
#pragma once

#include "game/items/Reward.h"
#include "game/ui/CardList.h"
#include "game/ui/Panel.h"

namespace drask {

class SetDailyRewardPanel : public Panel {
 public:
  static constexpr int kDaysPerPage = 5;

  // Set by the builder.
  std::array<engine::Button*, kDaysPerPage> ClaimButtons{};
  std::array<engine::Object*, kDaysPerPage> Checks{};  // check marks on the claimed gifts
  std::array<engine::Label*, kDaysPerPage> Days{};
  std::array<Card*, kDaysPerPage> gifts{};

  static int DaysClaimed();
  static bool IsClaimable();  // once a calendar day

  static std::string DayStringBuilder(int slot);
  // A gift of the current page. Later pages have more mithril, up to a limit.
  static Reward GetDailyReward(int slot);
  void Claim();

  void Refresh() override;
  void OnCreate() override;
};

}  // namespace drask
