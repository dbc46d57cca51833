// Keeps the one save record: loads it, hands it to the managers, gathers it from them, and carries it between
// the local slots, their backups and the player's cloud.
#pragma once

#include "engine/object/World.h"

namespace drask {

class GameData;

class DataController : public engine::Component {
 public:
  static DataController* Instance() { return engine::World::Single<DataController>("DataController"); }
  int CreationOrder() const override { return -20; }  // before everyone who reads the record

  void LocalMainSave();
  void LocalAndCloudMainSave();
  void BackupSave();   // when a day past the twentieth begins
  void BackupSave2();  // when the box screen closes
};

}  // namespace drask
