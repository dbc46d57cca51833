// A switch with two states.
#pragma once

#include "engine/ui/Signal.h"
#include "engine/ui/Widget.h"

namespace engine {

class Toggle : public WidgetPart {
 public:
  Toggle() { isTouchable = true; }

  Signal<bool> onChanged;  // called only when the state has changed

  void SetOn(bool on) {
    if (Change(on_, on)) onChanged.Call(on);
  }

  bool HandlesPress() const override { return true; }
  void OnRelease(glm::vec2, bool inside) override {
    if (inside) Interface::Instance()->RunPressWithSound([this] { SetOn(!on_); });
  }
  void Paint(Painter& painter) override;

 private:
  bool on_ = false;
};

}  // namespace engine
