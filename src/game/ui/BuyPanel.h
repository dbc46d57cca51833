// The question before the store gives a product, and before BoxPanel buys a box for gems. There is only one
// panel: a new question replaces an open one, which then counts as declined.
#pragma once

#include "engine/ui/Label.h"
#include "game/ui/Panel.h"

namespace drask {

class BuyPanel : public Panel {
 public:
  engine::Label* BuyContents = nullptr;
  engine::Button *BuyAcceptBtn = nullptr, *BuyDenyBtn = nullptr;

  void Ask(std::string_view question, std::function<void()> onAccept);

  void OnCreate() override;  // makes the store ask through this panel
};

}  // namespace drask
