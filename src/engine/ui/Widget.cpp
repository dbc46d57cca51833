#include "engine/ui/Widget.h"

namespace engine {
namespace place {

Placement At(glm::vec2 anchor, glm::vec2 position, glm::vec2 size) {
  return {anchor, anchor, anchor, position, size};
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
  if (auto* widget = object.Get<Widget>()) return *widget;
  return object.Add<Widget>(place::Fill());
}

void Widget::SetPlacement(const Placement& placement) {
  if (placement_ == placement) return;
  placement_ = placement;
  RequestRedraw();
}

void Widget::SetPosition(glm::vec2 position) {
  Placement placement = placement_;
  placement.position = position;
  SetPlacement(placement);
}

void Widget::SetSize(glm::vec2 size) {
  Placement placement = placement_;
  placement.size = size;
  SetPlacement(placement);
}

void Widget::SetAnchors(glm::vec2 min, glm::vec2 max) {
  Placement placement = placement_;
  placement.anchorMin = min;
  placement.anchorMax = max;
  SetPlacement(placement);
}

void Widget::SetAnimationOffset(glm::vec2 offset) {
  if (std::exchange(animationOffset_, offset) != offset) RequestRedraw();
}

void Widget::SetZoom(float zoom) {
  if (std::exchange(zoom_, zoom) != zoom) RequestRedraw();
}

void Widget::SetAlpha(float alpha) {
  if (std::exchange(alpha_, alpha) != alpha) RequestRedraw();
}

void Widget::OnReuse() {
  placement_ = initialValues_;
  animationOffset_ = glm::vec2(0);
  zoom_ = alpha_ = 1;
}

Area Widget::BoundsIn(const Area& parent) const {
  const glm::vec2 anchorMin = parent.PointAt(placement_.anchorMin),
                  anchorMax = parent.PointAt(placement_.anchorMax);
  const glm::vec2 size = anchorMax - anchorMin + placement_.size;
  const glm::vec2 corner =
      anchorMin + (anchorMax - anchorMin) * placement_.pivot + placement_.position - size * placement_.pivot;
  return {corner, corner + size};
}

Area Widget::Bounds() const {
  for (Object* ancestor = object->Parent(); ancestor; ancestor = ancestor->Parent()) {
    auto* parentWidget = ancestor->Get<Widget>();
    if (!parentWidget) continue;
    const Area area = parentWidget->Bounds();
    const Placement placementBefore = parentWidget->placement_;
    for (WidgetPart* part : parentWidget->parts_) part->Arrange(area);
    // The parent's own placement changes if its layout grows with its items.
    return BoundsIn(parentWidget->placement_ == placementBefore ? area : parentWidget->Bounds());
  }
  Interface* interface = Interface::Instance();
  return BoundsIn({{0, 0}, interface ? interface->CanvasSize() : Interface::kMinCanvasSize});
}

PaintRect Painter::InsetRect(float margin) const {
  const float inset = margin * canvasUnit;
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
