// Puts heroes and towers into the slots of the chosen castle deck, first as a preview at the castle, and
// takes them out again.
#pragma once

#include "engine/ui/Signal.h"
#include "game/battle/units/FieldUnits.h"

namespace drask {

class Arrangement {
 public:
  static Arrangement& Instance() { return engine::World::Value<Arrangement>(); }

  int HeroPositionNum = 0;           // the hero slot chosen last
  int selectedTowerPositionIdx = 0;  // the tower slot chosen last

  engine::Signal<> onUnarranged;  // the chosen slot is emptied

  void SetHeroInPlace(int heroIdx);  // shows a preview in the chosen slot; the deck stays as it is
  // Puts the hero into the chosen slot, and removes the hero who was there before.
  void UpdateHeroPlacement(int heroIdx);
  void UnarrangeHero();  // empties the chosen slot
  void SetTowerInPlace(int towerIdx);
  void UpdateTowerPlacement(int towerIdx);
  void UnarrangeTower();
  void RemovePreviewUnits();  // and shows the units again that they replaced

  // Empties all decks and takes off all heroes' items.
  void ResetDecksAndItems();

  FieldUnits::ObjectRef TempHeroTroop, TempTowerTroop;  // the previews
  bool IsPreviewed(int slot) const {                    // the slot contains a preview
    return slot < kHeroSlots ? TempHeroTroop && slot == HeroPositionNum
                             : TempTowerTroop && slot - kHeroSlots == selectedTowerPositionIdx;
  }

 private:
  void RemovePreviewHero();
  void RemovePreviewTower();
  // Empty the chosen slot, without updating the combat power.
  void ClearHeroSlot();
  void ClearTowerSlot();
};

}  // namespace drask
