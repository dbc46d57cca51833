#include "engine/ui/Button.h"

#include "engine/ui/Interface.h"

namespace engine {
namespace {

// A shade above 0 makes the button lighter, one below 0 darker.
constexpr float kHoverShade = 0.10f, kSelectedShade = 0.22f, kPressedShade = -0.18f, kDisabledShade = -0.45f;
constexpr float kPressedZoom = 0.96f, kDisabledAlpha = 0.75f;

}  // namespace

void Button::Bind(std::function<void()> listener) {
  RemoveAllListeners();
  AddListener(std::move(listener));
}

void Button::SetInteractable(bool on) {
  if (isInteractable_ == on) return;
  isInteractable_ = on;
  if (!on) isPressed_ = false;
  UpdateAppearance();
}

void Button::Select(bool on) {
  if (Object* parent = object->Parent()) {
    for (Object* sibling : parent->Children()) {
      auto* other = sibling->Get<Button>();
      if (!other || other == this || !other->isSelected_) continue;
      other->isSelected_ = false;
      other->UpdateAppearance();
    }
  }
  isSelected_ = on;
  UpdateAppearance();
}

void Button::Click() {
  if (!isInteractable_ || !IsActiveAndEnabled()) return;
  if (isTab) Select();
  onClick.Call();
}

void Button::OnPress(glm::vec2) {
  if (!isInteractable_) return;
  isPressed_ = true;
  UpdateAppearance();
  onPressBegin.Call();
}

void Button::OnRelease(glm::vec2, bool isInside) {
  if (!std::exchange(isPressed_, false)) return;
  UpdateAppearance();
  onPressEnd.Call();
  if (isInside && !onClick.IsEmpty()) Interface::Instance()->RunPressWithSound([this] { Click(); });
}

void Button::OnHover(bool isOver) {
  if (std::exchange(isHovered_, isOver) != isOver) onHover.Call(isOver);
  UpdateAppearance();
}

void Button::OnEnable() {
  isPressed_ = isHovered_ = false;
  UpdateAppearance();
  WidgetPart::OnEnable();
}

void Button::OnDisable() {
  if (std::exchange(isHovered_, false)) onHover.Call(false);
  if (std::exchange(isPressed_, false)) onPressEnd.Call();
  WidgetPart::OnDisable();
}

void Button::UpdateAppearance() {
  // A button without listeners, as on a card that only shows something, doesn't react.
  const bool reacts = !onClick.IsEmpty() || !onPressBegin.IsEmpty();
  const bool looksPressed = isPressed_ && reacts;
  float shade = 0;
  if (isSelected_) shade = kSelectedShade;
  if (isHovered_ && reacts) shade += kHoverShade;
  if (looksPressed) shade = kPressedShade;
  if (!isInteractable_) shade = kDisabledShade;
  if (auto* image = object->Get<Image>()) image->SetShade(shade);
  OwnWidget().SetZoom(looksPressed ? kPressedZoom : 1);
  OwnWidget().SetAlpha(isInteractable_ ? 1 : kDisabledAlpha);
}

void Button::OnStoreInitialValues() {
  initialListeners_ = {onClick, onPressBegin, onPressEnd};
  initiallyInteractable_ = isInteractable_;
}

void Button::OnReuse() {
  onClick = initialListeners_[0];
  onPressBegin = initialListeners_[1];
  onPressEnd = initialListeners_[2];
  isInteractable_ = initiallyInteractable_;
  isSelected_ = isPressed_ = isHovered_ = false;
}

}  // namespace engine
