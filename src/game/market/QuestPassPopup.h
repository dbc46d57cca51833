// Offers the quest pass to who would take a reward twice.
#pragma once

#include "engine/ui/Label.h"
#include "game/ui/Panel.h"

namespace drask {

class QuestPassPopup : public Panel {
 public:
  // Set by the builder.
  engine::Button* buyBtn = nullptr;
  engine::Label* QuestPassItemPrice2 = nullptr;  // or from when it can be had

  void Refresh() override;
  void OnCreate() override;
};

}  // namespace drask
