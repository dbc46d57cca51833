// The odds of the boxes, over 100,000 draws of each kind.
#include "game/boxes/BoxContents.h"
#include "game/session/GameData.h"

namespace drask {
namespace {

constexpr int kDraws = 100'000;

// Fractions of all boxes or items, by rareness.
struct Case {
  const char* name;
  int kind;
  std::array<double, 4> rarePicks;  // boxes with 0 to 3 picks from the rarer pool
  std::array<double, 3> items;

  friend void PrintTo(const Case& tried, std::ostream* out) { *out << tried.name; }
};

class BoxContentsTest : public testing::TestWithParam<Case> {};

TEST_P(BoxContentsTest, BoxContentsFollowTheirOdds) {
  const auto& [name, kind, wantedPicks, wantedItems] = GetParam();
  const GameData fresh;
  const std::vector<HeroData>& roster = fresh.heroDataList;
  const HeroPools pools = PoolsOf(kind, roster, false);
  engine::Random chance(7);
  std::array<int, 4> rarePicks{}, cards{};
  std::array<int, 3> items{};
  std::set<int> drawn;
  for (int i = 0; i < kDraws; ++i) {
    const BoxContents box = ChooseBoxContents(kind, pools, chance);
    int rare = 0;
    for (const HeroPick& pick : box.heroes) {
      rare += roster[pick.hero].rareness == (kind == kLegendBox ? 2 : 1);
      ++cards[pick.cards];
      drawn.insert(pick.hero);
    }
    ++rarePicks[rare];
    for (const int item : box.items) ++items[item];
    ASSERT_EQ(box.items.size(), ContainsHeroes(kind) ? 1 : 4);
  }
  const double made = std::accumulate(items.begin(), items.end(), 0);
  for (int i = 0; i < 3; ++i) EXPECT_NEAR(items[i] / made, wantedItems[i], 0.01) << "items of rareness " << i;
  if (!ContainsHeroes(kind)) return;
  for (int i = 0; i < 4; ++i)
    EXPECT_NEAR(rarePicks[i] / double{kDraws}, wantedPicks[i], 0.01) << i << " rare picks";
  constexpr std::array kCards{0.0, 0.5, 0.3, 0.2};
  for (int i = 0; i < 4; ++i) EXPECT_NEAR(cards[i] / (3.0 * kDraws), kCards[i], 0.01) << i << " cards";
  EXPECT_EQ(drawn.size(), pools.common.size() + pools.rare.size())
      << "all heroes of the pools must be drawn, and no others";
}

INSTANTIATE_TEST_SUITE_P(
    Kinds, BoxContentsTest,
    testing::Values(Case{"Normal", kNormalBox, {17 / 20.0, 3 / 20.0, 0, 0}, {0.9, 0.1, 0}},
                    Case{"Unique", kUniqueBox, {11 / 24.0, 9 / 24.0, 3 / 24.0, 1 / 24.0}, {0.3, 0.6, 0.1}},
                    Case{"Legend", kLegendBox, {11 / 24.0, 9 / 24.0, 3 / 24.0, 1 / 24.0}, {0, 0.7, 0.3}},
                    Case{"Item", kItemBox, {}, {0.6, 0.3, 0.1}},
                    Case{"PremiumItem", kPremiumItemBox, {}, {0, 0.7, 0.3}}),
    [](const testing::TestParamInfo<Case>& info) { return std::string(info.param.name); });

TEST(BoxPools, HeroPoolsLeaveOutHeroesWithAllStarsAndTheHiddenHero) {
  GameData record;
  std::vector<HeroData>& roster = record.heroDataList;
  const auto grow = [&](int rareness, int star) {
    for (HeroData& hero : roster)
      if (hero.rareness == rareness) hero.star = star;
  };
  engine::Random chance(7);
  grow(0, 7);
  for (int i = 0; i < 100; ++i)
    for (const HeroPick& pick :
         ChooseBoxContents(kNormalBox, PoolsOf(kNormalBox, roster, false), chance).heroes)
      ASSERT_EQ(roster[pick.hero].rareness, 1);

  grow(1, 7);
  roster[65].star = 1;  // the only one left, and still hidden
  EXPECT_TRUE(PoolsOf(kUniqueBox, roster, false).AreEmpty());
  EXPECT_EQ(PoolsOf(kUniqueBox, roster, true).rare, std::vector{65});
  for (const HeroPick& pick :
       ChooseBoxContents(kLegendBox, PoolsOf(kLegendBox, roster, false), chance).heroes)
    EXPECT_EQ(roster[pick.hero].rareness, 2);
}

}  // namespace
}  // namespace drask
