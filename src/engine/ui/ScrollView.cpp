#include "engine/ui/ScrollView.h"

#include "engine/object/World.h"

namespace engine {
namespace {

constexpr float kWheelStep = 90;      // canvas units a notch
constexpr float kSlowingRate = 4.5f;  // a second
constexpr float kRestSpeed = 5;
constexpr float kMarkReach = 14;  // from the window's edge: the mark is slim, a finger is not

}  // namespace

void ScrollView::OnCreate() {
  WidgetPart::OnCreate();
  Place().clipsChildren = true;
  Content();
}

Widget& ScrollView::Content() {
  if (!content_) content_ = object->FindChild("Content");
  if (!content_) {
    content_ = &object->AddChild("Content");
    content_->Add<Widget>(place::At(place::TopLeft, {0, 0}, {100, 100}));
  }
  return Widget::Of(*content_);
}

glm::vec2 ScrollView::Room() {
  return glm::max(Content().BoundsIn(Place().Bounds()).Size() - Place().Bounds().Size(), glm::vec2(0));
}

void ScrollView::SetContentPosition(glm::vec2 position) {
  // The window's area must stay covered on both sides, whatever anchors the content has.
  Widget& content = Content();
  const Area window = Place().Bounds();
  const glm::vec2 before = content.Position();
  content.SetPosition(position);
  const Area area = content.BoundsIn(window);
  const glm::vec2 room = Room();
  glm::vec2 shift(0);
  if (isHorizontal) shift.x = std::clamp(area.min.x, window.min.x - room.x, window.min.x) - area.min.x;
  if (isVertical) shift.y = std::clamp(area.max.y, window.max.y, window.max.y + room.y) - area.max.y;
  content.SetPosition(
      {isHorizontal ? position.x + shift.x : before.x, isVertical ? position.y + shift.y : before.y});
  if (content.Position() != before) onScrolled.Call();
}

void ScrollView::SetNormalizedPosition(float position) {
  const Area window = Place().Bounds();
  const Area area = Content().BoundsIn(window);
  const glm::vec2 room = Room();
  glm::vec2 shift(0);
  if (isVertical) shift.y = window.max.y + room.y * (1 - position) - area.max.y;
  if (isHorizontal) shift.x = window.min.x - room.x * (isVertical ? 0 : position) - area.min.x;
  StopMoving();
  SetContentPosition(Content().Position() + shift);
}

float ScrollView::NormalizedPosition() {
  const Area window = Place().Bounds();
  const Area area = Content().BoundsIn(window);
  const glm::vec2 room = Room();
  if (isVertical) return room.y > 0 ? 1 - (area.max.y - window.max.y) / room.y : 1;
  return room.x > 0 ? (window.min.x - area.min.x) / room.x : 0;
}

bool ScrollView::HasMark() { return isVertical && !isHorizontal && Room().y >= 1; }

float ScrollView::MarkLength() {
  const float height = Place().Bounds().Size().y;
  return std::max(30.0f, height * height / (height + Room().y));
}

void ScrollView::MoveMark(float top) {
  const Area window = Place().Bounds();
  const float way = std::max(1.0f, window.Size().y - MarkLength());
  SetNormalizedPosition(1 - std::clamp((window.max.y - top) / way, 0.0f, 1.0f));
}

void ScrollView::OnPress(glm::vec2 point) {
  isHeld_ = true;
  held_ = point;
  moved_ = speed_ = glm::vec2(0);
  const Area window = Place().Bounds();
  const float top = window.max.y - (window.Size().y - MarkLength()) * (1 - NormalizedPosition());
  grip_ = top - point.y;
  isMarkHeld_ = HasMark() && point.x > window.max.x - kMarkReach && grip_ >= 0 && grip_ <= MarkLength();
}

void ScrollView::OnDrag(glm::vec2 point) {
  if (isMarkHeld_) return MoveMark(point.y + grip_);
  moved_ += point - held_;
  SetContentPosition(Content().Position() + point - held_);
  held_ = point;
}

bool ScrollView::OnWheel(float notches) {
  const glm::vec2 step =
      isVertical ? glm::vec2(0, -notches * kWheelStep) : glm::vec2(notches * kWheelStep, 0);
  StopMoving();
  SetContentPosition(Content().Position() + step);
  return true;
}

void ScrollView::OnFrame() {
  // A window that has grown would reach past the end of what it shows.
  const glm::vec2 size = Place().Bounds().Size();
  if (std::exchange(size_, size) != size) SetContentPosition(Content().Position());
  const float seconds = object->world.clock.realDelta;
  if (seconds <= 0) return;
  if (isHeld_) {
    speed_ = glm::mix(speed_, moved_ / seconds, 0.5f);
    moved_ = glm::vec2(0);
  } else if (glm::length(speed_) > kRestSpeed) {
    SetContentPosition(Content().Position() + speed_ * seconds);
    speed_ *= std::exp(-kSlowingRate * seconds);
  }
}

// Whoever shows it again finds it at rest.
void ScrollView::OnDisable() {
  StopMoving();
  WidgetPart::OnDisable();
}

// A slim mark shows where the window stands.
void ScrollView::Paint(Painter& painter) {
  if (!HasMark()) return;
  const float length = MarkLength();
  const float way = (Place().Bounds().Size().y - length) * (1 - NormalizedPosition());
  PaintBox mark;
  mark.rect = {painter.rect.x + painter.rect.width - 6 * painter.unit, painter.rect.y + way * painter.unit,
               4 * painter.unit, length * painter.unit};
  mark.top = mark.bottom = Colour(0xffffff, 0.35f);
  mark.corner = 2 * painter.unit;
  painter.Box(std::move(mark));
}

}  // namespace engine
