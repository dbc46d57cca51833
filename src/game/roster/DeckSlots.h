// The eleven places of a castle deck, and the level that opens each: four on the wall, four before the gate,
// and three for towers.
#pragma once

#include "game/core/Formations.h"
#include "game/core/Levels.h"

namespace drask {

class Lang;

struct DeckSlot {
  int Levels::*track;
  int level;
  const std::string& (Lang::*need)() const;  // tells the player what is missing
};

extern const std::array<DeckSlot, kDeckSlots> kDeckPlaces;

}  // namespace drask
