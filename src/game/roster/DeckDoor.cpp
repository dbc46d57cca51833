#include "game/roster/DeckDoor.h"

#include "game/roster/CastleDeck.h"

namespace drask {

void DeckDoor::OnFrame() {
  CastleDeck& castleDeck = CastleDeck::Instance();
  bool isUseful = false;
  for (int slot = 0; slot < kDeckSlots; slot++)
    isUseful |= castleDeck.UnitOn(slot) || castleDeck.IsSlotWaiting(slot);
  for (int soul = 0; soul < kSouls; soul++) isUseful |= castleDeck.HasSoul(soul);
  door->SetActive(isUseful);
}

}  // namespace drask
