#include "game/roster/DeckDoor.h"

#include "game/roster/CastleDeck.h"

namespace drask {

void DeckDoor::OnFrame() {
  CastleDeck& castleDeck = CastleDeck::Instance();
  bool isWaiting = false, isUseful = false;
  for (int slot = 0; slot < kDeckSlots; slot++) {
    isWaiting |= castleDeck.IsSlotWaiting(slot);
    isUseful |= isWaiting || castleDeck.UnitOn(slot);
  }
  for (int soul = 0; soul < kSouls; soul++) isUseful |= castleDeck.HasSoul(soul);
  door->SetActive(isUseful);
  news->SetActive(isWaiting);
}

}  // namespace drask
