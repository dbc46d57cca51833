// The joystick that moves a unit: its centre jumps to the point that the player touches. The direction keys
// move the unit, too.
#pragma once

#include "engine/ui/Signal.h"
#include "engine/ui/Widget.h"

namespace engine {

// Takes touches in its widget's whole area.
class Joystick : public WidgetPart {
 public:
  Joystick() {
    isTouchable = true;
    blocksTouchesToWorld = false;
  }

  // -1 … 1 on each axis, up and right positive; exactly 0 at rest.
  glm::vec2 Direction() const;
  Area RestingArea() const;  // where the joystick is drawn while no finger is on it
  void HandleReset();        // releases the stick, also while a finger is on it

  Signal<> onBegin, onEnd;

  bool HandlesPress() const override { return true; }
  bool PreventsParentScrolling() const override { return true; }
  void OnPress(glm::vec2 point) override;
  void OnDrag(glm::vec2 point) override;
  void OnRelease(glm::vec2 /*point*/, bool /*inside*/) override { HandleReset(); }
  void OnDisable() override;
  void Paint(Painter& painter) override;

 private:
  bool isHeld_ = false;
  glm::vec2 centre_{0}, direction_{0};
};

}  // namespace engine
