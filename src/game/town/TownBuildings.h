// The ten buildings of the town, which are bought once and raised by level.
#pragma once

#include "engine/object/Object.h"
#include "game/core/ValueRecords.h"

namespace drask {

class BuildingInfo;

namespace building {
constexpr int Archery = 0, SpearCamp = 1, ShieldCamp = 2, CavalryCamp = 3, Mine = 4, Vault = 5, Smith = 6,
              Mage = 7, Market = 8, TowerShop = 9;
}  // namespace building

class TownBuildings {
 public:
  static TownBuildings& Instance();

  SharedList<BuildingData> buildingData;
  std::array<engine::Ref<engine::Object>, kTownBuildings> Buildings;  // the models in the town

  bool Owns(int buildingIdx) const { return buildingData[buildingIdx].isHave; }
  int MostLevels(int buildingIdx) const;
  void InitBuildings();  // the models show the saved state
  void NameBuildings();  // in the player's language, also on the signs of the empty sites
  void PurchaseBuilding(int buildingIdx);
  void UpgradeBuilding(int buildingIdx);
  void PointOut(int buildingIdx) const;  // a troop waits for it
  void SelectBuilding(int buildingIdx);  // a tap: opens an owned building, offers another

 protected:
  void WireBuildings();

 private:
  BuildingInfo* InfoOf(int buildingIdx) const;
};

}  // namespace drask
