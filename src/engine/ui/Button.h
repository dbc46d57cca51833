// A widget to press. Its listeners may clear and rebind the button while they run.
#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Signal.h"

namespace engine {

class Button : public WidgetPart {
 public:
  Signal<> onClick;
  // onPressBegin: a finger touches the button. onPressEnd: the finger is lifted or drags a list, or the
  // button is hidden.
  Signal<> onPressBegin, onPressEnd;

  Signal<bool> onHover;  // the mouse enters (true) or leaves the button

  void AddListener(std::function<void()> listener) { onClick.Add(std::move(listener)); }
  void RemoveAllListeners() { onClick.Clear(); }
  // Replaces what the button did before.
  void Bind(std::function<void()> listener);

  void SetInteractable(bool on);
  bool IsInteractable() const { return isInteractable_; }
  bool IsHovered() const { return isHovered_; }

  // Shows this tab as the selected one among its siblings; `false`: none of them is.
  void Select(bool on = true);
  bool IsSelected() const { return isSelected_; }
  bool isTab = false;  // is selected when pressed

  void Click();  // like a press: does nothing while the button is disabled or not interactable

  bool HandlesPress() const override { return true; }
  void OnPress(glm::vec2 point) override;
  void OnRelease(glm::vec2 point, bool isInside) override;
  void OnHover(bool isOver) override;
  void OnEnable() override;
  void OnDisable() override;
  void OnStoreInitialValues() override;
  void OnReuse() override;

 private:
  void UpdateAppearance();

  bool isInteractable_ = true, initiallyInteractable_ = true;
  bool isSelected_ = false, isPressed_ = false, isHovered_ = false;
  std::array<Signal<>, 3> initialListeners_;  // of onClick, onPressBegin and onPressEnd
};

}  // namespace engine
