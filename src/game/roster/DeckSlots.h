// The eleven slots of a castle deck, and the level that unlocks each: four on the wall, four in front of the
// gate, and three for towers.
#pragma once

#include "game/core/Formations.h"
#include "game/core/PlayerProgress.h"
#include "game/text/TextRef.h"

namespace drask {

struct DeckSlot {
  int PlayerProgress::*level;  // the kind of level that unlocks the slot: the castle's or the front troop's
  int neededLevel;
  TextRef lockedText;  // message that names the needed level; null for the first slot
};

extern const std::array<DeckSlot, kHeroAndTowerSlots> kDeckSlotTable;

}  // namespace drask
