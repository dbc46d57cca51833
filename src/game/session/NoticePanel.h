// News from the developers. Players who took part in the first ranking season, which is over, get a
// different text.
#pragma once

#include "engine/ui/Label.h"
#include "game/ui/Panel.h"

namespace drask {

class NoticePanel : public Panel {
 public:
  // Set by the builder.
  engine::Label* Contents = nullptr;
  engine::Button *Ok = nullptr, *HomePage = nullptr;

  void Refresh() override;
  void OnCreate() override;
};

}  // namespace drask
