// Offers the quest pass when a player without it tries to claim a quest's doubled reward.
#pragma once

#include "engine/ui/Label.h"
#include "game/ui/Panel.h"

namespace drask {

class QuestPassPopup : public Panel {
 public:
  // Set by the builder.
  engine::Button* buyBtn = nullptr;
  engine::Label* QuestPassItemPrice2 = nullptr;  // the price, or from when on the pass can be bought

  void Refresh() override;
  void OnCreate() override;
};

}  // namespace drask
