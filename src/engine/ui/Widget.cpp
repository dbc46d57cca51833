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

void Widget::SetPlace(const Placement& where) {
  if (place_ == where) return;
  place_ = where;
  Changed();
}

void Widget::SetPosition(glm::vec2 position) {
  Placement next = place_;
  next.position = position;
  SetPlace(next);
}

void Widget::SetSize(glm::vec2 size) {
  Placement next = place_;
  next.size = size;
  SetPlace(next);
}

void Widget::SetAnchors(glm::vec2 min, glm::vec2 max) {
  Placement next = place_;
  next.anchorMin = min;
  next.anchorMax = max;
  SetPlace(next);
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
  place_ = authored_;
  offset_ = glm::vec2(0);
  zoom_ = alpha_ = 1;
}

Area Widget::BoundsIn(const Area& parent) const {
  const glm::vec2 low = parent.At(place_.anchorMin), high = parent.At(place_.anchorMax);
  const glm::vec2 size = high - low + place_.size;
  const glm::vec2 corner = low + (high - low) * place_.pivot + place_.position - size * place_.pivot;
  return {corner, corner + size};
}

Area Widget::Bounds() const {
  for (Object* at = object->Parent(); at; at = at->Parent()) {
    auto* above = at->Get<Widget>();
    if (!above) continue;
    const Area area = above->Bounds();
    const Placement before = above->place_;
    for (WidgetPart* part : above->parts_) part->Arrange(area);
    return BoundsIn(above->place_ == before ? area : above->Bounds());  // a layout may grow with its items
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

Widget& WidgetPart::GetWidget() const {
  if (!place_) place_ = &Widget::Of(*object);
  return *place_;
}

void WidgetPart::OnCreate() { GetWidget().parts_.push_back(this); }

void Canvas::OnCreate() {
  Widget::Of(*object).canvas_ = this;
  interface_ = Interface::Instance();
  if (interface_) interface_->canvases_.push_back(this);
}

void Canvas::OnDestroy() {
  if (interface_) std::erase(interface_->canvases_, this);
}

}  // namespace engine
