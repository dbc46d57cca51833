// The ten buildings of the town, which are bought once and raised by level.
#pragma once

#include "engine/object/World.h"
#include "game/core/OwnedBuildings.h"

namespace drask {

class BuildingInfo;

class TownBuildings : public OwnedBuildings {
 public:
  static TownBuildings& Instance() { return engine::World::Value<TownBuildings>(); }

  int MostLevels(int buildingIdx) const;
  void InitBuildings();  // the models show the saved state
  void WireBuildings();  // to who taps them
  void NameBuildings();  // in the player's language, also on the signs of the empty sites
  void PurchaseBuilding(int buildingIdx);
  void UpgradeBuilding(int buildingIdx);
  void PointOut(int buildingIdx) const;  // a troop waits for it
  void SelectBuilding(int buildingIdx);  // a tap: opens an owned building, offers another

  // While the town is fought for nobody enters a building, and the empty sites are out of the way.
  void OffBuildingTD() const { SwitchBuildings(false); }
  void OnBuildingTD() const { SwitchBuildings(true); }

 private:
  BuildingInfo* InfoOf(int buildingIdx) const;
  void SwitchBuildings(bool inPeace) const;
};

}  // namespace drask
