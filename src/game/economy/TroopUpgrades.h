// Levels of the castle, of the troop on its walls and of the troop before its gate, bought with mithril.
#pragma once

#include "engine/animation/Animator.h"
#include "engine/routine/Routine.h"

namespace drask {

class TroopUpgrades {
 public:
  int CastleLvLimit = 2400, CastleTroopLvLimit = 2400, FrontTroopLvLimit = 2400;
  int castleCost = 100, castleTroopCost = 50, frontTroopCost = 50;  // times the next level
  int CastleUpgradeCount = 0, CastleTroopUpgradeCount = 0, FrontTroopUpgradeCount = 0;  // of quick presses
  engine::RoutineHandle CastleUpgradeCoroutine, CastleTroopUpgradeCoroutine, FrontTroopUpgradeCoroutine;
  engine::Ref<engine::Animator> HpAnim, MpAnim;  // the castle's bars

  void UpgradeCostInit();  // writes the three prices
  void CastleUpgrade();
  void CastleUpgrade(int amount);
  void CastleTroopUpgrade();
  void CastleTroopUpgrade(int amount);
  void FrontTroopUpgrade();
  void FrontTroopUpgrade(int amount);
};

}  // namespace drask
