// The town's panels: one offers a building that is not owned, with its price and requirements; the others
// belong to the owned buildings.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/core/Price.h"
#include "game/core/ValueRecords.h"
#include "game/ui/SceneRefs.h"

namespace drask {

class BuildingPanel;

class TownPanels : public SceneRefs<TownPanels> {
 public:
  static TownPanels& Instance() { return engine::World::Value<TownPanels>(); }

  SceneRef<engine::Object> PurchaseBuildingPanel{this, "PurchaseBuildingPanel"},
      BuildingRequirement{this, "BuildingRequirement"}, BuildingPriceIcon{this, "BuildingPriceIcon"};
  SceneRef<engine::Label> BuildingTitle{this, "BuildingTitle"}, BuildingPrice{this, "BuildingPrice"},
      BuildingTooltip{this, "BuildingTooltip"}, BuildingRequirementText{this, "BuildingRequirementText"};
  SceneRef<engine::Image> BuildingPicture{this, "BuildingPicture"};
  SceneRef<engine::Button> BuyBuildingBtn{this, "BuyBuildingBtn"},
      BuildingCancelBtn{this, "BuildingCancelBtn"};

  // Offers a building that is not owned.
  void OfferBuilding(int buildingIdx);
  Price offeredPrice;  // of that building
  // Opens the panel of an owned building.
  void OpenBuildingPanel(int buildingIdx);
  static const char* PictureOf(int buildingIdx);

  std::array<engine::Ref<BuildingPanel>, kTownBuildings>
      BuildingPanels;  // null for smith, market and tower shop, which have other panels

  bool isAutoHarvestPurchased = false, isNewAccount = false;  // isNewAccount is saved, but without effect
};

}  // namespace drask
