// Chooses the contents of a box at random: the heroes whose cards it contains, and how rare its items are.
// The caller gives them to the player.
#pragma once

#include "engine/clock/Random.h"
#include "game/core/ValueRecords.h"

namespace drask {

// The kinds of boxes: three contain hero cards, the last two only items.
enum BoxKind : int { kNormalBox, kUniqueBox, kLegendBox, kItemBox, kPremiumItemBox, kBoxKinds };
constexpr bool ContainsHeroes(int kind) { return kind <= kLegendBox; }

constexpr int kHeroPicks = 3, kItemsOfItemBox = 4;

struct HeroPick {
  int hero = -1, cards = 0;
  bool operator==(const HeroPick&) const = default;
};

struct BoxContents {
  std::vector<HeroPick> heroes;  // three in a hero box
  std::vector<int> items;        // the rareness of each: one in a hero box, four in an item box
};

// The heroes whose cards a hero box can contain. They have two neighbouring rarenesses, for example normal
// and unique: `common` are the heroes of the lower one, `rare` those of the higher one. Heroes with all their
// stars are left out, and so is the hidden hero until the player finds him.
struct HeroPools {
  std::vector<int> common, rare;
  bool AreEmpty() const { return common.empty() && rare.empty(); }
};
HeroPools PoolsOf(int kind, std::span<const HeroData> roster, bool isHiddenHeroFound);

// How often the box's heroes and items are normal, unique and legendary: one percentage for each rareness.
struct BoxOdds {
  std::array<float, 3> heroesByRareness{}, itemsByRareness{};
};
BoxOdds OddsOf(int kind);

// For a hero box, the pools must not both be empty.
BoxContents ChooseBoxContents(int kind, const HeroPools& pools, engine::Random& random);

}  // namespace drask
