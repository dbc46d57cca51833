// The strength of the player's army in two numbers: for the castle's defense, and for battles away from it.
#pragma once

#include "engine/object/World.h"

namespace drask {

class CombatPower {
 public:
  static CombatPower& Instance() { return engine::World::Value<CombatPower>(); }

  // Each line is one of the two numbers, before and after a change of the army.
  float FrontCombatpower1 = 0, FrontCombatpower2 = 0;      // for the castle's defense
  float exConquerCombatpower = 0, ConquerCombatpower = 0;  // for battles away from the castle

  void ExCalCombatPowFTroop();    // call before a change of the army
  void PostCalCombatPowFTroop();  // call after the change: shows how the numbers change
};

}  // namespace drask
