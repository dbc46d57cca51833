#include "game/ui/TooltipController.h"

namespace drask {

void TooltipController::OnStart() {
  auto* control = object->Get<engine::Button>();
  if (!control) control = &object->Add<engine::Button>();
  const auto show = [this](bool on) {
    if (Tooltip) Tooltip->SetActive(on);
  };
  control->onPressBegin.Add(object, [=] { show(true); });
  control->onHover.Add(object, show);
  // After a press, the tooltip stays only while the mouse is over a control without an action, such as a
  // question mark.
  control->onPressEnd.Add(object, [=] { show(control->IsHovered() && control->onClick.IsEmpty()); });
}

}  // namespace drask
