// A gift a day, page after page, and none twice.
#include "game/WholeGame.h"
#include "game/boxes/BoxManager.h"
#include "game/core/Wallet.h"
#include "game/market/SetDailyRewardPanel.h"

namespace drask {
namespace {

TEST_F(WholeGame, TheCalendarGivesOnceADay) {
  Open(Day(5));
  auto now = std::chrono::system_clock::from_time_t(1'700'000'000);
  world->clock.wall = [&] { return now; };
  SetDailyRewardPanel* panel = PanelOf<SetDailyRewardPanel>();
  const BoxManager& boxes = *BoxManager::Instance();
  const int unique = boxes.numUniqueBox;
  panel->Open();
  panel->Claim();
  panel->Claim();
  EXPECT_EQ(boxes.numUniqueBox, unique + 1);
  const float mithril = Wallet::Instance().mithril;
  for (int day = 0; day < 6; ++day) now += std::chrono::hours(24), panel->Claim();
  // Two more on the first page, and one on the second, where the day is the seventh.
  EXPECT_EQ(Wallet::Instance().mithril, mithril + 10'000 + 150'000 + 60'000);
  EXPECT_EQ(boxes.numUniqueBox, unique + 2);
  EXPECT_EQ(panel->Days[0]->Text(), "Day 6");
  EXPECT_TRUE(panel->Checks[1]->IsActiveSelf());
  EXPECT_FALSE(panel->ClaimButtons[2]->object->IsActiveSelf());
}

}  // namespace
}  // namespace drask
