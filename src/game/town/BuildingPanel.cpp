#include "game/town/BuildingPanel.h"

#include "engine/object/Show.h"
#include "game/core/GameSignals.h"
#include "game/core/NumberFormats.h"
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"
#include "game/town/BuildingOptions.h"
#include "game/town/Mine.h"
#include "game/town/TownBuildings.h"
#include "game/town/Vault.h"
#include "game/ui/CameraViews.h"
#include "game/ui/Dialogs.h"

namespace drask {

using namespace engine;

namespace {

void ShowOption(const BuildingPanel::OptionRow& row) {
  const BuildingOption& option = *row.option;
  const bool isMaxLevel = option.Level() >= option.maxLevel, isOpen = option.IsOpen();
  row.description->SetText(option.Description());
  row.level->SetText(option.StatusText());
  Show(row.buy, isOpen && !isMaxLevel);
  row.buy->object->GetInChildren<Label>()->SetText(option.PriceOrWaitText());
  // Some options open only on a later day, whatever the building's level.
  const bool isTooEarly = option.IsStoreProduct() && option.StoreAvailability().IsTooEarly();
  row.requiredLevel->SetText(isTooEarly ? option.PriceOrWaitText() : fmt::format("Lv. {}", option.opensAt));
  Show(row.requiredLevel->object->Parent(), !isOpen && !isMaxLevel);
}

}  // namespace

void BuildingPanel::OnCreate() {
  Panel::OnCreate();
  for (const OptionRow& row : rows)
    row.buy->Bind([this, option = row.option] {
      SoundManager::Instance()->SPlayUI();
      option->Buy();
      Refresh();
    });
  upgrade->Bind([this] {
    TownBuildings::Instance().UpgradeBuilding(building);
    Refresh();
  });
  RefreshAfter(GameSignals::Instance().upgradesChanged);
  RefreshAfter(GameSignals::Instance().storeOffersChanged);
}

void BuildingPanel::OnFrame() {
  Panel::OnFrame();
  if (building != drask::building::Vault) return;
  const int mithril = Vault::Instance()->storageMithril;
  if (std::exchange(shownMithril_, mithril) != mithril) Refresh();
}

void BuildingPanel::Back() {
  Dialogs::Instance().CloseUI(object);
  CameraViews::Instance().GlideToTown();
}

Price BuildingPanel::UpgradePrice() const {
  const BuildingData& data = TownBuildings::Instance().buildingData[building];
  return {Currency::Mithril, data.cost * data.level * data.level};
}

void BuildingPanel::Refresh() {
  const Lang& lang = Lang::Get();
  TownBuildings& town = TownBuildings::Instance();
  const BuildingData& data = town.buildingData[building];
  const bool isMaxLevel = data.level >= town.MaxLevelOf(building);
  title->SetText(lang.BuildingName(building));
  level->SetText(isMaxLevel ? lang.MaxLevel() : fmt::format("Lv. {}", data.level));
  Show(upgrade->object->Parent(), !isMaxLevel);
  upgrade->object->GetInChildren<Label>()->SetText(NumberFormats::DisplayNumberShort(UpgradePrice().amount));
  for (const OptionRow& row : rows) ShowOption(row);
  if (vaultAdvice) Show(vaultAdvice, !town.Owns(building::Vault));
  if (!income) return;
  Mine::Instance().OutputMithrilCal();
  income->SetText(NumberFormats::DisplayMithrilFormat(static_cast<float>(Mine::Instance().outputMithril)));
}

}  // namespace drask
