// The rules of hero cards: two cards summon a hero, and more cards raise his stars. Three heroes with seven
// stars can be fused into a mythic one. Joker cards replace missing cards.
#pragma once

#include "game/core/Price.h"
#include "game/core/ValueRecords.h"

namespace drask {

constexpr int kHiddenHero = 65;

// True for the hidden hero until the player finds him in the town.
bool IsUndiscoveredHiddenHero(const HeroData& hero);

const std::string& RarenessName(int rareness);
const std::string& ClassName(int heroType);

bool HasAllStars(const HeroData& hero);
// Whether the hero can't be summoned yet because the level of the front troop is too low.
bool IsTroopLevelTooLowToSummon(const HeroData& hero);
// From this level of the front troop on, heroes of the class Tanker can be summoned.
constexpr int kMinTroopLevelForTankers = 7;

// The next step of a hero: his summon, or his next star.
int CardsNeeded(const HeroData& hero);
Price PriceOfNextStep(const HeroData& hero);
int SummonHeroCost(int rareness, int heroIdx);    // mithril
int UpgradeHeroStarCost(int rareness, int star);  // gems for the star after this one
bool HasCardsForNextStep(const HeroData& hero);   // including joker cards
bool CanTakeNextStepWithoutJokers(const HeroData& hero);

// Summons the hero or adds a star. Does nothing if cards are missing, and tells the player if anything else
// is. Asks before joker cards are spent. `isCelebratedLikeMythicHero`: whether the new star gets the light
// effect of mythic heroes. The seventh star does, and so does the sixth if joker cards were spent on it.
using OnHeroGrown = std::function<void(bool isCelebratedLikeMythicHero)>;
void UpgradeHeroStar(int heroIdx, OnHeroGrown onSuccess = {});

struct Fusion {
  int hero;
  std::array<int, 3> sources;
  int mythicStones;
};
std::span<const Fusion> Fusions();           // one for each mythic hero
const Fusion* FusionOf(int heroIdx);         // null for heroes who are summoned with cards
bool CheckHeroFusionAvailable(int heroIdx);  // whether this hero has the stars to be a source

// Creates this mythic hero by fusion; false if that isn't possible now. The player loses the three source
// heroes, but can summon them again; their items go back to the bag.
bool FusionHero(int heroIdx);

}  // namespace drask
