// What a hero could wear: the items that fit him and the guardian stones. The chosen one's sheet shows how
// his numbers would change, and puts it on.
#pragma once

#include "game/items/ItemSheet.h"
#include "game/roster/Parties.h"
#include "game/ui/Panel.h"

namespace drask {

// The bag for a hero's slot: 0 weapon, 1 accessory, 2 guardian stone. It shows the numbers of the party's
// sheet.
void OpenInventory(int heroIdx, int itemType, const Party& party = kCastleParty);

class BagPanel : public Panel {
 public:
  // A number of the hero, as it is and as it would be.
  struct Number {
    engine::Label *name = nullptr, *now = nullptr, *way = nullptr, *then = nullptr;
  };

  // Set by the builder.
  engine::Label* heroName = nullptr;
  Card* hero = nullptr;
  std::array<engine::Button*, 3> kinds{};  // by ItemSlot
  std::array<Card*, 3> worn{};
  CardList* list = nullptr;  // its tabs are the rarities
  ItemSheet* sheet = nullptr;
  std::array<Number, 6> numbers{};
  engine::Button *wear = nullptr, *takeOff = nullptr;

  static bool Fits(const ItemData& item, int heroIdx, int itemType);
  // The hero wears nothing there, and something that nobody wears would fit.
  static bool HasFor(int heroIdx, int itemType);
  void OpenFor(int heroIdx, int itemType, const Party& party);
  void FilterInventory(int itemType);
  int Chosen() const { return chosen_; }

  void OnCreate() override;
  void Refresh() override;

 private:
  std::vector<int> Listed() const;
  int BestOf(const std::vector<int>& shown) const;  // -1 for an empty list
  void ShowRow(engine::Object& cell, int itemIdx) const;
  void ShowChosen();
  void ShowChange(int itemIdx);  // his numbers, and as they would be with that item

  const Party* party_ = &kCastleParty;
  int heroIdx_ = 0, kind_ = 0, chosen_ = -1;
};

// A cell of the bag's list: beside its card stands what the item does.
class BagRow : public engine::Component {
 public:
  engine::Label *name = nullptr, *wearer = nullptr;
  OptionMarks options;
};

}  // namespace drask
