// Spawns the player's army when the scene starts, and announces each change of a hero, tower or soul.
#pragma once

#include "engine/object/World.h"

namespace drask {

class TroopManager : public engine::Component {
 public:
  static TroopManager* Instance() { return engine::World::Single<TroopManager>("TroopManager"); }

  void OnCreate() override;
  // Spawns the army, except the front troop: UIManager spawns it when the interface is complete.
  void OnStart() override;
};

}  // namespace drask
