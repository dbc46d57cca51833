// Panels that stay open while the date changes: at midnight, while the computer sleeps, or when the clock is
// set back. They must show what is on offer now, and give what they show.
#include "game/WholeGame.h"
#include "game/boxes/BoxManager.h"
#include "game/core/Roster.h"
#include "game/market/DailyRewardsInterface.h"
#include "game/market/MarketPanel.h"
#include "game/market/QuestPassPopup.h"
#include "game/market/SetDailyRewardPanel.h"
#include "game/market/Wares.h"
#include "game/town/BuildingPanel.h"
#include "game/ui/AccDisplayer.h"
#include "game/ui/BuyPanel.h"
#include "game/ui/PlaySpeed.h"
#include "game/ui/Purchase.h"

namespace drask {
namespace {

using namespace engine;

class OvernightTest : public WholeGame {
 protected:
  static constexpr int kHour = 3600, kDay = 24 * kHour;
  static constexpr int kChanges[] = {3 * kHour, kDay, 2 * kDay + kHour, 365 * kDay, -kHour, -2 * kDay};

  // Opens the game in the evening of a day whose free items have all been claimed.
  void OpenWithAllClaimed(int day) {
    GameData record = Day(day);
    for (const int owned : {building::Mine, building::Vault})
      record.buildingDataList[owned].isHave = true, record.buildingDataList[owned].level = 2;
    Open(record);
    now = now / kDay * kDay + 22 * kHour;
    Pass(0.1f);
    world->services->store.allowsOnlyOneProductADay = true;
    DailyRewards::Instance()->ClaimPrize();
    PanelOf<SetDailyRewardPanel>()->Claim();
    const auto isAccelerator = [](const Ware& ware) {
      return ware.goods == std::vector{Reward{RewardKind::GameSpeedDays, 1}};
    };
    Buy(*std::ranges::find_if(Wares(), isAccelerator));
    Press(PanelOf<BuyPanel>()->BuyAcceptBtn);
    PanelStack::Instance()->CloseAll();
  }
  // All visible texts of the panel, and all buttons that can be pressed.
  static std::vector<std::string> Seen(const Panel& panel) {
    std::vector<std::string> seen;
    std::vector<Label*> labels;
    panel.object->CollectInChildren(labels);
    for (const Label* label : labels)
      if (label->object->IsActive()) seen.emplace_back(label->Text());
    std::vector<Button*> buttons;
    panel.object->CollectInChildren(buttons);
    for (const Button* button : buttons)
      if (button->object->IsActive() && button->IsInteractable()) seen.push_back(button->object->name);
    return seen;
  }
};

TEST_F(OvernightTest, OpenPanelsStayUpToDateWhenTheDateChanges) {
  OpenWithAllClaimed(60);
  MarketPanel* market = PanelOf<MarketPanel>();
  const std::pair<const char*, std::function<Panel*()>> panels[] = {
      {"daily prize", [] { return PanelOf<DailyRewardsInterface>(); }},
      {"calendar", [] { return PanelOf<SetDailyRewardPanel>(); }},
      {"quest pass", [] { return PanelOf<QuestPassPopup>(); }},
      {"mine", [this] { return townPanels->BuildingPanels[building::Mine]; }},
      {"vault", [this] { return townPanels->BuildingPanels[building::Vault]; }},
      {"packages", [market] { return market->OpenTab(MarketTab::Packages), market; }},
      {"currencies", [market] { return market->OpenTab(MarketTab::Currencies), market; }},
      {"boxes", [market] { return market->OpenTab(MarketTab::Boxes), market; }}};
  const std::time_t evening = now;
  for (const auto& [name, find] : panels)
    for (const int change : kChanges) {
      SCOPED_TRACE(fmt::format("{}, {} hours", name, change / kHour));
      now = evening;
      Pass(0.1f);
      Panel* panel = find();
      panel->Open();
      Pass(0.1f);
      now += change;
      Pass(0.1f);
      const std::vector<std::string> seen = Seen(*panel);
      panel->Close();
      panel->Open();
      Pass(0.1f);
      EXPECT_EQ(seen, Seen(*panel));
      panel->Close();
    }
}

TEST_F(OvernightTest, TheDailyPrizeThatIsShownIsPaidOnce) {
  constexpr int kLastDay = DailyRewards::kDays;
  for (const int change : kChanges) {
    SCOPED_TRACE(change / kHour);
    Open(60);
    DailyRewards& prize = *DailyRewards::Instance();
    prize.Reset();
    for (int day = 1; day < kLastDay; ++day) prize.ClaimPrize(), now += kDay;
    Pass(0.1f);
    auto* panel = PanelOf<DailyRewardsInterface>();
    panel->Open();
    now += change;
    Pass(0.1f);
    ASSERT_TRUE(panel->dailyRewardsUI[kLastDay - 1].currentFrame->IsActive());
    const int boxes = BoxManager::Instance()->numLegendBox;
    Press(panel->buttonClaim);
    Pass(0.1f);
    EXPECT_EQ(BoxManager::Instance()->numLegendBox, boxes + 1);
    EXPECT_EQ(prize.availableReward, 0);
  }
}

// The question says that the product counts for today.
TEST_F(OvernightTest, AProductOfferedBeforeMidnightCountsForTheDayOfItsOffer) {
  Open(CardOffer::kFromDay);
  world->services->store.allowsOnlyOneProductADay = true;
  now = now / kDay * kDay + 22 * kHour;
  CardOffer& offer = PanelOf<MarketPanel>()->cardOffer;
  offer.InitializeDPH();
  const int hero = offer.Hero();
  offer.Buy();
  Press(PanelOf<BuyPanel>()->BuyAcceptBtn);
  offer.Buy();  // the next step of the same product: its question names no day
  now += 3 * kHour;
  Press(PanelOf<BuyPanel>()->BuyAcceptBtn);
  EXPECT_EQ(Roster::Instance().heroDatas[hero].amountCard, 16 + 30);
  EXPECT_FALSE(HasPurchasedInStoreToday());
  now -= 3 * kHour;
  EXPECT_TRUE(HasPurchasedInStoreToday());
}

TEST_F(OvernightTest, TheAcceleratorsRemainingTimeIsUpdatedOnScreen) {
  Open(60);
  PlaySpeed::Instance().EarnTimescaler(1);
  PanelOf<MarketPanel>()->OpenTab(MarketTab::Packages);
  const Label& timeLeft = *PlaySpeed::Instance().accDisplayer->timeText;
  EXPECT_EQ(timeLeft.Text(), "01d 00h 00m");
  now += kHour;
  Pass(0.1f);
  EXPECT_EQ(timeLeft.Text(), "23h 00m");
  now += kDay;
  Pass(0.1f);
  EXPECT_FALSE(timeLeft.object->IsActive());
}

}  // namespace
}  // namespace drask
