// The panel after a lost battle. It leads home, or to the market.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

namespace drask {

class SetGameOverUI : public engine::Component {
 public:
  engine::Label *Title = nullptr, *ADgameOverRewardValue = nullptr;
  // All three leave the battle. `packageButton` also opens the market; it is shown only while a package there
  // is free. ADRestartBtn also pays mithril for watching an advertisement.
  engine::Button *packageButton = nullptr, *RestartBtn = nullptr, *ADRestartBtn = nullptr;

  void Refresh();  // each time the panel opens

 private:
  static void Restart();
  static void GoToMarket();
};

}  // namespace drask
