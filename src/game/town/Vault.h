// While the game runs, the vault puts a little of the miners' work aside, up to its capacity. The player
// harvests it when he likes, after a restart too.
#pragma once

#include "engine/object/World.h"

namespace drask {

class Vault : public engine::Component {
 public:
  static Vault* Instance() { return engine::World::Single<Vault>("Vault"); }

  int storageMithril = 0;

  void StorageCal();  // begins anew
  void StopStorageCal();
  void HarvestMithril();

  void OnStart() override { StorageCal(); }

 private:
  engine::Routine storageCal();
  engine::RoutineHandle filling_;
};

}  // namespace drask
