// Who wears what. An item knows its hero and the hero its item; only `Wear` and `TakeOff` change either.
#pragma once

#include "game/core/ValueRecords.h"
#include "game/stats/UnitStats.h"

namespace drask {

// What a hero wears in a slot (weapon, accessory, guardian stone); none when it is free.
ItemData* WornBy(int heroIdx, int slot);

// Off whoever wears it now, and in the place of what the hero wore there.
void Wear(int heroIdx, int slot, int itemIdx);
void TakeOff(int heroIdx, int slot);

// He fights with his things as they are now, and his sheet and the forces' figures show it.
void Refit(int heroIdx);

// As a player asks for it: a free item is put on at once; one that is worn is taken off, or taken away from
// another hero, after a question.
void EquipItem(int itemType, int itemIdx, int heroIdx);

}  // namespace drask
