#include "game/core/Inventory.h"

#include "engine/storage/Log.h"
#include "game/core/GameSignals.h"

namespace drask {

ItemData* Inventory::Find(int slot, int itemIdx) const {
  std::vector<ItemData>& items = ListOf(slot);
  const auto found = std::ranges::find(items, itemIdx, &ItemData::itemIdx);
  return found == items.end() ? nullptr : &*found;
}

bool Inventory::Remove(int slot, int itemIdx) const {
  const ItemData* item = Find(slot, itemIdx);
  if (!item) engine::Log("There is no item {} to remove.", itemIdx);
  if (!item || item->heroIdx != -1) return false;
  std::vector<ItemData>& items = ListOf(slot);
  items.erase(items.begin() + (item - items.data()));
  GameSignals::Instance().itemsChanged.Call();
  return true;
}

}  // namespace drask
