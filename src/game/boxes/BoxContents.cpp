#include "game/boxes/BoxContents.h"

#include "game/boxes/HeroCards.h"
#include "game/core/GameConstants.h"

namespace drask {
namespace {

// From which pool each of the three heroes is picked: C is the common pool, R the rare one. The pattern
// applies to rolls below `rollLimit` that no earlier pattern takes.
struct Pattern {
  int rollLimit;
  std::string_view picks;
};

struct ContentRules {
  std::span<const Pattern> patterns;  // empty for an item box
  int commonRareness = 0;             // rareness of the common pool; that of the rare pool is one higher
  // An item's roll, 0 to 9: below the first limit it is normal, below the second unique, otherwise legendary.
  int normalItemLimit = 0, uniqueItemLimit = 0;
};

constexpr Pattern kNormalPatterns[] = {{1, "RCC"}, {2, "CRC"}, {3, "CCR"}, {20, "CCC"}};
constexpr Pattern kUniquePatterns[] = {{1, "RRR"}, {2, "CRR"},  {3, "RCR"},  {4, "RRC"},
                                       {7, "RCC"}, {10, "CRC"}, {13, "CCR"}, {24, "CCC"}};
constexpr Pattern kLegendPatterns[] = {{1, "RRR"}, {2, "RRC"},  {3, "RCR"},  {4, "CRR"},
                                       {7, "CCR"}, {10, "RCC"}, {13, "CRC"}, {24, "CCC"}};

constexpr std::array<ContentRules, kBoxKinds> kContentRules{{{kNormalPatterns, 0, 9, 10},
                                                             {kUniquePatterns, 0, 3, 9},
                                                             {kLegendPatterns, 1, 0, 7},
                                                             {{}, 0, 6, 9},
                                                             {{}, 0, 0, 7}}};

int RarenessOf(const ContentRules& rules, int roll) {
  return roll < rules.normalItemLimit ? 0 : roll < rules.uniqueItemLimit ? 1 : 2;
}

int CardCount(int roll) { return roll < 5 ? 1 : roll < 8 ? 2 : 3; }

HeroPick PickHero(std::span<const int> pool, engine::Random& random) {
  const int hero = pool[static_cast<size_t>(random.Int(static_cast<int>(pool.size())))];
  return {hero, CardCount(random.Int(10))};
}

}  // namespace

HeroPools PoolsOf(int kind, std::span<const HeroData> roster, bool isHiddenHeroFound) {
  HeroPools pools;
  const int commonRareness = kContentRules[kind].commonRareness;
  for (const HeroData& hero : roster) {
    if (hero.star >= GameConstants::MAX_HERO_STAR || (hero.heroIdx == kHiddenHero && !isHiddenHeroFound))
      continue;
    if (hero.rareness == commonRareness) pools.common.push_back(hero.heroIdx);
    if (hero.rareness == commonRareness + 1) pools.rare.push_back(hero.heroIdx);
  }
  return pools;
}

BoxOdds OddsOf(int kind) {
  const ContentRules& rules = kContentRules[kind];
  BoxOdds percentages;
  for (int roll = 0; roll < 10; ++roll) percentages.itemsByRareness[RarenessOf(rules, roll)] += 10;
  int previousLimit = 0;
  for (const Pattern& pattern : rules.patterns) {
    const float percent = 100.0f * static_cast<float>(pattern.rollLimit - previousLimit) /
                          static_cast<float>(rules.patterns.back().rollLimit * kHeroPicks);
    for (const char pool : pattern.picks)
      percentages.heroesByRareness[rules.commonRareness + (pool == 'R')] += percent;
    previousLimit = pattern.rollLimit;
  }
  return percentages;
}

BoxContents ChooseBoxContents(int kind, const HeroPools& pools, engine::Random& random) {
  const ContentRules& rules = kContentRules[kind];
  BoxContents box;
  if (!ContainsHeroes(kind)) {
    for (int i = 0; i < kItemsOfItemBox; ++i) box.items.push_back(RarenessOf(rules, random.Int(10)));
    return box;
  }
  const int roll = random.Int(rules.patterns.back().rollLimit);
  box.items.push_back(RarenessOf(rules, random.Int(10)));
  const auto pattern =
      std::ranges::find_if(rules.patterns, [=](const Pattern& p) { return roll < p.rollLimit; });
  for (const char pool : pattern->picks) {
    const bool isRare = pools.common.empty() || (pool == 'R' && !pools.rare.empty());
    box.heroes.push_back(PickHero(isRare ? pools.rare : pools.common, random));
  }
  return box;
}

}  // namespace drask
