// Shows a tooltip as long as the mouse is over its control or a finger presses it. content/panels/Tooltips.h
// builds the tooltips.
#pragma once

#include "engine/ui/Button.h"

namespace drask {

class TooltipController : public engine::Component {
 public:
  engine::Ref<engine::Object> Tooltip;

  void OnStart() override;
};

}  // namespace drask
