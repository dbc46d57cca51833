// The panel of a building that the player owns: its level, the price of the next level, and what it sells.
#pragma once

#include "engine/ui/Label.h"
#include "game/core/Price.h"
#include "game/ui/Panel.h"

namespace drask {

struct BuildingOption;

class BuildingPanel : public Panel {
 public:
  struct OptionRow {
    const BuildingOption* option;
    engine::Label *description, *level;
    engine::Button* buy;
    // Shown instead of the button while the option is locked: the level that the building needs ("Lv. 5"), or
    // the day from which the option can be bought ("Day 700").
    engine::Label* requiredLevel;
  };

  int building = 0;
  engine::Label *title = nullptr, *level = nullptr;
  engine::Label* income = nullptr;        // the mine's mithril per minute
  engine::Object* vaultAdvice = nullptr;  // suggests a vault while the player has none
  engine::Button* upgrade = nullptr;
  std::vector<OptionRow> rows;

  Price UpgradePrice() const;
  void Refresh() override;
  void Back() override;  // also moves the camera back to the town
  void OnCreate() override;
  void OnFrame() override;  // updates the vault's mithril

 private:
  int shownMithril_ = 0;
};

}  // namespace drask
