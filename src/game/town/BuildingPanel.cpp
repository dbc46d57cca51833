#include "game/town/BuildingPanel.h"

#include "engine/object/Show.h"
#include "game/core/GameManager.h"
#include "game/services/SoundManager.h"
#include "game/town/BuildingOptions.h"
#include "game/ui/UIManager.h"

namespace drask {

using namespace engine;

namespace {

void RenderRow(const BuildingPanel::Row& row) {
  const BuildingOption& option = *row.option;
  const bool isComplete = option.Level() >= option.mostLevels, isOpen = option.IsOpen();
  row.description->SetText(option.Description());
  row.level->SetText(option.Progress());
  Show(row.buy, isOpen && !isComplete);
  row.buy->object->GetInChildren<Label>()->SetText(option.PriceText());
  row.state->SetText(fmt::format("Lv. {}", option.opensAt));
  Show(row.state->object->Parent(), !isOpen && !isComplete);
}

}  // namespace

void BuildingPanel::Open() {
  for (const Row& row : rows)
    row.buy->Bind([this, option = row.option] {
      SoundManager::Instance()->SPlayUI();
      option->Buy();
      Render();
    });
  upgrade->Bind([this] {
    GameManager::Instance()->UpgradeBuilding(building);
    Render();
  });
  close->Bind([this] {
    SoundManager::Instance()->SPlayUI();
    UIManager::Instance()->CloseUI(object);
    UIManager::Instance()->StepToTown();
  });
  Render();
  Show(object);
}

void BuildingPanel::Render() {
  const Lang& lang = Lang::Get();
  const GameManager* game = GameManager::Instance();
  const BuildingData& home = game->buildingData[building];
  const bool isComplete = home.level >= game->MostLevels(building);
  title->SetText(lang.BuildingName(building));
  level->SetText(isComplete ? lang.MaxLevel() : fmt::format("Lv. {}", home.level));
  Show(upgrade->object->Parent(), !isComplete);
  upgrade->object->GetInChildren<Label>()->SetText(
      GameManager::DisplayNumberShort(home.cost * home.level * home.level));
  for (const Row& row : rows) RenderRow(row);
}

}  // namespace drask
