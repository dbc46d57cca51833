// Puts the units around the castle back into their saved shape: at the start, and when the mode changes.
#pragma once

#include "engine/object/World.h"

namespace drask {

class TroopLayout {
 public:
  static TroopLayout& Instance() { return engine::World::Value<TroopLayout>(); }

  void InitFrontTroop();
  void convertingFrontTroops();
  void convertingFrontTroopsHeroOnly();
};

}  // namespace drask
