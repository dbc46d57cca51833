#include "game/town/TownBuildings.h"

#include "engine/object/Show.h"
#include "engine/ui/Selectable.h"
#include "game/core/GameSignals.h"
#include "game/core/Price.h"
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"
#include "game/town/AdEnergyHandler.h"
#include "game/town/BuildingInfo.h"
#include "game/town/GetPriceBuilding.h"
#include "game/town/Mine.h"
#include "game/town/TownPanels.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kBuildSeconds = 1, kEffectSeconds = 2;

Routine UpdateModelLater(Ref<BuildingInfo> info) {
  co_await Seconds(kBuildSeconds);
  if (info) info->UpdateModel();
}

// Shows one of a building's effects for a moment.
Routine BuildEffect(Ref<Object> Effect) {
  Show(Effect);
  co_await Seconds(kEffectSeconds);
  Hide(Effect);
}

void PlayEffects(const BuildingInfo& info, int count) {
  for (int i = 0; i < count; ++i)
    if (Object* effect = info.object->Child(info.firstEffect + i)) Routines::Run(BuildEffect(effect));
}

}  // namespace

void BuildingInfo::UpdateModel() {
  constexpr int kSiteParts = 2;  // children 0 and 1
  for (int i = 0; i <= m_maxLevel + 1; ++i)
    Show(object->Child(i), m_isHave ? i == m_level + 1 : i < kSiteParts);
  if (m_isHave) Hide(alert);
}

BuildingInfo* TownBuildings::InfoOf(int buildingIdx) const {
  const Object* model = Buildings[buildingIdx];
  return model ? model->Get<BuildingInfo>() : nullptr;
}

int TownBuildings::MaxLevelOf(int buildingIdx) const {
  const BuildingInfo* info = InfoOf(buildingIdx);
  return info ? info->m_maxLevel : 1;
}

// The base class, through which lower layers ask what the player owns.
OwnedBuildings& OwnedBuildings::Instance() { return TownBuildings::Instance(); }

void TownBuildings::InitBuildings() {
  for (int i = 0; i < kTownBuildings; ++i) {
    BuildingInfo* info = InfoOf(i);
    if (!info) continue;
    BuildingData& saved = buildingData.Items()[i];
    info->m_buildingIdx = i;
    info->cost = saved.cost;
    info->m_isHave = saved.isHave;
    if (saved.isHave) saved.level = std::min(saved.level, std::max(info->m_maxLevel, 1));
    info->m_level = saved.level;
    info->UpdateModel();
  }
  NameBuildings();
}

void TownBuildings::NameBuildings() {
  for (int i = 0; i < kTownBuildings; ++i) {
    BuildingInfo* info = InfoOf(i);
    if (!info) continue;
    info->m_buildingname = Lang::Get().BuildingName(i);
    if (auto* sign = info->object->Get<GetPriceBuilding>()) sign->UpdateTexts();
  }
}

// Called again when the scene is rebuilt: replaces the earlier handlers.
void TownBuildings::WireBuildings() {
  for (int i = 0; i < kTownBuildings; ++i) {
    auto* selectable = Buildings[i] ? Buildings[i]->Get<Selectable>() : nullptr;
    if (!selectable) continue;
    selectable->onSelect.Clear();
    selectable->onSelect.Add([this, i] { SelectBuilding(i); });
  }
}

void TownBuildings::EnableBuildings(bool inPeace) const {
  for (int i = 0; i < kTownBuildings; ++i) {
    if (!Buildings[i]) continue;
    if (auto* selectable = Buildings[i]->Get<Selectable>()) selectable->SetEnabled(inPeace);
    Show(Buildings[i], inPeace || Owns(i));
  }
}

void TownBuildings::PointOut(int buildingIdx) const {
  if (const BuildingInfo* info = InfoOf(buildingIdx)) Show(info->alert);
}

void TownBuildings::SelectBuilding(int buildingIdx) {
  if (Owns(buildingIdx)) TownPanels::Instance().OpenBuildingPanel(buildingIdx);
  else TownPanels::Instance().OfferBuilding(buildingIdx);
}

void TownBuildings::PurchaseBuilding(int buildingIdx) {
  BuildingData& saved = buildingData.Items()[buildingIdx];
  if (saved.isHave) return;
  // The spear camp is free: its cost counts only for upgrades.
  if (buildingIdx != building::SpearCamp && !Pay({Currency::Mithril, saved.cost})) return;
  saved.isHave = true;
  saved.level = 1;
  SoundManager::Instance()->SPlayHouseBuild();
  if (BuildingInfo* info = InfoOf(buildingIdx)) {
    info->m_isHave = true;
    info->m_level = 1;
    Routines::Run(UpdateModelLater(info));
    PlayEffects(*info, 1);
  }
  Mine& mine = Mine::Instance();
  if (buildingIdx == building::Mine) {
    mine.MinerLevel = std::max(mine.MinerLevel, 1);
    mine.OutputMithrilCal();
    AdEnergyHandler::Instance()->BeginMining();
  }
  if (buildingIdx == building::Vault) mine.StorageLevel = std::max(mine.StorageLevel, 1);
  GameSignals::Instance().upgradesChanged.Call();
}

void TownBuildings::UpgradeBuilding(int buildingIdx) {
  BuildingInfo* info = InfoOf(buildingIdx);
  if (!info || !info->m_isHave || info->m_level >= info->m_maxLevel) return;
  if (!Pay({Currency::Mithril, info->cost * info->m_level * info->m_level})) return;
  buildingData.Items()[buildingIdx].level = ++info->m_level;
  Routines::Run(UpdateModelLater(info));
  SoundManager::Instance()->SPlayBuildUp();
  PlayEffects(*info, info->upgradeEffectCount);
  GameSignals::Instance().upgradesChanged.Call();
}

}  // namespace drask
