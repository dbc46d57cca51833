// The player's equipment, and the blacksmith's work on it: raising levels, fusing five equal items, selling.
// Before the player has a blacksmith, the panel only shows the items.
#pragma once

#include "engine/ui/Slider.h"
#include "game/core/Price.h"
#include "game/items/ItemDetails.h"
#include "game/ui/DoubleClick.h"
#include "game/ui/Panel.h"

namespace drask {

class SmithPanel : public Panel {
 public:
  // Which items are listed: all, those for one kind of hero, or those that heroes wear.
  enum Filter { kAllItems, kTankers, kArchers, kMages, kWorn, kFilterCount };

  // The page for a fusion of five equal items.
  struct Fusion {
    engine::Object *page = nullptr, *preview = nullptr;  // the preview is shown once an item is chosen
    Card *itemCard = nullptr, *resultCard = nullptr;
    engine::Label *name = nullptr, *resultRareness = nullptr, *equalCount = nullptr, *info = nullptr;
    engine::Label* chooseHint = nullptr;  // until an item is chosen
    engine::Slider* bar = nullptr;        // how many of the five equal items the player has
    engine::Button *fuse = nullptr, *readyToFuseFilter = nullptr;
    engine::Image* readyToFuseMark = nullptr;  // on that button, while only groups of five are listed
  };
  // The new item after a fusion.
  struct Result {
    engine::Object *page = nullptr, *animation = nullptr, *detailsPopup = nullptr;
    std::array<Card*, 5> meltingCards{};  // fly into each other before the new item is shown
    ItemDetails* details = nullptr;
    engine::Button* close = nullptr;
  };

  // Set by the builder.
  engine::Label* title = nullptr;
  std::array<engine::Button*, kFilterCount> filterButtons{};
  CardList* list = nullptr;        // its tabs: all items, then one for each rareness
  engine::Object* page = nullptr;  // the chosen item, with the buttons to raise its level and to sell it
  ItemDetails* details = nullptr;
  engine::Button *upgrade = nullptr, *sell = nullptr;
  engine::Button* buySmithBuildingButton = nullptr;  // leads to the building that the player doesn't have yet
  engine::Button* modeButton = nullptr;              // switches between raising levels and fusion
  Fusion fusion;
  Result result;

  void FilterItemListType(int typeOption);
  void ToggleCombineFilter();
  Price UpgradePrice() const;  // of the chosen item
  Price FusionPrice() const;
  bool HasEnoughEqualItems() const;  // for a fusion

  void OnCreate() override;
  void OnEnable() override;
  void Refresh() override;
  void Back() override;
  void OnDisable() override;

 private:
  std::vector<int> ListedItems();
  bool PassesFilter(const ItemData& item) const;
  void Choose(int itemIdx);
  void EnsureValidSelection();
  void ShowItem();
  void ShowFusion();
  void SwitchMode();
  void Combine();
  engine::Routine ShowMelting(CardFace face);

  int selectedIdx_ = -1;
  int equalCount_ = 0;      // how many equal items there are, including the chosen one
  int filter_ = kAllItems;  // the last chosen filter other than kWorn
  bool isCombineMode_ = false, showsWorn_ = false, onlyGroupsOfFive_ = true;
  ClickSeriesFilter sellClickFilter_;          // so that a double click doesn't sell the next item, too
  DoubleClickBlocker modeDoubleClickBlocker_;  // so that a double click doesn't switch back
};

}  // namespace drask
