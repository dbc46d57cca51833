// Found items: equipment, relics and guardian stones have the options that their kinds allow.
#include "game/core/Inventory.h"
#include "game/items/ItemTables.h"
#include "game/items/ItemTexts.h"
#include "game/items/Reward.h"
#include "game/items/RewardManager.h"
#include "game/session/SessionTest.h"

namespace drask {
namespace {

class GenerationTest : public SessionTest {
 protected:
  void SetUp() override {
    Start();
    rewards = RewardManager::Instance();
    owned = Inventory::Instance();
  }
  RewardManager* rewards = nullptr;
  Inventory* owned = nullptr;
};

using Codes = std::vector<int>;
using Values = std::vector<float>;

// The random numbers are used in a fixed order: for the third option and its value, then for the first value,
// then for the second.
TEST_F(GenerationTest, GeneratedEquipmentHasTheOptionsOfItsClass) {
  struct Case {
    int type, rare, itemClass;
    std::initializer_list<int> draws;
    Codes codes;
    Values values;
    Codes units;
    int heroType;
  };
  for (const Case& c : {
           Case{0, 0, 100, {24, 6}, {0, 0, -1}, {24, 6, -1}, {0, 0, 0}, 0},
           Case{1, 3, 502, {7, 36, 54, 1600}, {12, 11, 6}, {54, 1600, 36}, {0, 0, 1}, 0},
           Case{0, 2, 400, {10, 45, 288, 30}, {0, 9, 10}, {288, 30, 45}, {0, 0, 0}, 999},
           Case{0, 3, 305, {0, 40, 999, 25}, {0, 5, 6}, {999, 25, 40}, {0, 0, 1}, 2},
           Case{1, 1, 703, {12, 8}, {1, 2, -1}, {12, 8, -1}, {1, 1, 0}, 2},
           // The class doesn't belong to this type: the item has only the third option, if any.
           Case{0, 0, 500, {}, {-1, -1, -1}, {-1, -1, -1}, {0, 0, 0}, 0},
           Case{1, 2, 100, {8, 600}, {-1, -1, 11}, {-1, -1, 600}, {0, 0, 0}, 0},
           Case{0, 4, 300, {}, {-1, -1, -1}, {-1, -1, -1}, {0, 0, 0}, 2},
       }) {
    SCOPED_TRACE(c.itemClass);
    world->random.SetNextInts(c.draws);
    const int number = rewards->nextItemIdx;
    const ItemData item = rewards->GenerateItemNew(c.type, c.rare, c.itemClass);
    EXPECT_EQ(item.optionTypes.Items(), c.codes);
    EXPECT_EQ(item.optionValues.Items(), c.values);
    EXPECT_EQ(item.optionUnits.Items(), c.units);
    EXPECT_EQ(item.heroType, c.heroType);
    EXPECT_EQ(item.itemIdx, number);
    EXPECT_EQ(rewards->nextItemIdx, number + 1);
    EXPECT_EQ(owned->itemDatas.back(), item);
  }
}

// In 100,000 items of each class, the values reach both ends of their range, and all third options are
// equally frequent.
TEST_F(GenerationTest, RandomItemOptionsAreInRangeAndEvenlyDistributed) {
  constexpr int kEach = 100'000;
  for (const ItemKind& kind : ItemKinds()) {
    std::array<std::array<Range, 2>, 4> seen;
    for (auto& ranges : seen) ranges.fill({INT32_MAX, INT32_MIN});
    std::map<int, int> thirds;
    for (int i = 0; i < kEach; i++) {
      const int rare = i % 4;
      const ItemData item = rewards->GenerateItemNew(kind.Slot(), rare, kind.itemClass);
      for (int index = 0; index < 2; index++) {
        Range& range = seen[rare][index];
        const int value = static_cast<int>(item.optionValues[index]);
        range = {std::min(range.low, value), std::max(range.high, value)};
      }
      if (rare < 2) continue;
      const int third = item.optionTypes[2];
      thirds[third]++;
      const Range allowed = ThirdOptionRange(rare, third);
      if (item.optionValues[2] < allowed.low || item.optionValues[2] > allowed.high)
        ADD_FAILURE() << "item class " << kind.itemClass << ": the value " << item.optionValues[2]
                      << " of option " << third << " is out of range";
    }
    owned->itemDatas.clear();
    for (int rare = 0; rare < 4; rare++) {
      EXPECT_EQ(seen[rare][0].low, kind.mainOption.values[rare].low) << kind.itemClass;
      EXPECT_EQ(seen[rare][0].high, kind.mainOption.values[rare].high) << kind.itemClass;
      EXPECT_EQ(seen[rare][1].low, kind.secondOption.values[rare].low) << kind.itemClass;
      EXPECT_EQ(seen[rare][1].high, kind.secondOption.values[rare].high) << kind.itemClass;
    }
    const std::span<const int> pool = ThirdOptions(kind.Slot(), kind.itemClass);
    ASSERT_EQ(thirds.size(), pool.size());
    const double even = kEach / 2.0 / static_cast<double>(pool.size());
    for (const auto& [option, times] : thirds) EXPECT_NEAR(times, even, even * 0.1) << kind.itemClass;
  }
}

TEST_F(GenerationTest, GeneratedRelicsAndStonesHaveTheOptionsOfTheirKind) {
  world->random.SetNextInts({20, 4500, 74});
  const ItemData relic = rewards->GenerateRelic(1, 4, 1003);
  EXPECT_EQ(relic.optionTypes.Items(), (Codes{16, 11, 12}));
  EXPECT_EQ(relic.optionValues.Items(), (Values{20, 4500, 74}));
  EXPECT_EQ(relic.optionUnits.Items(), (Codes{1, 0, 0}));
  EXPECT_EQ(relic.heroType, 0);
  rewards->GenerateRelic(0, 3, 1001);
  EXPECT_EQ(rewards->nextItemIdx, 1) << "there are no mythic relics";

  struct Case {
    int kind, grade, option;
    float value;
    int unit;
  };
  for (const Case& c : {Case{0, 6, 17, 100, 1}, Case{1, 0, 16, 7, 1}, Case{2, 3, 1, 26, 1},
                        Case{3, 1, 15, 33, 1}, Case{4, 6, 14, 75, 1}, Case{5, 0, 4, 20, 0}}) {
    const ItemData stone = rewards->GenerateStone(c.kind, c.grade);
    EXPECT_EQ(stone.optionTypes.Items(), (Codes{c.option, -1, -1}));
    EXPECT_EQ(stone.optionValues[0], c.value);
    EXPECT_EQ(stone.optionUnits.Items(), (Codes{c.unit, -1, -1}));
  }
  rewards->GenerateStone(6, 0);
  rewards->GenerateStone(0, 7);
  EXPECT_EQ(owned->stoneDatas.size(), 6u);
  EXPECT_EQ(rewards->nextItemIdx, 1) << "stones have numbers of their own";
}

TEST_F(GenerationTest, GeneratedLegacyItemsHaveTheirOldOptions) {
  world->random.SetNextInts({3, 0, 7});  // the first option adds a fixed amount, the second one a percentage
  const ItemData helm = rewards->GenerateItem(1, 1, 0);
  EXPECT_EQ(helm.optionTypes.Items(), (Codes{3, 0, -1}));
  EXPECT_EQ(helm.optionValues.Items(), (Values{50, 7, -1}));
  EXPECT_EQ(helm.optionUnits.Items(), (Codes{0, 1, -1}));
}

TEST_F(GenerationTest, TheOptionBonusPerLevelDependsOnTheRareness) {
  struct Case {
    int rare, option, index;
    float term;
  };
  for (const Case& c :
       {Case{0, 0, 0, 2}, Case{3, 12, 0, 2.25f}, Case{1, 3, 0, 0}, Case{4, 3, 1, 14}, Case{4, 21, 2, 0},
        Case{2, 14, 1, 0}, Case{5, 0, 1, 0}, Case{0, 0, 3, 0}, Case{4, 16, 0, 0.1f}, Case{4, 1, 1, 0.22f}})
    EXPECT_EQ(ItemOptionTerm(c.rare, c.option, c.index), c.term) << c.rare << ' ' << c.option;
}

// An old version raised one relic's second option wrongly. Each installation corrects it once.
TEST_F(GenerationTest, AWrongOptionOfAnOldRelicIsCorrectedOnce) {
  GameData record;
  record.itemDataList.push_back({.itemClass = 1015,
                                 .itemLevel = 40,
                                 .rareness = 4,
                                 .optionTypes = {14, 3, 19},
                                 .optionValues = {40, 85, 27},
                                 .optionBonusValues = {1, 1, 1}});
  world.reset();  // saves once more
  Start(record);
  Pass(0.1f);
  ASSERT_EQ(Inventory::Instance()->itemDatas.size(), 1u);
  EXPECT_EQ(Inventory::Instance()->itemDatas[0].optionBonusValues.Items(), (Values{1, 560, 1}));
  world.reset();  // saves once more
  Start(record);
  Pass(0.1f);
  ASSERT_EQ(Inventory::Instance()->itemDatas.size(), 1u);
  EXPECT_EQ(Inventory::Instance()->itemDatas[0].optionBonusValues.Items(), (Values{1, 1, 1}));
}

TEST_F(GenerationTest, TheTextOfAnOptionIncludesTheBonusFromLevels) {
  EXPECT_EQ(GetOptionDetail(10, 0, 1), "10%");
  EXPECT_EQ(GetOptionDetail(10, 2.5f, 1), "12.5(+2.5)%");
  EXPECT_EQ(GetOptionDetailShort(10, 2.5f, 0), "12.5");
  EXPECT_EQ(GetOptionDetail(-1, 5, 1), "");
  EXPECT_EQ(GetOptionName(0, 2, 3), "Get Mithril on Attack");
  EXPECT_EQ(GetOptionName(2, 0, 3), "Unknown");

  levels->userLevel = 11;
  const ItemData scepter{.itemClass = 400,
                         .rareness = 2,
                         .optionTypes = {9, -1, -1},
                         .optionValues = {100, -1, -1},
                         .optionBonusValues = {20, 0, 0}};
  EXPECT_EQ(OptionOf(scepter, 0).value, "128.2(+28.2)") << "the mithril option grows with the player's level";
  EXPECT_EQ(OptionOf(scepter, 0).shortValue, "128");
}

TEST_F(GenerationTest, RewardedItemsAreSavedAtOnce) {
  Grant(std::array<Reward, 3>{
      {{RewardKind::Item, 2, 201, 3}, {RewardKind::Item, 1, 1010}, {RewardKind::GuardianStone, 3, 4, 5}}});
  const GameData stored = Stored();
  ASSERT_EQ(stored.itemDataList.size(), 3u);
  EXPECT_EQ(stored.itemDataList[1].rareness, 3);
  EXPECT_EQ(stored.itemDataList[2].rareness, 4);
  ASSERT_EQ(stored.stoneDataList.size(), 3u);
  EXPECT_EQ(stored.stoneDataList[0].rareness, 5);
}

}  // namespace
}  // namespace drask
