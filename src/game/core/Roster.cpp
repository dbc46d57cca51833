#include "game/core/Roster.h"

#include "game/core/GameConstants.h"

namespace drask {
namespace {

constexpr int kAlreadyChecked = 2270;  // the value of checkedPlaceIdx after CheckPlaceIdx has run

// `placedIdx` has the hero's slot in each deck, or -1: three castle decks, then three dungeon decks, then
// three town defense decks. Old save records have fewer. Each missing castle deck gets slot 0. If a dungeon
// deck is missing, all three get -1; the same goes for town defense.
void AddMissingDecks(SharedList<int>& placedIdx) {
  const size_t keptDecks = placedIdx.size() < 6 ? 3 : 6;
  placedIdx = placedIdx.Clone();
  placedIdx.Items().resize(keptDecks);
  placedIdx.Items().resize(kDecks, -1);
}

void AddGuardianStoneSlot(SharedList<int>& items) {
  items = items.Clone();
  items.Items().resize(3, -1);
}

}  // namespace

void Roster::CheckPlaceIdx() {
  if (checkedPlaceIdx == kAlreadyChecked) return;
  checkedPlaceIdx = kAlreadyChecked;
  for (HeroData& hero : heroDatas) {
    if (hero.items.size() < 3) AddGuardianStoneSlot(hero.items);
    if (hero.placedIdx.size() < kDecks) AddMissingDecks(hero.placedIdx);
  }
}

void Roster::CalSevenStarHeroes() {
  const std::array counts{&NumSevenNormal, &NumSevenUnique, &NumSevenLegendary, &NumSevenMythic};
  for (int* count : counts) *count = 0;
  for (const HeroData& hero : heroDatas)
    if (hero.star == GameConstants::SEVEN_HERO_STAR && hero.rareness >= 0 && hero.rareness < 4)
      ++*counts[hero.rareness];
}

}  // namespace drask
