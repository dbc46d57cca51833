// Edits the chosen castle deck while the castle stands live on screen: a preview on the chosen slot, then the
// hero or tower itself, or nobody.
#pragma once

#include "engine/ui/Signal.h"
#include "game/battle/units/FieldUnits.h"

namespace drask {

class Arrangement {
 public:
  static Arrangement& Instance() { return engine::World::Value<Arrangement>(); }

  int HeroPositionNum = 0;           // the hero slot tapped last
  int selectedTowerPositionIdx = 0;  // … and the tower slot

  engine::Signal<> onUnarranged;  // somebody has left the chosen slot

  void SetHeroInPlace(int heroIdx);       // only shows it
  void UpdateHeroPlacement(int heroIdx);  // places it; whoever stands there leaves
  void UnarrangeHero();                   // the slot is free again
  void SetTowerInPlace(int towerIdx);
  void UpdateTowerPlacement(int towerIdx);
  void UnarrangeTower();
  void EndPreviews();  // before another slot is tapped, and when the player has seen enough

  // Takes everyone out of every deck and everything off every hero.
  void ResetPlacements();

  FieldUnits::Unit TempHeroTroop, TempTowerTroop;  // the previews
  bool IsPreviewed(int slot) const {               // somebody is looked at there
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
