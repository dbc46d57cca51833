// A second income, besides the mine's yield: while the game runs, the vault fills with as much mithril as the
// mine yields, up to its capacity. The player can harvest it at any time, also after a restart.
#pragma once

#include "engine/object/World.h"

namespace drask {

class Vault : public engine::Component {
 public:
  static Vault* Instance() { return engine::World::Single<Vault>("Vault"); }

  int storageMithril = 0;

  void StorageCal();  // restarts the routine that fills the vault
  void StopStorageCal();
  void HarvestMithril();

  void OnStart() override { StorageCal(); }

 private:
  engine::Routine storageCal();
  engine::RoutineHandle fillRoutine_;
};

}  // namespace drask
