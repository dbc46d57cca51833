// The panel after a lost battle: the player leaves the battle, or goes to the market.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

namespace drask {

class SetGameOverUI : public engine::Component {
 public:
  engine::Label *Title = nullptr, *ADgameOverRewardValue = nullptr;
  // `packageButton` opens the market; it shows while a package there is free. The others leave the
  // battle; ADRestartBtn also pays mithril for watching an advertisement.
  engine::Button *packageButton = nullptr, *RestartBtn = nullptr, *ADRestartBtn = nullptr;

  void Refresh();  // each time the panel opens

 private:
  static void Restart();
  static void GoToMarket();
};

}  // namespace drask
