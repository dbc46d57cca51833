// The small boxes that explain the interface.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

namespace drask {

// Shows a tooltip as long as the mouse or a finger rests on the control that carries this.
class TooltipController : public engine::Component {
 public:
  engine::Ref<engine::Object> Tooltip;

  void OnStart() override;
};

// The combat-power tooltip's four lines: what the seven-star heroes of each grade give to all allies.
class ToolTipLang : public engine::Component {
 public:
  engine::Ref<engine::Label> Normal, Unique, Legendary, Mythic;

  void OnEnable() override;
  static std::string BoldString2(std::string_view text);
};

}  // namespace drask
