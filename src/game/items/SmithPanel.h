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
  enum Kind { kAllKinds, kTankers, kArchers, kMages, kWorn, kKinds };

  // The page for a fusion of five equal items.
  struct Fusion {
    engine::Object *page = nullptr, *offer = nullptr;  // the offer shows once an item is chosen
    Card *from = nullptr, *to = nullptr;
    engine::Label *name = nullptr, *toRareness = nullptr, *amount = nullptr, *info = nullptr;
    engine::Label* hint = nullptr;  // until one is chosen
    engine::Slider* bar = nullptr;
    engine::Button *fuse = nullptr, *onlyComplete = nullptr;
    engine::Image* mark = nullptr;  // on the filter's button, while it is on
  };
  struct Result {
    engine::Object *page = nullptr, *melting = nullptr, *detailsCard = nullptr;
    std::array<Card*, 5> melted{};  // the animation before the result: they fly into each other
    ItemDetails* details = nullptr;
    engine::Button* close = nullptr;
  };

  // Set by the builder.
  engine::Label* title = nullptr;
  std::array<engine::Button*, kKinds> kinds{};
  CardList* list = nullptr;  // its tabs are the rarities
  engine::Object* page = nullptr;
  ItemDetails* details = nullptr;
  engine::Button *upgrade = nullptr, *sell = nullptr;
  engine::Button* needsSmith = nullptr;
  engine::Button* mode = nullptr;  // levels or fusion
  Fusion fusion;
  Result result;

  void FilterItemListType(int typeOption);
  void ToggleCombineFilter();
  Price UpgradePrice() const;  // of the chosen item
  Price FusionPrice() const;
  bool IsGroupComplete() const;  // enough equals for a fusion

  void OnCreate() override;
  void OnEnable() override;
  void Refresh() override;
  void Back() override;
  void OnDisable() override;

 private:
  std::vector<int> ListedItems();
  bool PassesFilter(const ItemData& item) const;
  void Choose(int itemIdx);
  void ChooseNext();
  void ShowItem();
  void ShowFusion();
  void SwitchMode();
  void Combine();
  engine::Routine ShowMelting(CardFace face);

  int selectedIdx_ = -1;
  int equalCount_ = 0;    // how many equal items there are, including the chosen one
  int type_ = kAllKinds;  // the tab that is remembered
  bool isCombineMode_ = false, showsWorn_ = false, onlyComplete_ = true;
  ClickSeries sellClicks_;  // so that a double click doesn't sell the next item, too
  DoubleClick modeClicks_;  // so that a double click doesn't switch back
};

}  // namespace drask
