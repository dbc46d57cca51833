// The ten buildings of the town, which are bought once and raised by level.
#pragma once

#include "engine/object/Object.h"
#include "game/core/ValueRecords.h"

namespace engine {
class Button;
}  // namespace engine

namespace drask {

class TownBuildings {
 public:
  SharedList<BuildingData> buildingData;
  std::array<engine::Ref<engine::Object>, kTownBuildings> Buildings;  // the models in the town
  engine::Ref<engine::Button> MageBuildingUpgradeBtn, ArcheryBuildingUpgradeBtn, SwordBuildingUpgradeBtn,
      CavalryBuildingUpgradeBtn, ShieldBuildingUpgradeBtn, MineBuildingUpgradeBtn, VaultBuildingUpgradeBtn;

  void InitBuildings();  // the models show the saved state
  void PurchaseBuilding(int buildingIdx);
  void UpgradeBuilding(int buildingIdx);
  void SelectBuilding(int buildingIdx);  // a tap: opens an owned building, offers another
};

}  // namespace drask
