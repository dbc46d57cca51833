// What hero cards are good for: two summon a hero, more of them raise his stars, and three heroes at seven
// stars fuse into a mythic one. Wildcards stand in for missing cards.
#pragma once

#include "game/core/Price.h"
#include "game/core/ValueRecords.h"

namespace drask {

constexpr int kHiddenHero = 65;

// Nobody knows the hidden hero before the town's defenders have found him.
bool IsStillHidden(const HeroData& hero);

const std::string& RarenessName(int rareness);
const std::string& ClassName(int heroType);

bool IsGrown(const HeroData& hero);     // has all his stars
bool LacksTroop(const HeroData& hero);  // he leads soldiers that are still too weak for his summon
constexpr int kTankerTroopLevel = 7;    // … of the front troop

// The next step of a hero: his summon, or his next star.
int CardsNeeded(const HeroData& hero);
Price PriceOfNextStep(const HeroData& hero);
int SummonHeroCost(int rareness, int heroIdx);    // mithril
int UpgradeHeroStarCost(int rareness, int star);  // gems for the star after this one
bool HasCardsForNextStep(const HeroData& hero);   // wildcards count
bool CanGrow(const HeroData& hero);               // now, and by his own cards

// Asks before it takes wildcards, and says what is missing. `done` hears of a success.
using Grown = std::function<void(bool isHighStar)>;
void UpgradeHeroStar(int heroIdx, Grown done = {});

struct Fusion {
  int hero;
  std::array<int, 3> sources;
  int mythicStones;
};
std::span<const Fusion> Fusions();    // every mythic hero's
const Fusion* FusionOf(int heroIdx);  // none for heroes that cards summon
bool CheckHeroFusionAvailable(int heroIdx);

// The three sources are summoned anew from their cards later; what they wore goes back to the bag.
bool FusionHero(int heroIdx);

}  // namespace drask
