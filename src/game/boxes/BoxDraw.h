// What comes out of a box is chance alone: which heroes' cards, and how rare its items are. Nothing is
// granted, counted or shown here.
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

// Who can still come out of a hero box, by the box's two rarenesses. Heroes with all their stars need no more
// cards, and the hidden hero waits until he is found.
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

// A hero box needs somebody in its pools.
BoxContents DrawBox(int kind, const HeroPools& pools, engine::Random& chance);

}  // namespace drask
