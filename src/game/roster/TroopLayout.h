// Places the units at the castle as the save record has them: at the start, and when the mode changes.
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
