#include "game/boxes/BoxDraw.h"

#include "game/boxes/HeroCards.h"
#include "game/core/GameConstants.h"

namespace drask {
namespace {

// The pool of each pick: C for the common one, R for the rare one. It holds for rolls lower than `below`.
struct Pattern {
  int below;
  std::string_view picks;
};

struct Odds {
  std::span<const Pattern> patterns;     // none in an item box
  int commonRareness = 0;                // the rare heroes are one above
  int normalItems = 0, uniqueItems = 0;  // a roll of 0 to 9 below these numbers; the rest is legendary
};

constexpr Pattern kNormalPatterns[] = {{1, "RCC"}, {2, "CRC"}, {3, "CCR"}, {20, "CCC"}};
constexpr Pattern kUniquePatterns[] = {{1, "RRR"}, {2, "CRR"},  {3, "RCR"},  {4, "RRC"},
                                       {7, "RCC"}, {10, "CRC"}, {13, "CCR"}, {24, "CCC"}};
constexpr Pattern kLegendPatterns[] = {{1, "RRR"}, {2, "RRC"},  {3, "RCR"},  {4, "CRR"},
                                       {7, "CCR"}, {10, "RCC"}, {13, "CRC"}, {24, "CCC"}};

constexpr std::array<Odds, kBoxKinds> kOdds{{{kNormalPatterns, 0, 9, 10},
                                             {kUniquePatterns, 0, 3, 9},
                                             {kLegendPatterns, 1, 0, 7},
                                             {{}, 0, 6, 9},
                                             {{}, 0, 0, 7}}};

int RarenessOf(const Odds& odds, int roll) {
  return roll < odds.normalItems ? 0 : roll < odds.uniqueItems ? 1 : 2;
}

int CardsIn(int roll) { return roll < 5 ? 1 : roll < 8 ? 2 : 3; }

HeroPick Pick(std::span<const int> pool, engine::Random& chance) {
  const int hero = pool[static_cast<size_t>(chance.Int(static_cast<int>(pool.size())))];
  return {hero, CardsIn(chance.Int(10))};
}

}  // namespace

HeroPools PoolsOf(int kind, std::span<const HeroData> roster, bool isHiddenHeroFound) {
  HeroPools pools;
  const int common = kOdds[kind].commonRareness;
  for (const HeroData& hero : roster) {
    if (hero.star >= GameConstants::MAX_HERO_STAR || (hero.heroIdx == kHiddenHero && !isHiddenHeroFound))
      continue;
    if (hero.rareness == common) pools.common.push_back(hero.heroIdx);
    if (hero.rareness == common + 1) pools.rare.push_back(hero.heroIdx);
  }
  return pools;
}

BoxOdds OddsOf(int kind) {
  const Odds& odds = kOdds[kind];
  BoxOdds shares;
  for (int roll = 0; roll < 10; ++roll) shares.items[RarenessOf(odds, roll)] += 10;
  int from = 0;
  for (const Pattern& pattern : odds.patterns) {
    const float share = 100.0f * static_cast<float>(pattern.below - from) /
                        static_cast<float>(odds.patterns.back().below * kHeroPicks);
    for (const char pool : pattern.picks) shares.heroes[odds.commonRareness + (pool == 'R')] += share;
    from = pattern.below;
  }
  return shares;
}

BoxContents DrawBox(int kind, const HeroPools& pools, engine::Random& chance) {
  const Odds& odds = kOdds[kind];
  BoxContents box;
  if (!HoldsHeroes(kind)) {
    for (int i = 0; i < kItemsOfItemBox; ++i) box.items.push_back(RarenessOf(odds, chance.Int(10)));
    return box;
  }
  const int roll = chance.Int(odds.patterns.back().below);
  box.items.push_back(RarenessOf(odds, chance.Int(10)));
  const auto pattern = std::ranges::find_if(odds.patterns, [=](const Pattern& p) { return roll < p.below; });
  for (const char pool : pattern->picks) {
    const bool isRare = pools.common.empty() || (pool == 'R' && !pools.rare.empty());
    box.heroes.push_back(Pick(isRare ? pools.rare : pools.common, chance));
  }
  return box;
}

}  // namespace drask
