#include "game/town/TownPanels.h"

#include "game/core/NumberFormats.h"
#include "game/core/PlayerProgress.h"
#include "game/core/ShowText.h"
#include "game/items/SmithPanel.h"
#include "game/market/MarketPanel.h"
#include "game/roster/TowerShopPanel.h"
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"
#include "game/text/TextRef.h"
#include "game/town/BuildingInfo.h"
#include "game/town/BuildingPanel.h"
#include "game/town/TownBuildings.h"
#include "game/ui/CameraViews.h"
#include "game/ui/Dialogs.h"
#include "game/ui/Panel.h"

namespace drask {

using namespace engine;

namespace {

// What the panel says about a building, and what is required to buy it.
struct Offer {
  const char* picture;
  SoundClips::Clip SoundClips::*sound;  // played when its panel opens
  TextRef description;
  int neededBuilding = -1;  // must be owned first; -1: none
  TextRef buildingNotice{};
  // The level of the castle or of a troop. It must be higher than `levelToExceed`.
  int PlayerProgress::*checkedLevel = nullptr;
  int levelToExceed = 0;
  TextRef levelNotice{};
};

const std::array<Offer, kTownBuildings> kOffers{{
    {"bow-arrow", &SoundClips::ArcheryPanel, &Lang::ArcherBuildingTooltip, building::SpearCamp,
     &Lang::AlertSpearmenCamp},
    {"spears", &SoundClips::SpearPanel, &Lang::SpearmanBuildingTooltip},
    {"checked-shield", &SoundClips::ShieldPanel, &Lang::ShieldmanBuildingTooltip, building::SpearCamp,
     &Lang::AlertSpearmenCamp, &PlayerProgress::frontTroopLevel, 60, &Lang::AlertTankerTroop85},
    {"cavalry", &SoundClips::CavalryPanel, &Lang::CavalryBuildingTooltip, building::ShieldCamp,
     &Lang::AlertShieldmenCamp, &PlayerProgress::frontTroopLevel, 174, &Lang::AlertTankerTroop175},
    {"mining", &SoundClips::MinePanel, &Lang::MineBuildingTooltip},
    {"locked-chest", &SoundClips::VaultPanel, &Lang::VaultBuildingTooltip, building::Mine, &Lang::AlertMine},
    {"anvil", &SoundClips::SmithPanel, &Lang::SmithBuildingTooltip},
    {"wizard-staff", &SoundClips::MagePanel, &Lang::MageBuildingTooltip, building::Archery,
     &Lang::AlertArcherGuild, &PlayerProgress::castleTroopLevel, 130, &Lang::AlertArcherTroop132},
    {"shop", &SoundClips::MarketPanel, nullptr},
    {"watchtower", &SoundClips::TowerPanel, &Lang::TowerBuildingTooltip, -1, nullptr,
     &PlayerProgress::castleLevel, 167, &Lang::AlertCastle169},
}};

// The first requirement that is not met; empty when the building can be bought.
std::string MissingRequirement(const Offer& offer) {
  if (offer.neededBuilding >= 0 && !TownBuildings::Instance().Owns(offer.neededBuilding))
    return offer.buildingNotice();
  if (offer.checkedLevel && PlayerProgress::Instance().*offer.checkedLevel <= offer.levelToExceed)
    return offer.levelNotice();
  return {};
}

}  // namespace

void TownPanels::OfferBuilding(int buildingIdx) {
  const Offer& offer = kOffers[buildingIdx];
  const Lang& lang = Lang::Get();
  const bool isFree = buildingIdx == building::SpearCamp;
  const int cost = TownBuildings::Instance().buildingData[buildingIdx].cost;
  offeredPrice = {Currency::Mithril, isFree ? 0 : cost};
  ShowText(BuildingTitle, lang.BuildingName(buildingIdx));
  ShowText(BuildingPrice, isFree ? lang.Free() : lang.Price() + " : " + NumberFormats::DisplayCurrency(cost));
  Show(BuildingPriceIcon, !isFree);
  ShowText(BuildingTooltip, offer.description ? offer.description() : std::string());
  if (BuildingPicture) BuildingPicture->SetSprite(offer.picture);

  const std::string missingRequirement = MissingRequirement(offer);
  ShowText(BuildingRequirementText, missingRequirement);
  Show(BuildingRequirement, !missingRequirement.empty());
  if (BuyBuildingBtn) {
    BuyBuildingBtn->SetInteractable(missingRequirement.empty());
    BuyBuildingBtn->Bind([this, buildingIdx] {
      Hide(PurchaseBuildingPanel);
      TownBuildings::Instance().PurchaseBuilding(buildingIdx);
    });
  }
  if (BuildingCancelBtn) BuildingCancelBtn->Bind([this] { Hide(PurchaseBuildingPanel); });
  Show(BuildingCancelBtn);
  // SmithPanel can open this panel, too: Panel::Open puts it in front.
  if (Panel* panel = PurchaseBuildingPanel ? PurchaseBuildingPanel->Get<Panel>() : nullptr) panel->Open();
}

const char* TownPanels::PictureOf(int buildingIdx) { return kOffers[buildingIdx].picture; }

void TownPanels::OpenBuildingPanel(int buildingIdx) {
  if (buildingIdx == building::TowerShop) return PanelOf<TowerShopPanel>()->Open();
  if (buildingIdx == building::Smith) return PanelOf<SmithPanel>()->Open();
  SoundManager* sound = SoundManager::Instance();
  sound->PanelSound(sound->*kOffers[buildingIdx].sound, /*volume=*/1);
  if (buildingIdx == building::Market) return PanelOf<MarketPanel>()->OpenTab(MarketTab::Packages);
  BuildingPanel* panel = BuildingPanels[buildingIdx];
  if (!panel) return Dialogs::Instance().AlertTextShow(Lang::Get().BuildingName(buildingIdx));
  const Object* model = TownBuildings::Instance().Buildings[buildingIdx];
  if (model) CameraViews::Instance().MoveToTargetCam(model->Get<BuildingInfo>()->cameraAnchor);
  panel->Open();
}

}  // namespace drask
