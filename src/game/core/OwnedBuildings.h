// The saved data of the town's ten buildings: which of them the player owns, and their levels.
#pragma once

#include "engine/object/Object.h"
#include "game/core/ValueRecords.h"

namespace drask {

namespace building {
constexpr int Archery = 0, SpearCamp = 1, ShieldCamp = 2, CavalryCamp = 3, Mine = 4, Vault = 5, Smith = 6,
              Mage = 7, Market = 8, TowerShop = 9;
}  // namespace building

class OwnedBuildings {
 public:
  static OwnedBuildings& Instance();

  SharedList<BuildingData> buildingData;
  std::array<engine::Ref<engine::Object>, kTownBuildings> Buildings;  // the models in the town

  bool Owns(int buildingIdx) const { return buildingData[buildingIdx].isHave; }
};

}  // namespace drask
