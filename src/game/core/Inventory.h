// The player's items: equipment and relics in one list, guardian stones in another. An item is identified by
// its `itemIdx`, never by its position in the list.
#pragma once

#include "engine/object/World.h"
#include "game/core/ValueRecords.h"

namespace drask {

class Inventory : public engine::Component {
 public:
  static Inventory* Instance() { return engine::World::Single<Inventory>("Inventory"); }

  SharedList<ItemData> itemDatas, stoneDatas;  // in the order in which they were found

  // `itemType` is an ItemSlot. Guardian stones have a list of their own; all other items share one, so 0
  // stands for any of them.
  const SharedList<ItemData>& ListOf(int itemType) const {
    return itemType == kStoneSlot ? stoneDatas : itemDatas;
  }
  ItemData* Find(int itemType, int itemIdx) const;
  ItemData* FindItem(int itemIdx) const { return Find(0, itemIdx); }
  // Removes an item or a stone that no hero wears. False if nothing was removed.
  bool RemoveItem(int itemIdx) const { return Remove(0, itemIdx); }
  bool RemoveStone(int itemIdx) const { return Remove(kStoneSlot, itemIdx); }

 private:
  bool Remove(int itemType, int itemIdx) const;
};

}  // namespace drask
