// What the blacksmith does with equipment and relics: levels for mithril, one better item for five equal
// ones, and mithril for what is no longer wanted.
#pragma once

#include "engine/object/World.h"
#include "game/core/ValueRecords.h"
#include "game/ui/DespawnUpgradeBtn.h"

namespace drask {

class Smith : public engine::Component {
 public:
  static Smith& Instance() { return *engine::World::Single<Smith>("Smith"); }

  static constexpr int UPGRADE_COST = 100;  // mithril for a normal item's first level
  static constexpr int ITEM_MAX_LEVEL = 100;
  static constexpr int kFused = 5;  // equal items for one of the next rareness

  static int UpgradePrice(const ItemData& item, int levels = 1);
  static int SellPrice(const ItemData& item);
  static int GetCombinePrice(int rareness) { return 25 * rareness + 25; }  // in gems

  void UpgradeItem(int itemIdx);
  // Ten at once, which two quick single purchases bring up.
  void UpgradeItem(int itemIdx, int amount, int upgradeCost);

  // Whether an item may go into a fusion; and all that may go into the same one, itself included, from the
  // lowest level up.
  static bool CanCombine(const ItemData& item);
  static std::vector<int> EqualItems(const ItemData& item);
  // Melts the item and the four lowest levels of its equals. Gives the new one's number; -1 when it cannot
  // be.
  int CombineItem(int itemIdx);

  void SellItem(int itemIdx);  // asks first for what is precious or worn

  engine::Ref<DespawnUpgradeBtn> ItemLevelupBtn10;  // set by the scene

 private:
  void Raise(ItemData& item, int levels);
  void OfferTenLevels(int itemIdx);
  void PayFor(int itemIdx);
  engine::Routine itemLevelupChecker();

  int ItemLevelupCount = 0;  // quick purchases
};

}  // namespace drask
