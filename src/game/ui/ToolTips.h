// Shows a small box that explains a control, as long as the mouse is over the control or a finger presses it.
#pragma once

#include "engine/ui/Button.h"

namespace drask {

class TooltipController : public engine::Component {
 public:
  engine::Ref<engine::Object> Tooltip;

  void OnStart() override;
};

}  // namespace drask
