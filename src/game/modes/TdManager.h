// Town defense: its days, its guards and statues, and what a won day pays.
#pragma once

#include "engine/object/World.h"
#include "game/modes/GuardLevels.h"

namespace drask {

class TdManager : public engine::Component, public GuardLevels {
 public:
  static TdManager* Instance() { return engine::World::Single<TdManager>("TdManager"); }

  engine::Ref<engine::Object> TdBuildingContainer;  // the town's defensive buildings, which enemies attack
};

}  // namespace drask
