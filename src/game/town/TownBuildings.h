// The ten buildings of the town. Each is bought once, and most can then be upgraded.
#pragma once

#include "engine/object/World.h"
#include "game/core/OwnedBuildings.h"

namespace drask {

class BuildingInfo;

class TownBuildings : public OwnedBuildings {
 public:
  static TownBuildings& Instance() { return engine::World::Value<TownBuildings>(); }

  int MaxLevelOf(int buildingIdx) const;
  void InitBuildings();  // makes the models show the saved state
  void WireBuildings();  // sets what a tap on them does
  void NameBuildings();  // in the player's language, also on the signs of the empty sites
  void PurchaseBuilding(int buildingIdx);
  void UpgradeBuilding(int buildingIdx);
  void PointOut(int buildingIdx) const;  // marks a building that a troop's next upgrade needs
  void SelectBuilding(int buildingIdx);  // a tap: opens the building's panel, or offers to buy the building

  // During town defense, buildings can't be tapped and empty sites are hidden.
  void OffBuildingTD() const { EnableBuildings(false); }
  void OnBuildingTD() const { EnableBuildings(true); }

 private:
  BuildingInfo* InfoOf(int buildingIdx) const;
  void EnableBuildings(bool inPeace) const;
};

}  // namespace drask
