#include "game/ui/ToolTips.h"

namespace drask {

void TooltipController::OnStart() {
  auto* control = object->Get<engine::Button>();
  if (!control) control = &object->Add<engine::Button>();
  const auto show = [this](bool on) {
    if (Tooltip) Tooltip->SetActive(on);
  };
  control->onPressBegin.Add(object, [=] { show(true); });
  control->onHover.Add(object, show);
  // A click on a question mark asks for the answer, which stays below the mouse.
  control->onPressEnd.Add(object, [=] { show(control->IsHovered() && control->onClick.IsEmpty()); });
}

}  // namespace drask
