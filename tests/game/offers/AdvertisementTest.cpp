// Every kind of advertisement: what it pays after the end, and what the player loses if he closes it early.
#include "game/WholeGame.h"
#include "game/battle/Battles.h"
#include "game/battle/enemies/EnemyHpController.h"
#include "game/boxes/BoxManager.h"
#include "game/market/MithrilGift.h"
#include "game/market/TimedRewards.h"
#include "game/modes/DayDefense.h"
#include "game/modes/InfinityDefense.h"
#include "game/modes/SetGameOverUI.h"
#include "game/modes/SetInfinityRewardUI.h"
#include "game/modes/SetRewardPanel.h"
#include "game/offers/AdMediationHelper.h"
#include "game/services/OnlineServices.h"
#include "game/skills/AdBonuses.h"
#include "game/town/AdEnergyHandler.h"
#include "game/town/Mine.h"
#include "game/ui/Panel.h"

namespace drask {
namespace {

using namespace engine;
using State = Battle::State;

class AdvertisementTest : public WholeGame {
 protected:
  AdMediationHelper& Ads() { return *AdMediationHelper::Instance(); }
  RewardedAds& AdPlayer() { return world->services->ads; }
  void Watch(bool toTheEnd) {
    ASSERT_TRUE(AdPlayer().IsShowing());
    Pass(0.5f);
    if (!toTheEnd) Press(Ads().Screen->CloseBtn);
    Pass(AdPlayer().adSeconds + 0.3f);
    ASSERT_FALSE(AdPlayer().IsShowing());
  }
  void WinADay() { WinWith(hud->WaveStartBtn); }
  void WinWith(Button* start) {
    Press(start);
    for (int i = 0; i < 1000 && battles->state() != State::Clear; ++i) {
      for (Object* group : spawner->EnemyContainer->Children())
        for (Object* enemy : group->Children())
          if (auto* health = enemy->Get<EnemyHpController>(); health && health->currentHp > 0)
            health->ForceDeath();
      Pass(0.5f);
    }
    ASSERT_EQ(battles->state(), State::Clear);
  }
  void LoseInfinity() {
    InfinityDefense::InfiStart(0);
    Pass(1);
    Battles::Instance().GameOver();
    Pass(3);
    ASSERT_TRUE(PanelOf<SetInfinityRewardUI>()->object->IsActive());
  }
  // The mithril that a call brings.
  template <class F>
  float Gain(F&& call) {
    const float before = wallet->mithril;
    call();
    return wallet->mithril - before;
  }
};

TEST_F(AdvertisementTest, AnAdvertisementDoublesTheRewardAndNoRewardIsLost) {
  Open(40);
  WinADay();
  const float plain = 40 * 250;
  EXPECT_EQ(Stored().mithril, wallet->mithril + plain) << "a crash now must not lose the reward";
  EXPECT_EQ(Stored().gem, wallet->gem + GemsForWin(41));
  EXPECT_EQ(Gain([&] {
              Press(results->ConquerRewardPanel->AdsBtn);
              Watch(false);
            }),
            0);
  EXPECT_EQ(Gain([&] { Press(results->ConquerRewardPanel->CloseBtn); }), plain)
      << "the plain reward stays after the advertisement was closed early";
  EXPECT_EQ(Stored().mithril, wallet->mithril) << "the reward is paid only once";
  Pass(3);
  WinADay();
  EXPECT_EQ(Gain([&] {
              Press(results->ConquerRewardPanel->AdsBtn);
              Watch(true);
            }),
            2 * 41 * 250);
  EXPECT_EQ(Stored().mithril, wallet->mithril);
  EXPECT_FALSE(battles->Running());

  OnlineServices::Instance().isNoAds = true;
  WinADay();
  const int gems = wallet->gem;
  EXPECT_EQ(Gain([&] { Press(results->ConquerRewardPanel->AdsBtn); }), 2 * 42 * 250);
  EXPECT_EQ(wallet->gem - gems, 2 * GemsForWin(42)) << "as much as after an advertisement";
  OnlineServices::Instance().isNoAds = false;
  Pass(3);

  for (const bool toTheEnd : {false, true}) {
    LoseInfinity();
    const auto reward = static_cast<float>(PanelOf<SetInfinityRewardUI>()->myth);
    ASSERT_GT(reward, 0);
    EXPECT_EQ(Stored().mithril, wallet->mithril + reward);
    EXPECT_EQ(Gain([&] {
                Press(PanelOf<SetInfinityRewardUI>()->Reward2Btn);
                Watch(toTheEnd);
                Pass(2);
              }),
              toTheEnd ? 2 * reward : reward);
    EXPECT_FALSE(battles->Running()) << "the infinity run must be over";
    EXPECT_EQ(Stored().mithril, wallet->mithril);
  }
}

TEST_F(AdvertisementTest, QuittingTheGameDuringAnAdvertisementKeepsThePlainReward) {
  Open(40);
  LoseInfinity();
  const float mithrilWithReward = wallet->mithril + static_cast<float>(PanelOf<SetInfinityRewardUI>()->myth);
  Press(PanelOf<SetInfinityRewardUI>()->Reward2Btn);
  Pass(1);
  ASSERT_TRUE(AdPlayer().IsShowing());
  Reopen();
  EXPECT_EQ(wallet->mithril, mithrilWithReward);
}

TEST_F(AdvertisementTest, TheGameOverPanelOffersARestartAGiftAndTheMarket) {
  Open(40);
  for (Button* SetGameOverUI::*button :
       {&SetGameOverUI::RestartBtn, &SetGameOverUI::ADRestartBtn, &SetGameOverUI::packageButton}) {
    Press(hud->WaveStartBtn);
    Pass(1);
    Battles::Instance().GameOver();
    Pass(3);
    SetGameOverUI& panel = *results->GameOverUI;
    const int gift = 40 * flow->gameoverAdRand;
    EXPECT_TRUE(gift >= 40 * 200 && gift < 40 * 300);
    const bool isAd = button == &SetGameOverUI::ADRestartBtn;
    EXPECT_EQ(Gain([&] {
                Press(panel.*button);
                Pass(0.2f);
                if (isAd) Watch(true);
              }),
              isAd ? gift : 0);
    EXPECT_FALSE(panel.object->IsActive() || battles->Running());
    EXPECT_EQ(PanelStack::Instance()->Top() != nullptr, button == &SetGameOverUI::packageButton);
    Pass(3);
  }
}

TEST_F(AdvertisementTest, EachAdvertisementPaysItsRewardOnceAndOnlyAfterItsEnd) {
  Open(60);
  AdMediationHelper& ads = Ads();
  AdEnergyHandler& timers = *AdEnergyHandler::Instance();
  BoxManager::Instance()->canClaimLuckybox = true;
  MithrilGift::Instance()->AmountMithril = 500;
  struct Kind {
    void (AdMediationHelper::*choose)();
    std::function<double()> have;
    double pays;
  };
  const Kind kinds[] = {
      {&AdMediationHelper::UserChoseVictoryAd, [&] { return wallet->mithril; }, 500},
      {&AdMediationHelper::UserChoseEnergyAd, [] { return TimedRewards::Instance()->Energy(); }, 1},
      {&AdMediationHelper::UserChoseDungeonAd, [&] { return wallet->dungeonTicketExtra; }, 1},
      {&AdMediationHelper::UserChoseTdSweepAd, [&] { return battles->Running() != nullptr; }, 1},
      {&AdMediationHelper::UserChoseLuckyboxAd, [] { return !BoxManager::Instance()->canClaimLuckybox; }, 1},
      {&AdMediationHelper::UserChoseDamageAd, [&] { return AdBonuses::Instance().isAdDamage; }, 1},
      {&AdMediationHelper::UserChoseMithrilAd, [&] { return AdBonuses::Instance().isAdMithril; }, 1},
  };
  for (const Kind& kind : kinds) {
    SCOPED_TRACE(&kind - kinds);
    const double before = kind.have();
    (ads.*kind.choose)();
    Watch(false);
    EXPECT_EQ(kind.have(), before);
    (ads.*kind.choose)();
    (ads.*kind.choose)();  // while it runs
    Watch(true);
    EXPECT_EQ(kind.have() - before, kind.pays);
  }
  for (const Countdown* coolDown : {&timers.energyAd, &timers.dungeonAd, &timers.sweepAd})
    EXPECT_NEAR(coolDown->SecondsLeft(), coolDown->fullSeconds, 60);
}

TEST_F(AdvertisementTest, WithoutAdvertisementsTheSecondTryPaysTheOfflineIncome) {
  Open(60);
  for (const int unit : {0, 1}) AdPlayer().Unload(unit);
  AdPlayer().loadingSucceeds = false;
  Mine::Instance().unpaidAbsenceSeconds = 60;
  const auto ask = [&] {
    return Gain([&] {
      Ads().UserChoseOfflineAd();
      Hide(dialogs->OkDialog);
    });
  };
  EXPECT_EQ(ask(), 0);
  EXPECT_EQ(ask(), 0) << "a second try within five seconds doesn't count";
  Pass(6);
  EXPECT_EQ(ask(), 3 * 400);
  Pass(6);
  EXPECT_EQ(ask() + ask(), 0) << "the income was paid already";
}

// The next battle can be started while the offer is open.
TEST_F(AdvertisementTest, TheMithrilGiftAfterAWonDayCanBeTakenOrIgnored) {
  struct Case {
    int day;
    std::initializer_list<int> rolls;
    bool isOffered;
  };
  for (const Case& example : {Case{5, {}, false}, Case{39, {23, 1}, true}, Case{39, {30, 3}, false}}) {
    Open(example.day);
    WinADay();
    world->random.SetNextInts(example.rolls);
    Press(results->ConquerRewardPanel->CloseBtn);
    Pass(3);
    MithrilGift& gift = *MithrilGift::Instance();
    EXPECT_EQ(gift.RewardPanel->IsActive(), example.isOffered);
    if (!example.isOffered) continue;
    EXPECT_EQ(gift.AmountMithril, 25 * 23 * 40);
    EXPECT_EQ(Gain([&] {
                Press(gift.watchBtn);
                Watch(true);
              }),
              25 * 23 * 40);
    EXPECT_FALSE(gift.RewardPanel->IsActive());
    Show(gift.RewardPanel);
    Press(hud->WaveStartBtn);
    Pass(0.5f);
    EXPECT_TRUE(flow->isGaming);
  }
}

// The offer pays more than the day itself: otherwise an easy day could be repeated to get it again.
TEST_F(AdvertisementTest, OnlyTheFirstWinOfADayOffersTheMithrilGift) {
  const auto isOffered = [this](const std::function<void()>& win) {
    win();
    world->random.SetNextInts({23, 1});
    Press(results->ConquerRewardPanel->CloseBtn);
    Pass(3);
    return MithrilGift::Instance()->RewardPanel->IsActive();
  };
  Open(40);
  EXPECT_FALSE(isOffered([&] {
    hud->DifficultySlider->SetValue(1);
    WinADay();
  }));
  EXPECT_FALSE(isOffered([&] { WinWith(hud->RepeatDefenseBtn); })) << "the last won day was repeated";
  EXPECT_TRUE(isOffered([&] { WinADay(); }));
}

}  // namespace
}  // namespace drask
