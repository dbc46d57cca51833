// The panel that equips a hero. It lists the guardian stones and the items that fit the hero, and shows how
// the chosen item or stone would change the hero's stats.
#pragma once

#include "game/items/ItemDetails.h"
#include "game/roster/Parties.h"
#include "game/ui/Panel.h"

namespace drask {

// Opens the bag for a hero's slot: 0 weapon, 1 accessory, 2 guardian stone. The shown stats are those
// that the hero has in `party`.
void OpenInventory(int heroIdx, int itemType, const Party& party = kCastleParty);

class BagPanel : public Panel {
 public:
  // The labels that show one of the hero's stats, now and after a press on `wear` or `takeOff`.
  struct StatChange {
    engine::Label *name = nullptr, *currentValue = nullptr, *arrow = nullptr, *newValue = nullptr;
  };

  // Set by the builder.
  engine::Label* heroName = nullptr;
  Card* heroCard = nullptr;
  std::array<engine::Button*, 3> slotButtons{};  // by ItemSlot
  std::array<Card*, 3> wornCards{};
  CardList* list = nullptr;  // its tabs: all items, then one for each rareness
  ItemDetails* details = nullptr;
  std::array<StatChange, 6> statChanges{};
  engine::Button *wear = nullptr, *takeOff = nullptr;

  static bool Fits(const ItemData& item, int heroIdx, int itemType);
  // Whether the hero wears nothing in this slot, and an item that no hero wears fits it.
  static bool CanFillItemSlot(int heroIdx, int itemType);
  void OpenFor(int heroIdx, int itemType, const Party& party);
  void FilterInventory(int itemType);  // lists the items for this slot of the hero
  int ChosenItem() const { return chosenItem_; }

  void OnCreate() override;
  void Refresh() override;

 private:
  std::vector<int> ListedItems() const;
  int BestOf(const std::vector<int>& listed) const;  // -1 for an empty list
  void ShowRow(engine::Object& cell, int itemIdx) const;
  void ShowChosen();
  void ShowChange(int itemIdx);  // the hero's stats, now and with that item

  const Party* party_ = &kCastleParty;
  int heroIdx_ = 0, slot_ = 0, chosenItem_ = -1;
};

// A cell of the bag's list: the item's card, and its options (its bonuses) beside it.
class BagRow : public engine::Component {
 public:
  engine::Label *name = nullptr, *wearer = nullptr;
  ItemOptionIcons options;
};

}  // namespace drask
