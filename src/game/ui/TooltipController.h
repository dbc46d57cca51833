// Shows a tooltip while the mouse is over its control or a finger presses it. A click hides the tooltip if
// the control has an action. content/panels/Tooltips.h builds the tooltips.
#pragma once

#include "engine/ui/Button.h"

namespace drask {

class TooltipController : public engine::Component {
 public:
  engine::Ref<engine::Object> Tooltip;

  void OnStart() override;
};

}  // namespace drask
