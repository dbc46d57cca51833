// The rewards of a won battle are in the save file from the moment of the win, so that a power cut on the
// result panel loses nothing.
#include "game/battle/Battles.h"
#include "game/core/BoxStock.h"
#include "game/core/Inventory.h"
#include "game/core/Roster.h"
#include "game/items/Reward.h"
#include "game/roster/CastleDeck.h"
#include "game/session/SessionTest.h"

namespace drask {
namespace {

struct Won : Battle {
  explicit Won(std::vector<Reward> rewards) { SetPendingRewards(std::move(rewards)); }
  using Battle::DoublePendingRewards;
};

using OwedRewardsTest = SessionTest;

TEST_F(OwedRewardsTest, PendingRewardsAreSavedBeforeThePlayerTakesThem) {
  Start(Day(30));
  const int cards = Roster::Instance().heroDatas[7].amountCard;
  const Reward relic{.kind = RewardKind::Item, .which = 1004, .rareness = kRelicRareness};
  Won& battle =
      Battles::Instance().Prepare<Won>(WithGeneratedItems({{RewardKind::Mithril, 700},
                                                           {RewardKind::Gem, 6},
                                                           {RewardKind::MythicStone, 4},
                                                           {RewardKind::JokerCard, 3},
                                                           {RewardKind::LegendBox, 2},
                                                           {RewardKind::UniqueBox, 3},
                                                           {RewardKind::NormalBox, 4},
                                                           {RewardKind::BonusTicket, 1},
                                                           {RewardKind::SweepTicket, 5},
                                                           {RewardKind::SoulStone, 2, 1},
                                                           {RewardKind::SoulStone, 3, 3},
                                                           {RewardKind::Soul, 1, 3},
                                                           {RewardKind::HeroCards, 5, 7},
                                                           {RewardKind::GuardianStone, 2, 4, 3},
                                                           relic,
                                                           {.kind = RewardKind::Item, .rareness = 2}}));
  game->SaveGame();
  game->SaveGame();  // a second save must not add the rewards again
  EXPECT_TRUE(Inventory::Instance()->itemDatas.empty())
      << "the running game gives the rewards only when the result panel closes";
  EXPECT_EQ(Roster::Instance().heroDatas[7].amountCard, cards);
  const GameData saved = Stored();

  Give(battle.TakePendingRewards());
  Give(battle.TakePendingRewards());  // a double click on the result panel
  game->SaveGame();
  EXPECT_EQ(saved.ToJson(), Stored().ToJson()) << "the saved rewards differ from those that the player took";

  EXPECT_EQ(saved.mithril, 1000 + 700);
  EXPECT_EQ(saved.gem, 6);
  EXPECT_EQ(saved.numOfLegendBox, 2);
  EXPECT_EQ(saved.NumImplingStone, 3);
  EXPECT_EQ(saved.heroDataList[7].amountCard, cards + 5);
  EXPECT_EQ(saved.stoneDataList.size(), 2u);
  ASSERT_EQ(saved.itemDataList.size(), 2u);
  EXPECT_EQ(saved.itemDataList[0].itemClass, 1004);
  EXPECT_GT(saved.itemDataList[0].optionValues[0], 0);
}

TEST_F(OwedRewardsTest, ADoubledRewardHasTwiceAsManyStonesOfTheSameKind) {
  Start(Day(30));
  Won& battle = Battles::Instance().Prepare<Won>(
      std::vector<Reward>{{RewardKind::Gem, 6}, {RewardKind::GuardianStone, 2, 4, 1}});
  battle.DoublePendingRewards();
  Give(battle.TakePendingRewards());
  EXPECT_EQ(wallet->gem, 12);
  const SharedList<ItemData>& stones = Inventory::Instance()->stoneDatas;
  ASSERT_EQ(stones.size(), 4u);
  for (const ItemData& stone : stones) EXPECT_EQ(stone.itemClass, 4);
}

}  // namespace
}  // namespace drask
