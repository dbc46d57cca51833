// The player's strength as one number for the castle's defense and one for away battles.
#pragma once

#include "engine/routine/Routine.h"

namespace drask {

class CombatPower {
 public:
  int64_t FrontCombatpower1 = 0, FrontCombatpower2 = 0;  // before and after a change
  int64_t exConquerCombatpower = 0, ConquerCombatpower = 0;
  int64_t CastleCombatpower1 = 0, CastleCombatpower2 = 0;

  void ExCalCombatPowFTroop();    // the values before a change
  void PostCalCombatPowFTroop();  // … and after it, which the display climbs to
  void PostCalCombatPowFTroopDelay(float seconds);
};

}  // namespace drask
