// Currencies, experience, play speed, bonuses and decks.
#include "game/battle/DgManager.h"
#include "game/core/Price.h"
#include "game/intro/TutorialManager.h"
#include "game/quests/QuestManager.h"
#include "game/roster/Decks.h"
#include "game/session/SessionTest.h"
#include "game/skills/AdBonuses.h"
#include "game/skills/SkillController.h"
#include "game/stats/MithrilBonus.h"
#include "game/stats/StatLevels.h"
#include "game/stats/TeamBonuses.h"
#include "game/ui/PlaySpeed.h"

namespace drask {
namespace {

class WalletTest : public SessionTest {
 protected:
  void SetUp() override { Start(); }
};

TEST_F(WalletTest, APaymentNeverExceedsTheBalance) {
  struct Case {
    const char* name;
    bool (Wallet::*use)(int);
    int Wallet::*balance;
  };
  const Case cases[] = {{"gems", &Wallet::UseGem, &Wallet::gem},
                        {"mythic stones", &Wallet::UseMS, &Wallet::MythicStoneNum},
                        {"joker cards", &Wallet::UseJc, &Wallet::heroJokerCard},
                        {"sweep tickets", &Wallet::UseSweepTicket, &Wallet::sweepTicket},
                        {"dungeon tickets", &Wallet::UseTicket, &Wallet::dungeonTicket}};
  for (const Case& c : cases) {
    SCOPED_TRACE(c.name);
    const auto use = [&](int amount) { return std::invoke(c.use, *wallet, amount); };
    wallet->*c.balance = 5;
    EXPECT_FALSE(use(6));
    EXPECT_FALSE(use(-3)) << "paying a negative amount would raise the balance";
    EXPECT_EQ(wallet->*c.balance, 5);
    EXPECT_TRUE(use(5));
    EXPECT_EQ(wallet->*c.balance, 0);
  }
}

TEST_F(WalletTest, MithrilAndGemsStayWithinTheirLimits) {
  wallet->SetMithril(10);
  EXPECT_FALSE(wallet->UseMithril(-1));
  EXPECT_FALSE(wallet->UseMithril(11));
  EXPECT_TRUE(wallet->UseMithril(10));
  EXPECT_TRUE(wallet->UseMithril(0));
  wallet->EarnMithril(-5);
  EXPECT_EQ(wallet->GetMithril(), 0);
  wallet->SetMithril(16'777'216);
  wallet->EarnMithril(1);
  EXPECT_EQ(wallet->GetMithril(), 16'777'216);
  constexpr float kMaxMithril = std::numeric_limits<float>::max();
  wallet->SetMithril(kMaxMithril);
  wallet->EarnMithril(kMaxMithril);
  EXPECT_EQ(wallet->GetMithril(), kMaxMithril);
  wallet->SetGem(INT32_MAX - 1);
  EXPECT_TRUE(wallet->EarnGem(100));
  EXPECT_EQ(wallet->GetGem(), INT32_MAX);
  EXPECT_FALSE(wallet->EarnGem(0));
}

TEST_F(WalletTest, TheLabelsShowTheBalancesOfMithrilAndGems) {
  const engine::Label& mithril = Put(hud->MithrilText);
  const engine::Label& gems = Put(hud->GemText);
  wallet->SetMithrilWithUIUpdate(9'999'999);
  wallet->EarnGem(12'000'000);
  EXPECT_EQ(mithril.Text(), "9,999,999");
  EXPECT_EQ(gems.Text(), "12.00M");
}

TEST_F(WalletTest, SpendingCountsForTheDailyQuestThatAsksForIt) {
  QuestManager* quests = QuestManager::Instance();
  wallet->SetGem(50);
  wallet->SetMithril(50'000);
  quests->QuestDaily2Index = QuestManager::kSpendGems;
  wallet->UseGem(20);
  wallet->UseMithril(100);
  EXPECT_EQ(quests->QuestDaily2Count, 20);
  quests->QuestDaily2Index = QuestManager::kSpendMithril;
  wallet->UseMithril(quests->QuestMithrilAmount + 5);
  EXPECT_GE(quests->QuestDaily2Count, quests->QuestMithrilAmount);
}

TEST_F(WalletTest, TicketAndEnergyPricesAreTakenFromTheRightBalance) {
  wallet->dungeonTicket = wallet->dungeonTicketExtra = wallet->bonusDungeonTicket = 1;
  EXPECT_FALSE(Pay({Currency::DungeonTicket, 2}, ShortageNotice::Silent))
      << "a price must not be split between two ticket balances";
  EXPECT_TRUE(Pay({Currency::DungeonTicket, 1}));
  EXPECT_EQ(wallet->dungeonTicket, 0);
  EXPECT_TRUE(Pay({Currency::DungeonTicket, 1}));
  EXPECT_EQ(wallet->dungeonTicketExtra, 0);
  EXPECT_FALSE(Pay({Currency::DungeonTicket, 1}, ShortageNotice::Silent))
      << "a golden ticket opens no ordinary floor";
  EXPECT_TRUE(Pay({Currency::BonusTicket, 1}));
  EXPECT_EQ(wallet->bonusDungeonTicket, 0);

  wallet->EarnEnergy(3);
  EXPECT_FALSE(Pay({Currency::RaidEnergy, 4}, ShortageNotice::Silent));
  EXPECT_TRUE(Pay({Currency::RaidEnergy, 2}));
  EXPECT_EQ(wallet->GetEnergy(), 1);
}

TEST_F(WalletTest, ANewCalendarDaySetsTheDungeonTicketsToThree) {
  DgManager& dungeons = *DgManager::Instance();
  dungeons.CheckTicketTime();
  EXPECT_EQ(wallet->dungeonTicket, 3);
  wallet->UseTicket(2);
  wallet->EarnExtraTicket(5);
  dungeons.CheckTicketTime();
  EXPECT_EQ(wallet->dungeonTicket, 1) << "the tickets are refilled only once a day";
  now += 86'400;
  dungeons.CheckTicketTime();
  EXPECT_EQ(wallet->dungeonTicket, 3);
  EXPECT_EQ(wallet->dungeonTicketExtra, 5);
}

TEST_F(WalletTest, ExperienceRaisesOneLevelAtATime) {
  wallet->SetMithril(0);
  levels->EarnExp(100);
  EXPECT_EQ(levels->userLevel, 1) << "level 2 needs more than 100 experience";
  levels->EarnExp(1);
  EXPECT_EQ(levels->userLevel, 2);
  EXPECT_EQ(levels->userExp, 0);
  EXPECT_EQ(levels->userStatPoints, 1);
  EXPECT_EQ(wallet->GetGem(), 3);
  EXPECT_EQ(wallet->GetMithril(), 400);
  levels->EarnExp(100'000);
  EXPECT_EQ(levels->userLevel, 3);
  EXPECT_FALSE(levels->EarnExp(std::nanf("")));
  EXPECT_FALSE(TutorialManager::Instance()->statTutoInit);
  levels->EarnExp(100'000);
  levels->EarnExp(100'000);
  EXPECT_TRUE(TutorialManager::Instance()->statTutoInit) << "at level 5, a lesson explains the stat points";
  EXPECT_EQ(PlayerProgress::ExpForNextLevel(100), 1'499'950);
  EXPECT_EQ(PlayerProgress::LevelUpMithril(100), 1'000'000);
  EXPECT_EQ(PlayerProgress::LevelUpMithril(101), 1'010'000) << "from level 100 on, the reward grows evenly";
}

TEST_F(WalletTest, TheSpeedButtonCyclesThroughTheAvailableSpeeds) {
  const auto press = [&](int type, int times) {
    PlaySpeed::Instance().TimeScalerType = type;
    PlaySpeed::Instance().playSpeed = 0;
    std::vector<float> speeds;
    for (int i = 0; i < times; ++i) {
      PlaySpeed::Instance().TimeScaler();
      speeds.push_back(world->clock.Scale());
    }
    return speeds;
  };
  using ::testing::ElementsAre;
  EXPECT_THAT(press(0, 2), ElementsAre(1, 1));
  EXPECT_THAT(press(1, 3), ElementsAre(1.5f, 1, 1.5f));
  EXPECT_THAT(press(2, 4), ElementsAre(1.5f, 2, 2.5f, 1));
  EXPECT_THAT(press(7, 2), ElementsAre(1, 1.5f)) << "an unknown type becomes the basic one";
  PlaySpeed::Instance().TimeScalerType = 1;
  PlaySpeed::Instance().playSpeed = 3;
  PlaySpeed::Instance().KeepTimeScaler();
  EXPECT_EQ(PlaySpeed::Instance().playSpeed, 0);
}

TEST_F(WalletTest, GameSpeedDaysAddUp) {
  PlaySpeed::Instance().EarnTimescaler(2);
  EXPECT_EQ(PlaySpeed::Instance().scalerEndAt, now + 2 * 86400);
  PlaySpeed::Instance().EarnTimescaler(3);
  EXPECT_EQ(PlaySpeed::Instance().scalerEndAt, now + 5 * 86400);
  now += 30 * 86400;
  PlaySpeed::Instance().EarnTimescaler(1);
  EXPECT_EQ(PlaySpeed::Instance().scalerEndAt, now + 86400);
  EXPECT_EQ(PlaySpeed::Instance().TimeScalerType, 2);
}

TEST_F(WalletTest, EveryBonusRaisesTheMithrilOfADay) {
  SkillController& team = *SkillController::Instance();
  StatLevels::Instance().GoldEarnLv = 1;
  team.BonusGoldValue = 2;
  team.BonusMithrilValue = 4;
  team.AdMithrilValue = 8;
  TeamBonuses::Instance().bonusGoldPercent3 = 16;
  EXPECT_EQ(MithrilPercent(), 131);
}

TEST_F(WalletTest, AnAdBonusRunsInRealTimeEvenWhileTheGameIsPaused) {
  Pass(0.1f);  // the first frame sets the game's speed
  world->clock.SetScale(0);
  AdBonuses::Instance().StartBonusAdDamage();
  Pass(100);
  EXPECT_TRUE(AdBonuses::Instance().isAdDamage);
  AdBonuses::Instance().StartBonusAdDamage();  // restarts the time; the first bonus doesn't go on beside it
  Pass(898);
  EXPECT_TRUE(AdBonuses::Instance().isAdDamage);
  Pass(2);
  EXPECT_FALSE(AdBonuses::Instance().isAdDamage);
  EXPECT_FALSE(AdBonuses::Instance().isAdMithril);
}

TEST_F(WalletTest, EachModeSelectsOnlyItsOwnDecks) {
  Decks::Instance().ChangeDungeonDeck(2);
  Decks::Instance().ChangeDungeonDeck(6);
  EXPECT_EQ(Decks::Instance().dungeonDeckIdx, 3);
  Decks::Instance().ChangeDungeonDeck(5);
  Decks::Instance().ChangeTdDeck(7);
  Decks::Instance().ChangeTdDeck(9);
  Decks::Instance().ChangeTdDeck(5);
  world->services->preferences.SetInt("CurrentDeck", 77);
  Start();
  EXPECT_EQ(Decks::Instance().currentDeck, 0) << "a stored deck out of range must be ignored";
  EXPECT_EQ(Decks::Instance().dungeonDeckIdx, 5);
  EXPECT_EQ(Decks::Instance().tdDeckIdx, 7);
}

}  // namespace
}  // namespace drask
