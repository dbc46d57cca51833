#include "engine/ui/Joystick.h"

namespace engine {
namespace {

constexpr float kRadius = 80, kKnobRadius = 34;  // canvas units
constexpr float kDeadZone = 0.12f;               // fraction of the radius
// Where the idle stick is drawn, from the area's lower left corner.
constexpr glm::vec2 kRestPosition{150, 150};

}  // namespace

glm::vec2 Joystick::Direction() const {
  if (isHeld_) return direction_;
  Interface* interface = Interface::Instance();
  if (!interface || !IsActiveAndEnabled()) return glm::vec2(0);
  const float length = glm::length(interface->directionKeys);
  return length > 1 ? interface->directionKeys / length : interface->directionKeys;
}

Area Joystick::RestingArea() const {
  const glm::vec2 middle = OwnWidget().Bounds().min + kRestPosition;
  return {middle - kRadius, middle + kRadius};
}

void Joystick::HandleReset() {
  const bool wasHeld = std::exchange(isHeld_, false);
  direction_ = glm::vec2(0);
  RequestRedraw();
  if (wasHeld) onEnd.Call();
}

void Joystick::OnPress(glm::vec2 point) {
  isHeld_ = true;
  centre_ = point;
  direction_ = glm::vec2(0);
  RequestRedraw();
  onBegin.Call();
}

void Joystick::OnDrag(glm::vec2 point) {
  if (!isHeld_) return;
  const glm::vec2 offset = (point - centre_) / kRadius;
  const float length = glm::length(offset);
  Change(direction_, length < kDeadZone ? glm::vec2(0) : offset / std::max(1.0f, length));
}

void Joystick::OnDisable() {
  HandleReset();
  WidgetPart::OnDisable();
}

void Joystick::Paint(Painter& painter) {
  const Area area = OwnWidget().Bounds();
  const glm::vec2 centre = (isHeld_ ? centre_ : area.min + kRestPosition) - area.min;
  const float canvasUnit = painter.canvasUnit;
  const glm::vec2 paintedCentre(painter.rect.x + centre.x * canvasUnit,
                                painter.rect.y + painter.rect.height - centre.y * canvasUnit);
  const auto disc = [&](glm::vec2 discCentre, float radius, Colour fill, Colour edge) {
    PaintBox box;
    box.rect = {discCentre.x - radius * canvasUnit, discCentre.y - radius * canvasUnit,
                2 * radius * canvasUnit, 2 * radius * canvasUnit};
    box.top = box.bottom = fill;
    box.corner = radius * canvasUnit;
    box.border = 3 * canvasUnit;
    box.borderColour = edge;
    painter.Box(std::move(box));
  };
  const float opacity = isHeld_ ? 1 : 0.6f;
  disc(paintedCentre, kRadius, Colour(0x15121f, 0.35f * opacity), Colour(0xffffff, 0.4f * opacity));
  disc(paintedCentre + glm::vec2(direction_.x, -direction_.y) * kRadius * canvasUnit, kKnobRadius,
       Colour(0xfff4dc, 0.85f * opacity), Colour(0x5a4630, 0.8f * opacity));
}

}  // namespace engine
