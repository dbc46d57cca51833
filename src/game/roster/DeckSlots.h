// The eleven slots of a castle deck, and the level that unlocks each: four on the wall, four before the gate,
// and three for towers.
#pragma once

#include "game/core/Formations.h"
#include "game/core/Levels.h"
#include "game/text/Words.h"

namespace drask {

struct DeckSlot {
  int Levels::*track;  // whose level unlocks it: the castle's or the front troop's
  int level;
  Words need;  // tells the player what is missing
};

extern const std::array<DeckSlot, kDeckSlots> kDeckSlotRows;

}  // namespace drask
