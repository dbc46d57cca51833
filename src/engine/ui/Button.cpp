#include "engine/ui/Button.h"

#include "engine/ui/Interface.h"

namespace engine {
namespace {

constexpr float kHoverShade = 0.10f, kSelectedShade = 0.22f, kPressedShade = -0.18f, kOffShade = -0.45f;
constexpr float kPressedZoom = 0.96f, kOffAlpha = 0.75f;

}  // namespace

void Button::Bind(std::function<void()> listener) {
  RemoveAllListeners();
  AddListener(std::move(listener));
}

void Button::SetInteractable(bool on) {
  if (interactable_ == on) return;
  interactable_ = on;
  if (!on) pressed_ = false;
  UpdateLook();
}

void Button::Select(bool on) {
  if (Object* parent = object->Parent()) {
    for (Object* sibling : parent->Children()) {
      auto* other = sibling->Get<Button>();
      if (!other || other == this || !other->selected_) continue;
      other->selected_ = false;
      other->UpdateLook();
    }
  }
  selected_ = on;
  UpdateLook();
}

void Button::Click() {
  if (!interactable_ || !IsActiveAndEnabled()) return;
  if (isTab) Select();
  onClick.Call();
}

void Button::OnPress(glm::vec2) {
  if (!interactable_) return;
  pressed_ = true;
  UpdateLook();
  onPressBegin.Call();
}

void Button::OnRelease(glm::vec2, bool inside) {
  if (!std::exchange(pressed_, false)) return;
  UpdateLook();
  onPressEnd.Call();
  if (inside && !onClick.IsEmpty()) Interface::Instance()->RunPress([this] { Click(); });
}

void Button::OnHover(bool over) {
  if (std::exchange(hovered_, over) != over) onHover.Call(over);
  UpdateLook();
}

void Button::OnEnable() {
  pressed_ = hovered_ = false;
  UpdateLook();
  WidgetPart::OnEnable();
}

void Button::OnDisable() {
  if (std::exchange(hovered_, false)) onHover.Call(false);
  if (std::exchange(pressed_, false)) onPressEnd.Call();
  WidgetPart::OnDisable();
}

void Button::UpdateLook() {
  // A button without listeners, as on a card that only shows something, doesn't react.
  const bool reacts = !onClick.IsEmpty() || !onPressBegin.IsEmpty();
  const bool isPressed = pressed_ && reacts;
  float shade = 0;
  if (selected_) shade = kSelectedShade;
  if (hovered_ && reacts) shade += kHoverShade;
  if (isPressed) shade = kPressedShade;
  if (!interactable_) shade = kOffShade;
  if (auto* image = object->Get<Image>()) image->SetShade(shade);
  OwnWidget().SetZoom(isPressed ? kPressedZoom : 1);
  OwnWidget().SetAlpha(interactable_ ? 1 : kOffAlpha);
}

void Button::OnRemember() {
  templateValues_ = {onClick, onPressBegin, onPressEnd};
  authoredInteractable_ = interactable_;
}

void Button::OnReuse() {
  onClick = templateValues_[0];
  onPressBegin = templateValues_[1];
  onPressEnd = templateValues_[2];
  interactable_ = authoredInteractable_;
  selected_ = pressed_ = hovered_ = false;
}

}  // namespace engine
