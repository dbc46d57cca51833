#include "game/items/Wearing.h"

#include "game/battle/defenders/CombatPower.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/units/StatController.h"
#include "game/core/GameSignals.h"
#include "game/core/Inventory.h"
#include "game/core/Roster.h"
#include "game/roster/Decks.h"
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"
#include "game/ui/Dialogs.h"

namespace drask {

using namespace engine;

namespace {

int& SlotOf(int heroIdx, int slot) { return Roster::Instance().heroDatas[heroIdx].items[slot]; }

// Updates the hero's unit if he stands at the castle; if not, the unit reads his items when it is spawned.
void RecalculateStats(int heroIdx) {
  const int deckSlot = Roster::Instance().heroDatas[heroIdx].placedIdx[Decks::Instance().currentDeck];
  const Ref<Object> unit = deckSlot == -1 ? Ref<Object>() : FieldUnits::Instance().heroTroop[deckSlot];
  if (auto* stat = unit ? unit->Get<StatController>() : nullptr) stat->statControllerUpdate();
}

void UpdateAndNotify(int heroIdx) {
  RecalculateStats(heroIdx);
  Roster::Instance().onHeroChanged.Call(heroIdx);
}

void WearAndNotify(int heroIdx, int slot, int itemIdx) {
  const ItemData* item = Inventory::Instance()->Find(slot, itemIdx);
  if (!item) return;  // sold while a dialog asked whether to equip it
  const int previousHero = item->heroIdx;
  Wear(heroIdx, slot, itemIdx);
  SoundManager::Instance()->SbasicUI(SoundManager::Instance()->equip, 1);
  if (previousHero != -1 && previousHero != heroIdx) UpdateAndNotify(previousHero);
  UpdateAndNotify(heroIdx);
  CombatPower::Instance().PostCalCombatPowFTroop();
}

}  // namespace

ItemData* WornBy(int heroIdx, int slot) {
  const int itemIdx = SlotOf(heroIdx, slot);
  return itemIdx == -1 ? nullptr : Inventory::Instance()->Find(slot, itemIdx);
}

void Wear(int heroIdx, int slot, int itemIdx) {
  ItemData* item = Inventory::Instance()->Find(slot, itemIdx);
  if (!item) return;
  if (item->heroIdx != -1) TakeOff(item->heroIdx, slot);
  TakeOff(heroIdx, slot);
  item->heroIdx = heroIdx;
  SlotOf(heroIdx, slot) = itemIdx;
  GameSignals::Instance().itemsChanged.Call();
}

void TakeOff(int heroIdx, int slot) {
  if (ItemData* item = WornBy(heroIdx, slot)) item->heroIdx = -1;
  SlotOf(heroIdx, slot) = -1;
  GameSignals::Instance().itemsChanged.Call();
}

void UpdateHero(int heroIdx) {
  CombatPower::Instance().ExCalCombatPowFTroop();
  UpdateAndNotify(heroIdx);
  CombatPower::Instance().PostCalCombatPowFTroop();
}

void EquipItem(int itemType, int itemIdx, int heroIdx) {
  const ItemData* item = Inventory::Instance()->Find(itemType, itemIdx);
  if (!item) return;
  CombatPower::Instance().ExCalCombatPowFTroop();
  if (item->heroIdx == -1) return WearAndNotify(heroIdx, itemType, itemIdx);
  const Lang& lang = Lang::Get();
  if (item->heroIdx != heroIdx)
    return Dialogs::Instance().PopOkCancelPanel("", lang.AskEquipContinue(), [heroIdx, itemType, itemIdx] {
      WearAndNotify(heroIdx, itemType, itemIdx);
    });
  Dialogs::Instance().PopOkCancelPanel("", lang.AskUnequip(), [heroIdx, itemType] {
    TakeOff(heroIdx, itemType);
    UpdateAndNotify(heroIdx);
    CombatPower::Instance().PostCalCombatPowFTroop();
  });
}

}  // namespace drask
