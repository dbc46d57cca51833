// What the player owns for the heroes to wear: equipment and relics in one list, guardian stones in another.
// An item is known by its number, never by its place in the list.
#pragma once

#include "engine/object/World.h"
#include "game/core/ValueRecords.h"

namespace drask {

class Inventory : public engine::Component {
 public:
  static Inventory* Instance() { return engine::World::Single<Inventory>("Inventory"); }

  SharedList<ItemData> itemDatas, stoneDatas;  // in the order in which they were found

  const SharedList<ItemData>& ListOf(int slot) const { return slot == kStoneSlot ? stoneDatas : itemDatas; }
  ItemData* Find(int slot, int itemIdx) const;
  ItemData* FindItem(int itemIdx) const { return Find(0, itemIdx); }
  // Takes a free item or stone away; a worn one stays. Whether it went.
  bool RemoveItem(int itemIdx) const { return Remove(0, itemIdx); }
  bool RemoveStone(int itemIdx) const { return Remove(kStoneSlot, itemIdx); }

 private:
  bool Remove(int slot, int itemIdx) const;
};

}  // namespace drask
