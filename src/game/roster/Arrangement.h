// Puts heroes and towers into the slots of the chosen castle deck, first as a preview on the field, and takes
// them out again.
#pragma once

#include "engine/ui/Signal.h"
#include "game/battle/units/FieldUnits.h"

namespace drask {

class Arrangement {
 public:
  static Arrangement& Instance() { return engine::World::Value<Arrangement>(); }

  int HeroPositionNum = 0;           // the hero slot tapped last
  int selectedTowerPositionIdx = 0;  // … and the tower slot

  engine::Signal<> onUnarranged;  // the chosen slot is emptied

  void SetHeroInPlace(int heroIdx);       // only a preview
  void UpdateHeroPlacement(int heroIdx);  // replaces the unit that stands there
  void UnarrangeHero();                   // the slot is free again
  void SetTowerInPlace(int towerIdx);
  void UpdateTowerPlacement(int towerIdx);
  void UnarrangeTower();
  void EndPreviews();  // when another slot is chosen, or the panel closes

  // Empties all decks and takes off all heroes' items.
  void ResetPlacements();

  FieldUnits::ObjectRef TempHeroTroop, TempTowerTroop;  // the previews
  bool IsPreviewed(int slot) const {                    // a preview stands there
    return slot < kHeroSlots ? TempHeroTroop && slot == HeroPositionNum
                             : TempTowerTroop && slot - kHeroSlots == selectedTowerPositionIdx;
  }

 private:
  void EndHeroPreview();
  void EndTowerPreview();
  void ClearHeroSlot();  // the chosen one
  void ClearTowerSlot();
};

}  // namespace drask
