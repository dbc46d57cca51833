// Equips heroes with items. An item stores its hero, and the hero stores the item: `Wear` and `TakeOff`
// change both.
#pragma once

#include "game/core/ValueRecords.h"
#include "game/stats/UnitStats.h"

namespace drask {

// The item in a hero's slot (weapon, accessory, guardian stone); null if the slot is free.
ItemData* WornBy(int heroIdx, int slot);

// Takes the item from its present wearer, and replaces what the hero wore in that slot.
void Wear(int heroIdx, int slot, int itemIdx);
void TakeOff(int heroIdx, int slot);

// Updates the hero's stats, and the panels that show them, after a change of his items.
void UpdateHero(int heroIdx);

// Gives an item to the hero, or takes it off if this hero wears it already. If any hero wears it, the player
// is asked first. `itemType` is the slot that the item fits.
void EquipItem(int itemType, int itemIdx, int heroIdx);

}  // namespace drask
