#include "engine/ui/ScrollView.h"

#include "engine/object/World.h"

namespace engine {
namespace {

constexpr float kWheelStep = 90;       // canvas units per notch
constexpr float kSlowingRate = 4.5f;   // per second
constexpr float kRestSpeed = 5;        // canvas units a second; anything slower stops
constexpr float kThumbGripWidth = 14;  // wider than the drawn thumb, so that it is easy to grab

}  // namespace

void ScrollView::OnCreate() {
  WidgetPart::OnCreate();
  OwnWidget().clipsChildren = true;
  Content();  // creates the content, if it doesn't exist yet
}

Widget& ScrollView::Content() {
  if (!content_) content_ = object->FindChild("Content");
  if (!content_) {
    content_ = &object->AddChild("Content");
    content_->Add<Widget>(place::At(place::TopLeft, {0, 0}, {100, 100}));
  }
  return Widget::Of(*content_);
}

glm::vec2 ScrollView::Overflow() {
  return glm::max(Content().BoundsIn(OwnWidget().Bounds()).Size() - OwnWidget().Bounds().Size(),
                  glm::vec2(0));
}

void ScrollView::SetContentPosition(glm::vec2 position) {
  // The content must still cover the whole view, whatever anchors it has.
  Widget& content = Content();
  const Area view = OwnWidget().Bounds();
  const glm::vec2 oldPosition = content.Position();
  content.SetPosition(position);
  const Area contentArea = content.BoundsIn(view);
  const glm::vec2 overflow = Overflow();
  glm::vec2 shift(0);
  if (isHorizontal)
    shift.x = std::clamp(contentArea.min.x, view.min.x - overflow.x, view.min.x) - contentArea.min.x;
  if (isVertical)
    shift.y = std::clamp(contentArea.max.y, view.max.y, view.max.y + overflow.y) - contentArea.max.y;
  content.SetPosition({isHorizontal ? position.x + shift.x : oldPosition.x,
                       isVertical ? position.y + shift.y : oldPosition.y});
  if (content.Position() != oldPosition) onScrolled.Call();
}

void ScrollView::SetNormalizedPosition(float position) {
  const Area view = OwnWidget().Bounds();
  const Area contentArea = Content().BoundsIn(view);
  const glm::vec2 overflow = Overflow();
  glm::vec2 shift(0);
  if (isVertical) shift.y = view.max.y + overflow.y * (1 - position) - contentArea.max.y;
  if (isHorizontal) shift.x = view.min.x - overflow.x * (isVertical ? 0 : position) - contentArea.min.x;
  StopMoving();
  SetContentPosition(Content().Position() + shift);
}

float ScrollView::NormalizedPosition() {
  const Area view = OwnWidget().Bounds();
  const Area contentArea = Content().BoundsIn(view);
  const glm::vec2 overflow = Overflow();
  if (isVertical) return overflow.y > 0 ? 1 - (contentArea.max.y - view.max.y) / overflow.y : 1;
  return overflow.x > 0 ? (view.min.x - contentArea.min.x) / overflow.x : 0;
}

bool ScrollView::HasThumb() { return isVertical && !isHorizontal && Overflow().y >= 1; }

float ScrollView::ThumbLength() {
  const float height = OwnWidget().Bounds().Size().y;
  return std::max(30.0f, height * height / (height + Overflow().y));
}

void ScrollView::MoveThumb(float top) {
  const Area view = OwnWidget().Bounds();
  const float thumbTravel = std::max(1.0f, view.Size().y - ThumbLength());
  SetNormalizedPosition(1 - std::clamp((view.max.y - top) / thumbTravel, 0.0f, 1.0f));
}

void ScrollView::OnPress(glm::vec2 point) {
  isPressed_ = true;
  lastPoint_ = point;
  dragSinceLastFrame_ = velocity_ = glm::vec2(0);
  const Area view = OwnWidget().Bounds();
  const float top = view.max.y - (view.Size().y - ThumbLength()) * (1 - NormalizedPosition());
  pointerToThumbTop_ = top - point.y;
  isThumbHeld_ = HasThumb() && point.x > view.max.x - kThumbGripWidth && pointerToThumbTop_ >= 0 &&
                 pointerToThumbTop_ <= ThumbLength();
}

void ScrollView::OnDrag(glm::vec2 point) {
  if (isThumbHeld_) return MoveThumb(point.y + pointerToThumbTop_);
  dragSinceLastFrame_ += point - lastPoint_;
  SetContentPosition(Content().Position() + point - lastPoint_);
  lastPoint_ = point;
}

bool ScrollView::OnWheel(float notches) {
  const glm::vec2 step =
      isVertical ? glm::vec2(0, -notches * kWheelStep) : glm::vec2(notches * kWheelStep, 0);
  StopMoving();
  SetContentPosition(Content().Position() + step);
  return true;
}

void ScrollView::OnFrame() {
  // A view that has grown may reach past the end of the content.
  const glm::vec2 size = OwnWidget().Bounds().Size();
  if (std::exchange(size_, size) != size) SetContentPosition(Content().Position());
  const float seconds = object->world.clock.realDelta;
  if (seconds <= 0) return;
  if (isPressed_) {
    velocity_ = glm::mix(velocity_, dragSinceLastFrame_ / seconds, 0.5f);
    dragSinceLastFrame_ = glm::vec2(0);
  } else if (glm::length(velocity_) > kRestSpeed) {
    SetContentPosition(Content().Position() + velocity_ * seconds);
    velocity_ *= std::exp(-kSlowingRate * seconds);
  }
}

// Otherwise the list would still be moving when it is shown again.
void ScrollView::OnDisable() {
  StopMoving();
  WidgetPart::OnDisable();
}

// The scroll bar's thumb; there is no track.
void ScrollView::Paint(Painter& painter) {
  if (!HasThumb()) return;
  const float length = ThumbLength();
  const float top = (OwnWidget().Bounds().Size().y - length) * (1 - NormalizedPosition());
  PaintBox thumb;
  thumb.rect = {painter.rect.x + painter.rect.width - 6 * painter.canvasUnit,
                painter.rect.y + top * painter.canvasUnit, 4 * painter.canvasUnit,
                length * painter.canvasUnit};
  thumb.top = thumb.bottom = Colour(0xffffff, 0.35f);
  thumb.corner = 2 * painter.canvasUnit;
  painter.Box(std::move(thumb));
}

}  // namespace engine
