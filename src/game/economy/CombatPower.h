// The player's strength as one number for the castle's defense and one for away battles.
#pragma once

#include "engine/routine/Routine.h"

namespace drask {

class CombatPower {
 public:
  float FrontCombatpower1 = 0, FrontCombatpower2 = 0;  // the defense: before and after a change
  float exConquerCombatpower = 0, ConquerCombatpower = 0;  // away: without the wall's troop and the towers

  void ExCalCombatPowFTroop();    // the values before a change
  void PostCalCombatPowFTroop();  // … and after it, which the display climbs to
  void PostCalCombatPowFTroopDelay(float seconds);
};

}  // namespace drask
