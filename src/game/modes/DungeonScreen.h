// The text over the field that names the dungeon, the floor and the battle on that floor.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Label.h"

namespace drask {

class DungeonScreen : public engine::Component {
 public:
  static DungeonScreen* Instance() { return engine::World::Single<DungeonScreen>("DungeonScreen"); }

  // Set by the builder.
  engine::Object* DgNum = nullptr;
  engine::Label* DgNumText = nullptr;  // "CRYPT 3 - 1"; a siege shows its level there
};

}  // namespace drask
