// What the player earns, pays, and reaches with it.
#include "game/battle/DgManager.h"
#include "game/core/Price.h"
#include "game/intro/TutorialManager.h"
#include "game/quests/QuestManager.h"
#include "game/session/HubTest.h"
#include "game/skills/SkillController.h"
#include "game/stats/MithrilBonus.h"
#include "game/stats/StatLevels.h"
#include "game/stats/TeamBonuses.h"

namespace drask {
namespace {

class WalletTest : public HubTest {
 protected:
  void SetUp() override { Start(); }
};

TEST_F(WalletTest, PaysOnlyWhatIsThere) {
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
    const auto use = [&](int amount) { return std::invoke(c.use, *game, amount); };
    game->*c.balance = 5;
    EXPECT_FALSE(use(6));
    EXPECT_FALSE(use(-3)) << "paying a debt would be earning";
    EXPECT_EQ(game->*c.balance, 5);
    EXPECT_TRUE(use(5));
    EXPECT_EQ(game->*c.balance, 0);
  }
}

TEST_F(WalletTest, MithrilIsPaidInWholeUnitsAndNeverOverflows) {
  game->SetMithril(10);
  EXPECT_FALSE(game->UseMithril(-1));
  EXPECT_FALSE(game->UseMithril(11));
  EXPECT_TRUE(game->UseMithril(10));
  EXPECT_TRUE(game->UseMithril(0));
  game->EarnMithril(-5);
  EXPECT_EQ(game->GetMithril(), 0);
  game->SetMithril(16'777'216);
  game->EarnMithril(1);
  EXPECT_EQ(game->GetMithril(), 16'777'216);
  game->SetGem(INT32_MAX - 1);
  EXPECT_TRUE(game->EarnGem(100));
  EXPECT_EQ(game->GetGem(), INT32_MAX);
  EXPECT_FALSE(game->EarnGem(0));
}

TEST_F(WalletTest, ShowsItsBalances) {
  const engine::Label& mithril = Put(ui->MithrilText);
  const engine::Label& gems = Put(ui->GemText);
  game->SetMithrilWithUIUpdate(9'999'999);
  game->EarnGem(12'000'000);
  EXPECT_EQ(mithril.Text(), "9,999,999");
  EXPECT_EQ(gems.Text(), "12.00M");
}

TEST_F(WalletTest, SpendingCountsForTheDailyQuestThatAsksForIt) {
  QuestManager* quests = QuestManager::Instance();
  game->SetGem(50);
  game->SetMithril(50'000);
  quests->QuestDaily2Index = QuestManager::kSpendGems;
  game->UseGem(20);
  game->UseMithril(100);
  EXPECT_EQ(quests->QuestDaily2Count, 20);
  quests->QuestDaily2Index = QuestManager::kSpendMithril;
  game->UseMithril(quests->QuestMithrilAmount + 5);
  EXPECT_GE(quests->QuestDaily2Count, quests->QuestMithrilAmount);
}

TEST_F(WalletTest, WhatAModeCostsIsAPriceLikeAnyOther) {
  game->dungeonTicket = game->dungeonTicketExtra = game->bonusDungeonTicket = 1;
  EXPECT_FALSE(Pay({Currency::DungeonTicket, 2}, Missing::Silent)) << "never split between two pools";
  EXPECT_TRUE(Pay({Currency::DungeonTicket, 1}));
  EXPECT_EQ(game->dungeonTicket, 0);
  EXPECT_TRUE(Pay({Currency::DungeonTicket, 1}));
  EXPECT_EQ(game->dungeonTicketExtra, 0);
  EXPECT_FALSE(Pay({Currency::DungeonTicket, 1}, Missing::Silent)) << "a golden one opens no ordinary floor";
  EXPECT_TRUE(Pay({Currency::BonusTicket, 1}));
  EXPECT_EQ(game->bonusDungeonTicket, 0);

  game->EarnEnergy(3);
  EXPECT_FALSE(Pay({Currency::RaidEnergy, 4}, Missing::Silent));
  EXPECT_TRUE(Pay({Currency::RaidEnergy, 2}));
  EXPECT_EQ(game->GetEnergy(), 1);
}

TEST_F(WalletTest, ANewDayBringsThreeTicketsAndTakesTheOldOnes) {
  DgManager& dungeons = *DgManager::Instance();
  dungeons.CheckTicketTime();
  EXPECT_EQ(game->dungeonTicket, 3);
  game->UseTicket(2);
  game->EarnExtraTicket(5);
  dungeons.CheckTicketTime();
  EXPECT_EQ(game->dungeonTicket, 1) << "once a day";
  now += 86'400;
  dungeons.CheckTicketTime();
  EXPECT_EQ(game->dungeonTicket, 3);
  EXPECT_EQ(game->dungeonTicketExtra, 5);
}

TEST_F(WalletTest, ExperienceRaisesOneLevelAtATime) {
  game->SetMithril(0);
  game->EarnExp(100);
  EXPECT_EQ(game->userLevel, 1) << "a level needs more than 100";
  game->EarnExp(1);
  EXPECT_EQ(game->userLevel, 2);
  EXPECT_EQ(game->userExp, 0);
  EXPECT_EQ(game->userStatPoints, 1);
  EXPECT_EQ(game->GetGem(), 3);
  EXPECT_EQ(game->GetMithril(), 400);
  game->EarnExp(100'000);
  EXPECT_EQ(game->userLevel, 3);
  EXPECT_FALSE(game->EarnExp(std::nanf("")));
  EXPECT_FALSE(TutorialManager::Instance()->statTutoInit);
  game->EarnExp(100'000);
  game->EarnExp(100'000);
  EXPECT_TRUE(TutorialManager::Instance()->statTutoInit) << "level 5 explains the stat points";
  EXPECT_EQ(Levels::ExpToLeave(100), 1'499'950);
  EXPECT_EQ(Levels::LevelUpMithril(100), 1'000'000);
  EXPECT_EQ(Levels::LevelUpMithril(101), 1'010'000) << "from here on it grows evenly";
}

TEST_F(WalletTest, SpeedButtonGoesRoundWhatThePlayerHas) {
  const auto press = [&](int type, int times) {
    game->TimeScalerType = type;
    game->playSpeed = 0;
    std::vector<float> speeds;
    for (int i = 0; i < times; ++i) {
      game->TimeScaler();
      speeds.push_back(world->clock.Scale());
    }
    return speeds;
  };
  using ::testing::ElementsAre;
  EXPECT_THAT(press(0, 2), ElementsAre(1, 1));
  EXPECT_THAT(press(1, 3), ElementsAre(1.5f, 1, 1.5f));
  EXPECT_THAT(press(2, 4), ElementsAre(1.5f, 2, 2.5f, 1));
  EXPECT_THAT(press(7, 2), ElementsAre(1, 1.5f)) << "an unknown type becomes the basic one";
  game->TimeScalerType = 1;
  game->playSpeed = 3;
  game->KeepTimeScaler();
  EXPECT_EQ(game->playSpeed, 0);
}

TEST_F(WalletTest, GameSpeedDaysAddUp) {
  game->EarnTimescaler(2);
  EXPECT_EQ(game->scalerEndAt, now + 2 * 86400);
  game->EarnTimescaler(3);
  EXPECT_EQ(game->scalerEndAt, now + 5 * 86400);
  now += 30 * 86400;
  game->EarnTimescaler(1);
  EXPECT_EQ(game->scalerEndAt, now + 86400);
  EXPECT_EQ(game->TimeScalerType, 2);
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

TEST_F(WalletTest, AnAdBonusLastsItsRealTimeWhateverTheGameDoes) {
  world->clock.SetScale(0);
  game->StartBonusAdDamage();
  Pass(100);
  EXPECT_TRUE(game->isAdDamage);
  game->StartBonusAdDamage();  // the full time again, and only one of them runs
  Pass(898);
  EXPECT_TRUE(game->isAdDamage);
  Pass(2);
  EXPECT_FALSE(game->isAdDamage);
  EXPECT_FALSE(game->isAdMithril);
}

TEST_F(WalletTest, DecksKeepToTheirGroups) {
  game->ChangeDungeonDeck(2);
  game->ChangeDungeonDeck(6);
  EXPECT_EQ(game->dungeonDeckIdx, 3);
  game->ChangeDungeonDeck(5);
  game->ChangeTdDeck(9);
  game->ChangeTdDeck(7);
  world->services->preferences.SetInt("CurrentDeck", 77);
  Start();
  EXPECT_EQ(game->currentDeck, 0) << "a stored choice out of range is none";
  EXPECT_EQ(game->dungeonDeckIdx, 5);
  EXPECT_EQ(game->tdDeckIdx, 7);
}

}  // namespace
}  // namespace drask
