// The blacksmith's work on equipment and relics: raises levels for mithril, fuses five equal items into a
// better one, and buys items from the player.
#pragma once

#include "engine/object/World.h"
#include "game/core/ValueRecords.h"
#include "game/ui/DespawnUpgradeBtn.h"

namespace drask {

class Smith : public engine::Component {
 public:
  static Smith& Instance() { return *engine::World::Single<Smith>("Smith"); }

  static constexpr int UPGRADE_COST = 100;  // mithril for a normal item's first upgrade
  static constexpr int ITEM_MAX_LEVEL = 100;
  static constexpr int kItemsToFuse = 5;  // this many equal items become one of the next rareness

  static int UpgradePrice(const ItemData& item, int levels = 1);
  static int SellPrice(const ItemData& item);
  static int GetCombinePrice(int rareness) { return 25 * rareness + 25; }  // in gems

  void UpgradeItem(int itemIdx);
  // Several levels at once. The button for ten appears after two quick single purchases.
  void UpgradeItem(int itemIdx, int amount, int upgradeCost);

  static bool CanCombine(const ItemData& item);  // whether it may be fused
  // All items that may be fused with this one, itself included, the lowest level first.
  static std::vector<int> EqualItems(const ItemData& item);
  // Fuses the item with the four equal ones of the lowest levels. Returns the new item's number, or -1 if
  // that isn't possible.
  int CombineItem(int itemIdx);

  void SellItem(int itemIdx);  // for a mythic item, a relic or a worn item, the player must confirm first

  engine::Ref<DespawnUpgradeBtn> ItemLevelupBtn10;  // set by the scene

 private:
  void AddLevels(ItemData& item, int levels);
  void OfferTenLevels(int itemIdx);
  void CompleteSale(int itemIdx);
  engine::Routine itemLevelupChecker();  // forgets the quick purchases after two seconds without another

  int ItemLevelupCount = 0;  // number of quick purchases in a row
};

}  // namespace drask
