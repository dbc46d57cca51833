// Places the player's units as the save record has them: after loading, and when a battle away from the
// castle begins or ends.
#pragma once

#include "engine/object/World.h"

namespace drask {

class TroopLayout {
 public:
  static TroopLayout& Instance() { return engine::World::Value<TroopLayout>(); }

  void InitFrontTroop();  // places the soldiers after a save record has been loaded
  // Places all units again, as the castle or a battle away from it requires. The troop on the walls stays.
  void convertingFrontTroops();
  void convertingFrontTroopsHeroOnly();  // only heroes and souls
};

}  // namespace drask
