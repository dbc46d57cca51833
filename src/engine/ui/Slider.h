// A bar with a value: for the player to drag, or just to show how full something is.
#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Signal.h"

namespace engine {

class Slider : public WidgetPart {
 public:
  // A slider that isn't interactable lets touches through to what lies behind it.
  explicit Slider(Colour fill = Colour(0xf2b441), bool isInteractable = false);

  Signal<float> onChanged;  // called only when the value has changed

  void SetValue(float value);  // clamped
  float Value() const { return value_; }
  void SetRange(float low, float high);
  float Max() const { return high_; }
  // How full the bar is, from 0 to 1.
  float FillFraction() const { return high_ > low_ ? (value_ - low_) / (high_ - low_) : 0; }
  bool wholeNumbers = false;
  bool isInteractable = false;

  bool HandlesPress() const override { return isInteractable; }
  bool PreventsParentScrolling() const override { return true; }
  void OnPress(glm::vec2 point) override { OnDrag(point); }
  void OnDrag(glm::vec2 point) override;
  void OnRelease(glm::vec2 /*point*/, bool inside) override {
    if (inside) Interface::Instance()->onClickSoundNeeded.Call();
  }
  void Paint(Painter& painter) override;
  void OnStoreInitialValues() override { initialOnChanged_ = onChanged; }
  void OnReuse() override { onChanged = initialOnChanged_; }

 private:
  float value_ = 0, low_ = 0, high_ = 1;
  Colour fill_;
  Signal<float> initialOnChanged_;
};

}  // namespace engine
