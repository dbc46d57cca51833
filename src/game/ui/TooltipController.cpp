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
  // A control without an action, such as a question mark, keeps its tooltip while the mouse is over it.
  control->onPressEnd.Add(object, [=] { show(control->IsHovered() && control->onClick.IsEmpty()); });
}

}  // namespace drask
