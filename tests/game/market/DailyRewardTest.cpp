// The calendar gives one gift a day, page after page, and none twice.
#include "game/WholeGame.h"
#include "game/boxes/BoxManager.h"
#include "game/core/Wallet.h"
#include "game/market/SetDailyRewardPanel.h"

namespace drask {
namespace {

TEST_F(WholeGame, TheGiftCalendarGivesOneGiftADay) {
  Open(Day(5));
  world->clock.wall = [this] { return std::chrono::system_clock::from_time_t(now); };
  SetDailyRewardPanel* panel = PanelOf<SetDailyRewardPanel>();
  const BoxManager& boxes = *BoxManager::Instance();
  const int unique = boxes.numUniqueBox;
  panel->Open();
  panel->Claim();
  panel->Claim();
  EXPECT_EQ(boxes.numUniqueBox, unique + 1);
  const float mithril = Wallet::Instance().mithril;
  for (int day = 2; day <= 7; ++day) {
    now += 24 * 3600;
    panel->Claim();
    EXPECT_EQ(panel->Checks[4]->IsActiveSelf(), day == 5) << "a full page stays until the next day";
  }
  const int wonDay = 5 * 250;
  EXPECT_EQ(Wallet::Instance().mithril, mithril + wonDay + 3 * wonDay + wonDay)
      << "two gifts of the first page and one of the second";
  EXPECT_EQ(boxes.numUniqueBox, unique + 2);
  EXPECT_EQ(panel->Days[0]->Text(), "Day 6");
  EXPECT_TRUE(panel->Checks[1]->IsActiveSelf());
  EXPECT_FALSE(panel->ClaimButtons[2]->object->IsActiveSelf());
}

}  // namespace
}  // namespace drask
