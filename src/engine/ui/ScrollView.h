// A scrollable area: its content moves with a drag, the scroll bar and the wheel, and slows down after a
// quick drag.
#pragma once

#include "engine/ui/Signal.h"
#include "engine/ui/Widget.h"

namespace engine {

class ScrollView : public WidgetPart {
 public:
  explicit ScrollView(bool isVertical = true, bool isHorizontal = false)
      : isVertical(isVertical), isHorizontal(isHorizontal) {
    isTouchable = true;
  }

  bool isVertical, isHorizontal;
  Signal<> onScrolled;

  // The content, which moves in the area. SetContentPosition never scrolls past its ends.
  Widget& Content();
  void SetContentPosition(glm::vec2 position);
  // 1 is the top, or the right end of a horizontal list.
  void SetNormalizedPosition(float position);
  float NormalizedPosition();
  void StopMoving() { velocity_ = glm::vec2(0); }

  bool HandlesPress() const override { return true; }
  bool PreventsParentScrolling() const override { return true; }
  void OnPress(glm::vec2 point) override;
  void OnDrag(glm::vec2 point) override;
  void OnRelease(glm::vec2 /*point*/, bool /*inside*/) override { isPressed_ = false; }
  bool OnWheel(float notches) override;
  void OnCreate() override;
  void OnDisable() override;
  void OnFrame() override;
  void Paint(Painter& painter) override;

 private:
  glm::vec2 Overflow();  // how much larger the content is than the area
  bool HasThumb();
  float ThumbLength();
  void MoveThumb(float top);

  Object* content_ = nullptr;
  glm::vec2 size_{0};  // of the area, in the last frame
  glm::vec2 lastPoint_{0}, dragSinceLastFrame_{0}, velocity_{0};
  float pointerToThumbTop_ = 0;  // distance while the pointer drags the thumb
  bool isPressed_ = false, isThumbHeld_ = false;
};

}  // namespace engine
