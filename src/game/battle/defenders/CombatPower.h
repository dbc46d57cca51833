// The player's forces summed up in two figures: what defends the castle, and what can march to an away
// battle.
#pragma once

#include "engine/object/World.h"

namespace drask {

class CombatPower {
 public:
  static CombatPower& Instance() { return engine::World::Value<CombatPower>(); }

  float FrontCombatpower1 = 0, FrontCombatpower2 = 0;      // defense, before and after a change
  float exConquerCombatpower = 0, ConquerCombatpower = 0;  // away battles, likewise

  void ExCalCombatPowFTroop();    // before a change of the forces
  void PostCalCombatPowFTroop();  // … and after it: the figures run to their new values
};

}  // namespace drask
