#include "engine/ui/Interface.h"

#include "engine/look/Camera.h"
#include "engine/sound/AudioChannel.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Selectable.h"
#include "engine/ui/Widget.h"

namespace engine {
namespace {

constexpr float kTapReach = 12;  // canvas units a finger may slip and still tap
constexpr double kDoubleClickSeconds = 1.0 / 3;
constexpr double kReactionSeconds = 2 * kDoubleClickSeconds;  // until a player reacts to what has changed

PaintRect Intersection(const PaintRect& a, const PaintRect& b) {
  const float left = std::max(a.x, b.x), top = std::max(a.y, b.y);
  return {left, top, std::max(0.0f, std::min(a.x + a.width, b.x + b.width) - left),
          std::max(0.0f, std::min(a.y + a.height, b.y + b.height) - top)};
}

}  // namespace

struct Interface::Shown {
  WidgetPart* part;
  PaintRect rect, clip;
  float unit, alpha;
  size_t firstItem = 0;  // on the picture
};

// How canvas units below one point of the tree turn into pixels.
struct Interface::View {
  Area area;
  glm::vec2 shift;
  float unit;
  float alpha;
  PaintRect clip;

  PaintRect ToPixels(const Area& at) const {
    return {shift.x + at.min.x * unit, shift.y - at.max.y * unit, at.Size().x * unit, at.Size().y * unit};
  }
};

struct Interface::TopCanvas {
  Object* object;
  View view;  // of its parent
};

Interface::Interface() = default;
Interface::~Interface() = default;

void Interface::SetScreen(glm::vec2 pixels) {
  if (pixels == screen_ || pixels.x < 1 || pixels.y < 1) return;
  screen_ = pixels;
  MarkChanged();
}

float Interface::Unit() const { return std::min(screen_.x / kReference.x, screen_.y / kReference.y); }
glm::vec2 Interface::CanvasSize() const { return screen_ / Unit(); }

glm::vec2 Interface::ToCanvas(glm::vec2 position) const {
  return glm::vec2(position.x, screen_.y - position.y) / Unit();
}

glm::vec2 Interface::ToScreen(glm::vec2 point) const {
  return {point.x * Unit(), screen_.y - point.y * Unit()};
}

std::optional<Ray> Interface::ScreenRay(glm::vec2 position) const {
  const std::vector<Camera*> cameras = ActiveCameras(object->world);
  if (cameras.empty()) return std::nullopt;
  return cameras.front()->RayThrough(position, screen_);
}

void Interface::Gather() {
  if (gathered_ == changes_) return;
  shown_.clear();
  onTop_.clear();
  std::stable_sort(canvases_.begin(), canvases_.end(),
                   [](const Canvas* a, const Canvas* b) { return a->order < b->order; });
  for (size_t i = 0; i < canvases_.size(); ++i) {
    Object* above = canvases_[i]->object->Parent();
    if (!above || !above->GetInParents<Canvas>()) GatherCanvas(*canvases_[i]);
  }
  for (size_t i = 0; i < onTop_.size(); ++i) {
    // At its place in its parent, but drawn above everything.
    const auto [object, view] = onTop_[i];
    GatherTree(*object, object->Get<Widget>(), view);
  }
  gathered_ = changes_;
}

void Interface::GatherCanvas(Canvas& canvas) {
  if (!canvas.object->IsActive()) return;
  const PaintRect all{0, 0, screen_.x, screen_.y};
  GatherTree(*canvas.object, {{{0, 0}, CanvasSize()}, {0, screen_.y}, Unit(), 1, all});
}

void Interface::GatherTree(Object& object, const View& outer) {
  auto* widget = object.Get<Widget>();
  if (!widget || !widget->canvas_ || !widget->canvas_->liesOnTop) return GatherTree(object, widget, outer);
  View unclipped = outer;
  unclipped.clip = {0, 0, screen_.x, screen_.y};
  onTop_.push_back({&object, unclipped});
}

void Interface::GatherTree(Object& object, Widget* widget, const View& outer) {
  View view = outer;
  if (widget) {
    if (widget->canvas_ && !widget->canvas_->enabled()) return;
    view.area = widget->BoundsIn(outer.area);
    const glm::vec2 pivot = view.area.At(widget->placement_.pivot);
    const glm::vec2 move = widget->offset_ + pivot * (1 - widget->zoom_);
    view.shift += glm::vec2(move.x, -move.y) * outer.unit;
    view.unit *= widget->zoom_;
    view.alpha *= widget->alpha_;
    if (view.alpha <= 0) return;

    for (WidgetPart* part : widget->parts_) part->Arrange(view.area);
    view.area = widget->BoundsIn(outer.area);  // a layout may grow with its items
    const PaintRect rect = view.ToPixels(view.area);
    for (WidgetPart* part : widget->parts_)
      if (part->enabled()) shown_.push_back({part, rect, view.clip, view.unit, view.alpha});
    if (widget->clipsChildren) view.clip = Intersection(view.clip, rect);
  }
  for (size_t i = 0; i < object.ChildCount(); ++i)
    if (object.Child(i)->IsActiveSelf()) GatherTree(*object.Child(i), view);
}

const PaintList& Interface::Picture() {
  if (painted_ == changes_) return picture_;
  Gather();
  picture_.Clear();
  for (Shown& shown : shown_) {
    shown.firstItem = picture_.items.size();
    if (shown.clip.width <= 0 || shown.clip.height <= 0) continue;
    Painter painter{picture_, shown.rect, shown.clip, shown.unit, shown.alpha};
    shown.part->Paint(painter);
  }
  painted_ = changes_;
  return picture_;
}

const WidgetPart& Interface::PartOfItem(size_t item) const {
  return *std::prev(std::ranges::upper_bound(shown_, item, {}, &Shown::firstItem))->part;
}

WidgetPart* Interface::PartAt(glm::vec2 position) {
  Gather();
  for (size_t i = shown_.size(); i-- > 0;) {
    const Shown& shown = shown_[i];
    if (shown.part->catchesTouches && shown.rect.Contains(position) && shown.clip.Contains(position))
      return shown.part;
  }
  return nullptr;
}

bool Interface::IsOverInterface(glm::vec2 position) {
  if (position == kNowhere) return true;
  Gather();
  for (size_t i = shown_.size(); i-- > 0;) {
    const Shown& shown = shown_[i];
    if (shown.part->catchesTouches && shown.part->countsAsInterface && shown.rect.Contains(position) &&
        shown.clip.Contains(position))
      return true;
  }
  return false;
}

bool Interface::IsShown(const WidgetPart& part) {
  Gather();
  return std::any_of(shown_.begin(), shown_.end(), [&](const Shown& shown) { return shown.part == &part; });
}

// Whether a finger that is lifted here is still on the pressed part or a child of it, such as a dot, with
// nothing above. A pressed button shrinks: the finger's position is scaled with it.
bool Interface::IsInside(const WidgetPart& part, glm::vec2 position) {
  Gather();
  const auto shown = std::ranges::find(shown_, &part, &Shown::part);
  if (shown == shown_.end()) return false;
  const Widget& widget = part.OwnWidget();
  const PaintRect& rect = shown->rect;
  const glm::vec2 pivot = widget.GetPlacement().pivot;
  const glm::vec2 fixed(rect.x + rect.width * pivot.x, rect.y + rect.height * (1 - pivot.y));
  return PressTarget(PartAt(glm::mix(fixed, position, std::min(widget.Zoom(), 1.0f)))) == &part;
}

const Finger* Interface::FindFinger(int index) const {
  for (const Finger& finger : fingers_)
    if (finger.index == index) return &finger;
  return nullptr;
}

// The part itself or the nearest one around it that takes presses.
WidgetPart* Interface::PressTarget(WidgetPart* hit) const {
  for (Object* at = hit ? hit->object : nullptr; at; at = at->Parent()) {
    auto* widget = at->Get<Widget>();
    if (!widget) continue;
    for (WidgetPart* part : widget->parts_)
      if (part->IsActiveAndEnabled() && part->TakesPress()) return part;
  }
  return nullptr;
}

// Notes what a finger goes down on. False for quick further clicks that would hit something else: many people
// click everything twice, and don't mean what the first click has opened or uncovered. After kReactionSeconds
// every click counts again.
bool Interface::AcceptTouch(glm::vec2 position) {
  const double now = object->world.clock.realNow;
  const bool isQuick = now - lastTouch_.at <= kDoubleClickSeconds &&
                       now - lastTouch_.acceptedAt <= kReactionSeconds &&
                       glm::distance(position, lastTouch_.position) <= kTapReach * Unit();
  WidgetPart* part = PartAt(position);
  if (WidgetPart* target = PressTarget(part)) part = target;
  const bool isSame =
      part ? lastTouch_.part.Get() == part && lastTouch_.showCount == part->ShowCount() : lastTouch_.isWorld;
  lastTouch_.at = now;
  lastTouch_.position = position;
  if (isQuick && !isSame) return false;
  lastTouch_.acceptedAt = now;
  lastTouch_.isWorld = !part;
  lastTouch_.part = part;
  lastTouch_.showCount = part ? part->ShowCount() : 0;
  return true;
}

void Interface::BackKey() {
  lastTouch_ = {};  // clicks with a key between them are no double click
  onBack.Call();
}

void Interface::FingerDown(int index, glm::vec2 position) {
  if (FindFinger(index)) FingerUp(index, position);
  if (!AcceptTouch(position)) return;
  const bool over = IsOverInterface(position);
  const Finger finger{index, position, position, over, over};
  fingers_.push_back(finger);
  onFingerDown.Call(finger);

  WidgetPart* target = PressTarget(PartAt(position));
  if (!target) return;
  const bool isHeld = IsHeld(*target);
  presses_.push_back({index, isHeld ? nullptr : target});
  if (!isHeld) target->OnPress(ToCanvas(position));
}

// A joystick or a list follows the first finger on it, and ignores others.
bool Interface::IsHeld(const WidgetPart& part) const {
  return std::ranges::any_of(presses_, [&](const Press& press) { return press.part.Get() == &part; });
}

void Interface::FingerMove(int index, glm::vec2 position) {
  const auto found =
      std::find_if(fingers_.begin(), fingers_.end(), [&](auto& f) { return f.index == index; });
  if (found == fingers_.end()) return;
  found->position = position;
  found->isOverInterface = IsOverInterface(position);
  const Finger finger = *found;
  if (glm::distance(position, finger.start) > kTapReach * Unit()) lastTouch_ = {};  // a drag is no click
  onFingerDrag.Call(finger);
  for (size_t i = 0; i < presses_.size(); ++i) {
    if (presses_[i].finger != index) continue;
    MaybeScroll(presses_[i], finger);
    if (WidgetPart* part = presses_[i].part) part->OnDrag(ToCanvas(position));
    return;
  }
}

// A list takes the drag over from the button on which it began.
void Interface::MaybeScroll(Press& press, const Finger& finger) {
  if (press.isScroll || !press.part || press.part->KeepsDrag()) return;
  if (glm::length(finger.position - finger.start) < kTapReach * Unit()) return;
  auto* list = press.part->object->GetInParents<ScrollView>();
  if (!list || !list->IsActiveAndEnabled()) return;
  press.isScroll = true;
  if (press.part.Get() == list) return;
  press.part->OnRelease(ToCanvas(finger.position), false);
  press.part = IsHeld(*list) ? nullptr : list;
  if (press.part) list->OnPress(ToCanvas(finger.start));
}

void Interface::FingerUp(int index, glm::vec2 position) {
  const auto found =
      std::find_if(fingers_.begin(), fingers_.end(), [&](auto& f) { return f.index == index; });
  if (found == fingers_.end()) return;
  Finger finger = *found;
  fingers_.erase(found);
  finger.position = position;
  finger.isOverInterface = IsOverInterface(position);
  onFingerUp.Call(finger);

  const auto press =
      std::find_if(presses_.begin(), presses_.end(), [&](auto& p) { return p.finger == index; });
  if (press == presses_.end()) return finger.startedOverInterface ? void() : Tap(finger);
  const Ref<WidgetPart> part = press->part;
  presses_.erase(press);
  if (part && part->IsActiveAndEnabled()) part->OnRelease(ToCanvas(position), IsInside(*part, position));
}

void Interface::ReleaseFingers() {
  while (!fingers_.empty()) FingerUp(fingers_.back().index, kNowhere);
}

void Interface::Tap(const Finger& finger) {
  if (finger.isOverInterface || glm::length(finger.position - finger.start) > kTapReach * Unit()) return;
  const std::vector<Camera*> cameras = ActiveCameras(object->world);
  Selectable* chosen = cameras.empty() ? nullptr : Selectable::At(*cameras.front(), screen_, finger.position);
  Select(chosen && chosen->IsActiveAndEnabled() ? chosen : nullptr);
}

void Interface::Select(Selectable* chosen) {
  const Ref<Object> before = std::exchange(selected_, Ref<Object>(chosen ? chosen->object : nullptr));
  if (before && before.Get() != selected_.Get()) before->Get<Selectable>()->onDeselect.Call();
  if (selected_ && !chosen->onSelect.IsEmpty()) RunPress([chosen] { chosen->onSelect.Call(); });
}

void Interface::RunPress(const std::function<void()>& press) {
  const uint64_t before = AudioChannel::startedSounds;
  press();
  if (AudioChannel::startedSounds == before) onSilentPress.Call();
}

void Interface::Hover(glm::vec2 position) {
  Pointer::Instance()->position = position;
  WidgetPart* over = PressTarget(PartAt(position));
  if (over == hovered_.Get()) return;
  if (hovered_) hovered_->OnHover(false);
  hovered_ = over;
  if (over) over->OnHover(true);
}

void Interface::Wheel(glm::vec2 position, float notches) {
  WidgetPart* hit = PartAt(position);
  for (Object* at = hit ? hit->object : nullptr; at; at = at->Parent()) {
    auto* widget = at->Get<Widget>();
    if (!widget) continue;
    for (WidgetPart* part : widget->parts_)
      if (part->IsActiveAndEnabled() && part->OnWheel(notches)) return;
  }
}

}  // namespace engine
