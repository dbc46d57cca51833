#include "game/roster/DeckDoor.h"

#include "game/roster/TroopManager.h"

namespace drask {

void DeckDoor::OnFrame() {
  const TroopManager& troops = *TroopManager::Instance();
  bool isUseful = false;
  for (int slot = 0; slot < kDeckSlots; slot++) isUseful |= troops.UnitOn(slot) || troops.IsSlotWaiting(slot);
  for (int soul = 0; soul < kSouls; soul++) isUseful |= troops.HasSoul(soul);
  door->SetActive(isUseful);
}

}  // namespace drask
