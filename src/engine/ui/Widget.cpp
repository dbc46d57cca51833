#include "engine/ui/Widget.h"

namespace engine {
namespace place {

Placement At(glm::vec2 anchor, glm::vec2 offset, glm::vec2 size) {
  return {anchor, anchor, anchor, offset, size};
}

Placement Fill(float left, float bottom, float right, float top) {
  return {
      {0, 0}, {1, 1}, {0.5f, 0.5f}, {(left - right) / 2, (bottom - top) / 2}, {-left - right, -bottom - top}};
}

Placement Box(float x, float y, float width, float height) {
  return {TopLeft, TopLeft, TopLeft, {x, -y}, {width, height}};
}

}  // namespace place

Widget& Widget::Of(Object& object) {
  if (auto* found = object.Get<Widget>()) return *found;
  return object.Add<Widget>(place::Fill());
}

void Widget::SetPlacement(const Placement& where) {
  if (placement_ == where) return;
  placement_ = where;
  Changed();
}

void Widget::SetPosition(glm::vec2 position) {
  Placement next = placement_;
  next.position = position;
  SetPlacement(next);
}

void Widget::SetSize(glm::vec2 size) {
  Placement next = placement_;
  next.size = size;
  SetPlacement(next);
}

void Widget::SetAnchors(glm::vec2 min, glm::vec2 max) {
  Placement next = placement_;
  next.anchorMin = min;
  next.anchorMax = max;
  SetPlacement(next);
}

void Widget::SetOffset(glm::vec2 offset) {
  if (std::exchange(offset_, offset) != offset) Changed();
}

void Widget::SetZoom(float zoom) {
  if (std::exchange(zoom_, zoom) != zoom) Changed();
}

void Widget::SetAlpha(float alpha) {
  if (std::exchange(alpha_, alpha) != alpha) Changed();
}

void Widget::OnReuse() {
  placement_ = templateValues_;
  offset_ = glm::vec2(0);
  zoom_ = alpha_ = 1;
}

Area Widget::BoundsIn(const Area& parent) const {
  const glm::vec2 low = parent.At(placement_.anchorMin), high = parent.At(placement_.anchorMax);
  const glm::vec2 size = high - low + placement_.size;
  const glm::vec2 corner =
      low + (high - low) * placement_.pivot + placement_.position - size * placement_.pivot;
  return {corner, corner + size};
}

Area Widget::Bounds() const {
  for (Object* at = object->Parent(); at; at = at->Parent()) {
    auto* above = at->Get<Widget>();
    if (!above) continue;
    const Area area = above->Bounds();
    const Placement before = above->placement_;
    for (WidgetPart* part : above->parts_) part->Arrange(area);
    // A layout may grow with its items.
    return BoundsIn(above->placement_ == before ? area : above->Bounds());
  }
  Interface* interface = Interface::Instance();
  return BoundsIn({{0, 0}, interface ? interface->CanvasSize() : Interface::kReference});
}

PaintRect Painter::Inner(float margin) const {
  const float inset = margin * unit;
  return {rect.x + inset, rect.y + inset, rect.width - 2 * inset, rect.height - 2 * inset};
}

void Painter::Box(PaintBox box) const {
  box.top = Faded(box.top);
  box.bottom = Faded(box.bottom);
  box.borderColour = Faded(box.borderColour);
  list.Add(std::move(box), clip);
}

void Painter::Text(PaintText text) const {
  text.colour = Faded(text.colour);
  text.outlineColour = Faded(text.outlineColour);
  list.Add(std::move(text), clip);
}

Widget& WidgetPart::OwnWidget() const {
  if (!widget_) widget_ = &Widget::Of(*object);
  return *widget_;
}

void WidgetPart::OnCreate() { OwnWidget().parts_.push_back(this); }

void Canvas::OnCreate() {
  Widget::Of(*object).canvas_ = this;
  interface_ = Interface::Instance();
  if (interface_) interface_->canvases_.push_back(this);
}

void Canvas::OnDestroy() {
  if (interface_) std::erase(interface_->canvases_, this);
}

}  // namespace engine
