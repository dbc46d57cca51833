// Draws the contents of a box: which heroes' cards, and how rare its items are. It gives, counts and shows
// nothing.
#pragma once

#include "engine/clock/Random.h"
#include "game/core/ValueRecords.h"

namespace drask {

// The boxes by their numbers: three kinds of hero boxes, then the item boxes.
enum BoxKind : int { kNormalBox, kUniqueBox, kLegendBox, kItemBox, kPremiumItemBox, kBoxKinds };
constexpr bool HoldsHeroes(int kind) { return kind <= kLegendBox; }

constexpr int kHeroPicks = 3, kItemsOfItemBox = 4;

struct HeroPick {
  int hero = -1, cards = 0;
  bool operator==(const HeroPick&) const = default;
};

struct BoxContents {
  std::vector<HeroPick> heroes;  // three in a hero box
  std::vector<int> items;        // the rareness of each: one in a hero box, four in an item box
};

// The heroes whose cards a hero box can hold, by the box's two rarenesses: not those with all their stars,
// nor the hidden hero before he is found.
struct HeroPools {
  std::vector<int> common, rare;
  bool AreEmpty() const { return common.empty() && rare.empty(); }
};
HeroPools PoolsOf(int kind, std::span<const HeroData> roster, bool isHiddenHeroFound);

// The chance of each pick and of each item, in percent by rareness.
struct BoxOdds {
  std::array<float, 3> heroes{}, items{};
};
BoxOdds OddsOf(int kind);

// For a hero box, the pools must not both be empty.
BoxContents DrawBox(int kind, const HeroPools& pools, engine::Random& chance);

}  // namespace drask
