// A window onto something larger: dragged, by the mark at its edge too, rolled with the wheel, and carried on
// by its own speed.
#pragma once

#include "engine/ui/Signal.h"
#include "engine/ui/Widget.h"

namespace engine {

class ScrollView : public WidgetPart {
 public:
  explicit ScrollView(bool isVertical = true, bool isHorizontal = false)
      : isVertical(isVertical), isHorizontal(isHorizontal) {
    catchesTouches = true;
  }

  bool isVertical, isHorizontal;
  Signal<> onScrolled;

  // The part that moves. Its anchored position may be set from outside; it stays inside the window.
  Widget& Content();
  void SetContentPosition(glm::vec2 position);
  // 1 is the top or the left end, as the last is 0.
  void SetNormalizedPosition(float position);
  float NormalizedPosition();
  void StopMoving() { speed_ = glm::vec2(0); }

  bool TakesPress() const override { return true; }
  bool KeepsDrag() const override { return true; }
  void OnPress(glm::vec2 point) override;
  void OnDrag(glm::vec2 point) override;
  void OnRelease(glm::vec2 /*point*/, bool /*inside*/) override { isHeld_ = false; }
  bool OnWheel(float notches) override;
  void OnCreate() override;
  void OnDisable() override;
  void OnFrame() override;
  void Paint(Painter& painter) override;

 private:
  glm::vec2 Room();  // how far the content reaches past the window
  bool HasMark();
  float MarkLength();
  void MoveMark(float top);

  Object* content_ = nullptr;
  glm::vec2 size_{0};  // of the window, in the last frame
  glm::vec2 held_{0}, moved_{0}, speed_{0};
  float grip_ = 0;  // from the mark's top to the finger that holds it
  bool isHeld_ = false, isMarkHeld_ = false;
};

}  // namespace engine
