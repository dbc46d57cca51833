// Town defense: its days, its guards and statues, and what a won day pays.
#pragma once

#include "engine/object/World.h"
#include "game/core/Formations.h"
#include "game/stats/GuardLevels.h"

namespace drask {

class TdManager : public engine::Component, public GuardLevels {
 public:
  static TdManager* Instance() { return engine::World::Single<TdManager>("TdManager"); }

  std::array<Post, 6> tdPositions{};  // where the town's party stands

  engine::Ref<engine::Object> TdBuildingContainer;  // the town's defensive buildings, which enemies attack

  std::function<void()> TdClear;  // pays a won day; set by the mode
  int getHiddenHero1 = 0;         // 1 once the hidden hero is unlocked
};

}  // namespace drask
