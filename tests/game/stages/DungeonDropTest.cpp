// The rewards of the dungeons' floors, for given random numbers.
#include "game/items/ItemTables.h"
#include "game/items/RewardManager.h"
#include "game/session/SessionTest.h"
#include "game/stages/DungeonDrop.h"
#include "game/stages/StageTables.h"

namespace drask {
namespace {

class DungeonDropTest : public SessionTest {
 protected:
  void SetUp() override { Start(); }
};

TEST_F(DungeonDropTest, EachFloorDropsTheRightRewardForGivenRandomNumbers) {
  const Reward ticket{RewardKind::BonusTicket};
  const auto item = [](int itemClass, int rareness) {
    return Reward{.kind = RewardKind::Item, .which = itemClass, .rareness = rareness};
  };
  struct Case {
    int dungeon, floor;
    std::initializer_list<int> randomNumbers;
    std::optional<Reward> drop;
  };
  const Case cases[] = {
      {0, 0, {0, 1}, item(1009, 4)},           // a chance of one percent
      {0, 0, {1, 4, 0, 0, 17}, item(401, 1)},  // the first number misses this chance
      {0, 19, {5, 0}, item(1007, 4)},
      {0, 100, {0, 1, 14}, item(801, 2)},  // a bonus floor has no relics
      {1, 14, {99, 3, 1, 1, 0}, item(500, 2)},
      {1, 5, {99, 0, 0, 1}, ticket},
      {1, 5, {99, 0, 0, 0, 2}, item(102, 3)},
      {1, 100, {0}, std::nullopt},
      {2, 2, {14, 5}, Reward{RewardKind::MythicStone, 5}},
      {2, 2, {15, 1, 0, 0, 0}, item(100, 2)},
      {2, 3, {0}, std::nullopt},
      {3, 2, {50, 0, 1}, item(1024, 4)},
      {3, 5, {0, 0, 1, 0}, item(500, 2)},
      {4, 0, {0}, std::nullopt},
  };
  for (const Case& c : cases) {
    world->random.SetNextInts(c.randomNumbers);
    EXPECT_EQ(RandomDungeonDrop(c.dungeon, c.floor), c.drop) << c.dungeon << '-' << c.floor;
  }
}

TEST_F(DungeonDropTest, EveryFloorHasTwoRelics) {
  for (const int dungeon : {0, 1, 3})
    for (int floor = 0; floor < kDungeonFloors[dungeon]; ++floor) {
      const std::span<const int> relics = DungeonRelics(dungeon, floor);
      EXPECT_TRUE(relics.size() == 2 && std::ranges::all_of(relics, FindRelicKind))
          << dungeon << '-' << floor;
    }
}

TEST_F(DungeonDropTest, EachDropWithoutARelicRaisesTheChanceOfARelic) {
  RewardManager& rewards = *RewardManager::Instance();
  rewards.bonusDropChance2 = 0.5f;
  world->random.SetNextInts({0, 6, 9, 0, 0, 0});
  EXPECT_EQ(RandomDungeonDrop(3, 1)->rareness, 1);
  EXPECT_FLOAT_EQ(rewards.bonusDropChance2, 0.6f);
  world->random.SetNextInts({0, 6, 0});
  EXPECT_EQ(RandomDungeonDrop(3, 1)->which, 1021);
  EXPECT_EQ(rewards.bonusDropChance2, 0);
  EXPECT_EQ(rewards.bonusDropChance1, 0);
}

TEST_F(DungeonDropTest, TheChanceOfARelicDependsOnTheFloor) {
  EXPECT_EQ(RelicDropChance(19), 6);
  EXPECT_EQ(RelicDropChance(kDungeonFloors[0]), 5);
  EXPECT_EQ(RelicDropChanceDg4(2), 0.1f);
  EXPECT_EQ(RelicDropChanceDg4(kDungeonFloors[3]), 5);
}

}  // namespace
}  // namespace drask
