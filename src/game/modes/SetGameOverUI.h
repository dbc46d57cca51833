// The panel after a lost battle: start again, or look at the market first.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

namespace drask {

class SetGameOverUI : public engine::Component {
 public:
  engine::Label *Title = nullptr, *ADgameOverRewardValue = nullptr;
  // packageButton leads to the market; ADRestartBtn shows an advertisement, which pays ADgameOverRewardValue.
  engine::Button *packageButton = nullptr, *RestartBtn = nullptr, *ADRestartBtn = nullptr;

  void Refresh();  // each time the panel opens

 private:
  static void Restart();
  static void GoToMarket();
};

}  // namespace drask
