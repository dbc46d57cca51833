#include "game/core/Inventory.h"

#include "engine/storage/Log.h"
#include "game/core/GameSignals.h"

namespace drask {

ItemData* Inventory::Find(int itemType, int itemIdx) const {
  std::vector<ItemData>& items = ListOf(itemType);
  const auto found = std::ranges::find(items, itemIdx, &ItemData::itemIdx);
  return found == items.end() ? nullptr : &*found;
}

bool Inventory::Remove(int itemType, int itemIdx) const {
  const ItemData* item = Find(itemType, itemIdx);
  if (!item) engine::Log("There is no item {} to remove.", itemIdx);
  if (!item || item->heroIdx != -1) return false;
  std::vector<ItemData>& items = ListOf(itemType);
  items.erase(items.begin() + (item - items.data()));
  GameSignals::Instance().itemsChanged.Call();
  return true;
}

}  // namespace drask
