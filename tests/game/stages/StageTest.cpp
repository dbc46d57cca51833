// The stages of the side modes: what they cost and pay, and when they open.
#include "game/core/Wallet.h"
#include "game/items/Reward.h"
#include "game/roster/CastleDeck.h"
#include "game/session/SessionTest.h"
#include "game/stages/Stage.h"
#include "game/stages/StageProgress.h"
#include "game/stages/StageRewards.h"
#include "game/stages/StageTables.h"
#include "game/stats/TeamValues.h"
#include "game/town/AdEnergyHandler.h"

namespace drask {
namespace {

using enum StageKind;

class StageTest : public SessionTest {
 protected:
  void SetUp() override {
    Start();
    progress = StageProgress::Instance();
  }
  // The amount of each good that a win pays; `rolls` are the random numbers that it takes.
  std::map<RewardKind, int64_t> Win(StageId stage, std::initializer_list<int> rolls,
                                    const BattleResults& results = {}) {
    world->random.SetNextInts(rolls);
    std::map<RewardKind, int64_t> sums;
    for (const Reward& reward : StageReward(stage, results)) sums[reward.kind] += reward.amount;
    return sums;
  }

  StageProgress* progress = nullptr;
};

using ::testing::AllOf;
using ::testing::ElementsAre;
using ::testing::Pair;
using ::testing::UnorderedElementsAre;

TEST_F(StageTest, AConquestPaysMoreTheFirstTime) {
  const StageId stage{Conquest, 10};
  progress->conquerClearedAt = 9;
  EXPECT_THAT(Win(stage, {1}),
              UnorderedElementsAre(Pair(RewardKind::Mithril, 30'000), Pair(RewardKind::Gem, 25),
                                   Pair(RewardKind::UniqueBox, 1), Pair(RewardKind::Item, 1)));
  progress->CountWin(stage);
  EXPECT_THAT(Win(stage, {}), ElementsAre(Pair(RewardKind::Mithril, 28'000)));
  progress->CountWin({Conquest, 3});
  EXPECT_EQ(progress->conquerClearedAt, 10) << "winning an older conquest again must not lower the progress";

  const auto grade = [](int number) { return StageOf({Conquest, number}).firstRewards.back().rareness; };
  EXPECT_EQ(grade(17), 1);
  EXPECT_EQ(grade(18), 2);
  EXPECT_EQ(StageOf({Conquest, 12}).firstRewards[2].kind, RewardKind::UniqueBox);
  EXPECT_EQ(StageOf({Conquest, 13}).firstRewards[2].kind, RewardKind::LegendBox);
  EXPECT_EQ(StageOf({Conquest, 35}).laterRewards.front().amount, 250'000);
}

TEST_F(StageTest, ARaidPaysABoxAndSometimesASoul) {
  EXPECT_THAT(Win({Raid, 16}, {34, 3}),
              UnorderedElementsAre(Pair(RewardKind::Mithril, 2'000'000), Pair(RewardKind::Gem, 30),
                                   Pair(RewardKind::UniqueBox, 1), Pair(RewardKind::SoulStone, 3)));
  EXPECT_EQ(Win({Raid, 3}, {99, 29}).count(RewardKind::Soul), 1u);
  EXPECT_EQ(Win({Raid, 3}, {99, 30}).count(RewardKind::Soul), 0u) << "the chance of a soul is 3%";
  CastleDeck::Instance().isGetSoul1 = true;
  EXPECT_EQ(Win({Raid, 3}, {99, 0}).count(RewardKind::Soul), 0u) << "the player already has this soul";
  EXPECT_EQ(Win({Raid, 9}, {0, 20}).count(RewardKind::Soul), 0u);
  EXPECT_EQ(Win({Raid, 17}, {0}).size(), 3u);
  for (int raid = 1; raid <= StageCount(Raid); ++raid) {
    const auto percents = StageOf({Raid, raid}).boxProbability;
    EXPECT_EQ(percents[0] + percents[1] + percents[2], 100) << raid;
  }

  struct Case {
    float bonus;
    int roll, box;
  };
  for (const Case& c :
       {Case{0, 79, 0}, {0, 80, 1}, {0, 94, 1}, {0, 95, 2}, {10, 69, 0}, {10, 70, 1}, {10, 85, 2}})
    EXPECT_EQ(KindOfRaidBox({80, 15, 5}, c.bonus, c.roll), c.box) << c.bonus << ' ' << c.roll;
}

TEST_F(StageTest, EventsAndBonusFloorsPayWhatWasEarned) {
  const BattleResults results{.enemies = 31, .bosses = 2, .mithril = 1234.9f, .gems = 7.8f};
  EXPECT_THAT(Win({Event, 1}, {}, results), ElementsAre(Pair(RewardKind::Mithril, 1234)));
  EXPECT_THAT(Win({Event, 2}, {}, results), ElementsAre(Pair(RewardKind::Gem, 7)));
  EXPECT_THAT(Win({Event, 2}, {}), ElementsAre(Pair(RewardKind::Gem, 0)))
      << "without earnings, an empty reward shows what could be earned";
  EXPECT_EQ(Win({Bonus, 1}, {}, {.enemies = 30, .bosses = 2})[RewardKind::Mithril], 180'000);
  EXPECT_EQ(Win({Bonus, 2}, {}, results)[RewardKind::Gem], 17);
}

TEST_F(StageTest, ASiegePaysByItsLevel) {
  struct Row {
    int level, mithril, gems, cost, jokerCards, mythicStones;
  };
  constexpr Row kRows[] = {
      {1, 100'000, 5, 1, 1, 0},     {10, 190'000, 5, 1, 1, 0},  {11, 200'000, 5, 2, 1, 0},
      {16, 250'000, 10, 2, 1, 0},   {31, 400'000, 10, 3, 0, 3}, {34, 430'000, 10, 3, 0, 3},
      {35, 450'000, 10, 3, 0, 3},   {45, 550'000, 10, 3, 0, 3}, {46, 600'000, 10, 3, 1, 3},
      {59, 730'000, 10, 3, 1, 3},   {60, 640'000, 10, 3, 1, 3}, {69, 730'000, 10, 3, 1, 3},
      {70, 740'000, 10, 3, 2, 3},   {85, 890'000, 10, 3, 2, 3}, {86, 900'000, 20, 3, 3, 4},
      {100, 1'040'000, 20, 3, 3, 4}};
  for (const Row& row : kRows) {
    auto pays = Win({Siege, row.level}, {});
    EXPECT_EQ(StageOf({Siege, row.level}).price, (Price{Currency::RaidEnergy, row.cost})) << row.level;
    EXPECT_THAT((std::array{pays[RewardKind::Mithril], pays[RewardKind::Gem], pays[RewardKind::JokerCard],
                            pays[RewardKind::MythicStone]}),
                ElementsAre(row.mithril, row.gems, row.jokerCards, row.mythicStones))
        << row.level;
  }
}

TEST_F(StageTest, ADungeonFloorPaysByItsDepthAndDropsAnItem) {
  auto pays = Win({Desert, 5}, {4, 99, 9, 0, 0});
  EXPECT_EQ(pays[RewardKind::Mithril], 700'000);
  EXPECT_EQ(pays[RewardKind::Gem], 8);
  EXPECT_EQ(pays[RewardKind::Item], 1);
  EXPECT_EQ(StageOf({Fortress, 3}).firstRewards.front().amount, 1'000'000);
}

TEST_F(StageTest, TheRewardsOfATownDayDependOnTheDay) {
  struct Case {
    int day, kind, grade;
    float chances[3];
  };
  for (const Case& c : {Case{1, 0, 0, {60, 15, 5}},
                        {120, 5, 0, {98, 34, 14.5f}},
                        {121, 0, 1, {60, 15, 5}},
                        {200, 1, 1, {86, 28, 11.5f}}}) {
    const StoneChances stones = StonesOfDay(c.day);
    EXPECT_EQ(stones.GemType, c.kind) << c.day;
    EXPECT_EQ(stones.Gterm, c.grade) << c.day;
    EXPECT_THAT(stones.itemProb, ElementsAre(c.chances[0], c.chances[1], c.chances[2])) << c.day;
  }

  progress->currentTnum = progress->lastTnum = 4;
  auto pays = Win({Town, 5}, {600, 2, 151, 50, 1});
  EXPECT_EQ(pays[RewardKind::Mithril], 2000) << "a won battle pays the mithril of the next day";
  EXPECT_EQ(pays[RewardKind::GuardianStone], 3) << "two of the lowest grade and one of the highest";
  EXPECT_EQ(Win({Town, 5}, {999, 999, 999}, {.isSweep = true})[RewardKind::Mithril], 1800);
}

TEST_F(StageTest, AWinSelectsTheNextTownDayUnlessThePlayerLockedTheChoice) {
  progress->currentTnum = progress->lastTnum = 4;
  progress->CountWin({Town, 5});
  EXPECT_THAT((std::array{progress->currentTnum, progress->lastTnum}), ElementsAre(5, 5));
  progress->isTdNumLock = true;
  progress->CountWin({Town, 6});
  EXPECT_THAT((std::array{progress->currentTnum, progress->lastTnum}), ElementsAre(5, 6));
  progress->isTdNumLock = false;
  progress->currentTnum = kTownDays - 1;
  progress->CountWin({Town, kTownDays});
  EXPECT_THAT((std::array{progress->currentTnum, progress->lastTnum}), ElementsAre(kTownDays - 1, kTownDays));
  progress->currentTnum = 2;
  progress->CountWin({Town, 3});
  EXPECT_EQ(progress->lastTnum, kTownDays) << "winning an older day must not close later ones";
}

TEST_F(StageTest, EachKindOfStageOpensByItsOwnRule) {
  const auto open = [](StageKind kind) {
    std::vector<int> numbers;
    for (int number = 0; number <= StageCount(kind) + 1; ++number)
      if (IsOpen({kind, number})) numbers.push_back(number);
    return numbers;
  };
  progress->conquerClearedAt = 2;
  EXPECT_THAT(open(Conquest), ElementsAre(1, 2, 3));
  progress->conquerClearedAt = kConquests;
  EXPECT_EQ(std::ssize(open(Conquest)), kConquests) << "there is no stage after the last conquest";
  progress->seigeClearedAt = 4;
  EXPECT_THAT(open(Siege), ElementsAre(5)) << "a won siege can't be repeated";
  levels->day2 = 99;
  EXPECT_TRUE(open(Raid).empty());
  levels->day2 = 160;
  EXPECT_THAT(open(Raid), ElementsAre(1, 2));
  levels->day2 = 99;
  EXPECT_THAT(open(Event), ElementsAre());
  for (const int floor : {1, 2, 1}) progress->CountWin({Crypt, floor});
  EXPECT_THAT(open(Crypt), ElementsAre(1, 2, 3)) << "winning an older floor must not close later ones";
  EXPECT_THAT(open(Desert), ElementsAre(1));
  EXPECT_THAT(open(Bonus), ElementsAre(1, 2));
}

TEST_F(StageTest, RaidsThatTheFirstSeasonHasOpenedStayOpen) {
  GameData record = Day(99);
  record.day = 170;
  Start(record);
  EXPECT_TRUE(IsOpen({Raid, 2}));
  EXPECT_FALSE(IsOpen({Raid, 3}));
  EXPECT_FALSE(IsOpen({Event, 1}));
  data->LocalMainSave();
  EXPECT_EQ(Stored().day, 170);
}

TEST_F(StageTest, EnteringAnEventStartsItsCoolDown) {
  levels->day2 = 300;
  AdEnergyHandler::Instance()->mithrilEventCountdown.SetSecondsLeft(0);
  AdEnergyHandler::Instance()->gemEventCountdown.SetSecondsLeft(0);
  wallet->EarnEnergy(4);
  EXPECT_TRUE(PayEntry({Event, 1}));
  EXPECT_FALSE(IsOpen({Event, 1}));
  EXPECT_TRUE(IsOpen({Event, 2}));
  EXPECT_FALSE(PayEntry({Event, 2})) << "the event costs 3 energy, and only 2 are left";
  EXPECT_TRUE(IsOpen({Event, 2}));
  EXPECT_FALSE(PayEntry({Conquest, kConquests + 1}));
  EXPECT_EQ(wallet->GetEnergy(), 2) << "a stage that doesn't exist must cost nothing";
}

TEST_F(StageTest, TheSelectedDungeonFloorIsKeptAfterARestart) {
  progress->SetDgFloor(StageProgress::kFirstBonusFloor + 1);
  EXPECT_EQ(progress->ChosenFloor(), (StageId{Bonus, 2}));
  progress->dgStage = 3;
  progress->SetDgFloor(9);
  Start();
  progress = StageProgress::Instance();
  EXPECT_EQ(progress->ChosenFloor(), (StageId{Bonus, 2}));
  progress->dgStage = 3;
  EXPECT_EQ(progress->ChosenFloor(), (StageId{Fortress, kDungeonFloors[3]}))
      << "a floor that doesn't exist becomes the nearest one";
}

}  // namespace
}  // namespace drask
