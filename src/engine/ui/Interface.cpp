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

struct Interface::ShownPart {
  WidgetPart* part;
  PaintRect rect, clip;
  float canvasUnit, alpha;
  size_t firstItem = 0;  // index of this part's first item in the picture
};

// How the children of one object are drawn. Converts canvas units to pixels.
struct Interface::View {
  Area area;
  glm::vec2 shift;  // the pixel where the canvas's point {0, 0} lies
  float canvasUnit;
  float alpha;
  PaintRect clip;

  PaintRect ToPixels(const Area& bounds) const {
    return {shift.x + bounds.min.x * canvasUnit, shift.y - bounds.max.y * canvasUnit,
            bounds.Size().x * canvasUnit, bounds.Size().y * canvasUnit};
  }
};

// A canvas that lies within another one, but is drawn in front of everything (see Canvas::liesOnTop).
struct Interface::CanvasOnTop {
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

float Interface::CanvasUnit() const {
  return std::min(screen_.x / kMinCanvasSize.x, screen_.y / kMinCanvasSize.y);
}
glm::vec2 Interface::CanvasSize() const { return screen_ / CanvasUnit(); }

glm::vec2 Interface::ToCanvas(glm::vec2 position) const {
  return glm::vec2(position.x, screen_.y - position.y) / CanvasUnit();
}

glm::vec2 Interface::ToScreen(glm::vec2 point) const {
  return {point.x * CanvasUnit(), screen_.y - point.y * CanvasUnit()};
}

std::optional<Ray> Interface::ScreenRay(glm::vec2 position) const {
  const std::vector<Camera*> cameras = ActiveCameras(object->world);
  if (cameras.empty()) return std::nullopt;
  return cameras.front()->RayThrough(position, screen_);
}

void Interface::CollectParts() {
  if (collectedRevision_ == revision_) return;
  shownParts_.clear();
  canvasesOnTop_.clear();
  std::stable_sort(canvases_.begin(), canvases_.end(),
                   [](const Canvas* a, const Canvas* b) { return a->order < b->order; });
  for (size_t i = 0; i < canvases_.size(); ++i) {
    Object* parent = canvases_[i]->object->Parent();
    if (!parent || !parent->GetInParents<Canvas>()) CollectPartsOfCanvas(*canvases_[i]);
  }
  for (size_t i = 0; i < canvasesOnTop_.size(); ++i) {
    // A canvas that lies on top is placed within its parent, but drawn in front of everything.
    const auto [object, view] = canvasesOnTop_[i];
    CollectPartsOfTree(*object, object->Get<Widget>(), view);
  }
  collectedRevision_ = revision_;
}

void Interface::CollectPartsOfCanvas(Canvas& canvas) {
  if (!canvas.object->IsActive()) return;
  const PaintRect wholeScreen{0, 0, screen_.x, screen_.y};
  CollectPartsOfTree(*canvas.object, {{{0, 0}, CanvasSize()}, {0, screen_.y}, CanvasUnit(), 1, wholeScreen});
}

// Skips a canvas that lies on top: CollectParts adds its parts after all others.
void Interface::CollectPartsOfTree(Object& object, const View& outer) {
  auto* widget = object.Get<Widget>();
  if (!widget || !widget->canvas_ || !widget->canvas_->liesOnTop)
    return CollectPartsOfTree(object, widget, outer);
  View unclipped = outer;
  unclipped.clip = {0, 0, screen_.x, screen_.y};
  canvasesOnTop_.push_back({&object, unclipped});
}

void Interface::CollectPartsOfTree(Object& object, Widget* widget, const View& outer) {
  View view = outer;
  if (widget) {
    if (widget->canvas_ && !widget->canvas_->enabled()) return;
    view.area = widget->BoundsIn(outer.area);
    const glm::vec2 pivot = view.area.PointAt(widget->placement_.pivot);
    const glm::vec2 translation = widget->animationOffset_ + pivot * (1 - widget->zoom_);
    view.shift += glm::vec2(translation.x, -translation.y) * outer.canvasUnit;
    view.canvasUnit *= widget->zoom_;
    view.alpha *= widget->alpha_;
    if (view.alpha <= 0) return;

    for (WidgetPart* part : widget->parts_) part->Arrange(view.area);
    view.area = widget->BoundsIn(outer.area);  // a layout may grow with its items
    const PaintRect rect = view.ToPixels(view.area);
    for (WidgetPart* part : widget->parts_)
      if (part->enabled()) shownParts_.push_back({part, rect, view.clip, view.canvasUnit, view.alpha});
    if (widget->clipsChildren) view.clip = Intersection(view.clip, rect);
  }
  for (size_t i = 0; i < object.ChildCount(); ++i)
    if (object.Child(i)->IsActiveSelf()) CollectPartsOfTree(*object.Child(i), view);
}

const PaintList& Interface::Picture() {
  if (paintedRevision_ == revision_) return picture_;
  CollectParts();
  picture_.Clear();
  for (ShownPart& shownPart : shownParts_) {
    shownPart.firstItem = picture_.items.size();
    if (shownPart.clip.width <= 0 || shownPart.clip.height <= 0) continue;
    Painter painter{picture_, shownPart.rect, shownPart.clip, shownPart.canvasUnit, shownPart.alpha};
    shownPart.part->Paint(painter);
  }
  paintedRevision_ = revision_;
  return picture_;
}

const WidgetPart& Interface::PartOfItem(size_t item) const {
  return *std::prev(std::ranges::upper_bound(shownParts_, item, {}, &ShownPart::firstItem))->part;
}

WidgetPart* Interface::PartAt(glm::vec2 position) {
  CollectParts();
  for (size_t i = shownParts_.size(); i-- > 0;) {
    const ShownPart& shownPart = shownParts_[i];
    if (shownPart.part->isTouchable && shownPart.rect.Contains(position) && shownPart.clip.Contains(position))
      return shownPart.part;
  }
  return nullptr;
}

bool Interface::IsOverInterface(glm::vec2 position) {
  if (position == kNoPosition) return true;  // from ReleaseFingers, which must tap nothing in the world
  CollectParts();
  for (size_t i = shownParts_.size(); i-- > 0;) {
    const ShownPart& shownPart = shownParts_[i];
    if (shownPart.part->isTouchable && shownPart.part->blocksTouchesToWorld &&
        shownPart.rect.Contains(position) && shownPart.clip.Contains(position))
      return true;
  }
  return false;
}

bool Interface::IsShown(const WidgetPart& part) {
  CollectParts();
  return std::any_of(shownParts_.begin(), shownParts_.end(),
                     [&](const ShownPart& shownPart) { return shownPart.part == &part; });
}

// Whether a finger that is lifted here is still on the pressed part or a child of it, such as its
// notification dot, and no other part covers it. A pressed button shrinks: the finger's position is scaled
// with it.
bool Interface::IsInside(const WidgetPart& part, glm::vec2 position) {
  CollectParts();
  const auto shownPart = std::ranges::find(shownParts_, &part, &ShownPart::part);
  if (shownPart == shownParts_.end()) return false;
  const Widget& widget = part.OwnWidget();
  const PaintRect& rect = shownPart->rect;
  const glm::vec2 pivot = widget.GetPlacement().pivot;
  const glm::vec2 fixedPoint(rect.x + rect.width * pivot.x, rect.y + rect.height * (1 - pivot.y));
  return PressTarget(PartAt(glm::mix(fixedPoint, position, std::min(widget.Zoom(), 1.0f)))) == &part;
}

const Finger* Interface::FindFinger(int index) const {
  for (const Finger& finger : fingers_)
    if (finger.index == index) return &finger;
  return nullptr;
}

void Interface::PreventSelection(int index) {
  for (Finger& finger : fingers_)
    if (finger.index == index) finger.maySelect = false;
}

// The part itself or the nearest one around it that handles presses.
WidgetPart* Interface::PressTarget(WidgetPart* hit) const {
  for (Object* node = hit ? hit->object : nullptr; node; node = node->Parent()) {
    auto* widget = node->Get<Widget>();
    if (!widget) continue;
    for (WidgetPart* part : widget->parts_)
      if (part->IsActiveAndEnabled() && part->HandlesPress()) return part;
  }
  return nullptr;
}

// Notes what a finger goes down on. False for quick further clicks that would hit something else: many people
// click everything twice, and don't mean what the first click has opened or uncovered. After kReactionSeconds
// every click counts again.
bool Interface::AcceptTouch(glm::vec2 position) {
  const double now = object->world.clock.realNow;
  const bool isQuick = now - lastTouch_.time <= kDoubleClickSeconds &&
                       now - lastTouch_.acceptedTime <= kReactionSeconds &&
                       glm::distance(position, lastTouch_.position) <= kTapReach * CanvasUnit();
  WidgetPart* part = PartAt(position);
  if (WidgetPart* target = PressTarget(part)) part = target;
  const bool isSame = part ? lastTouch_.part.Get() == part && lastTouch_.timesShown == part->TimesShown()
                           : lastTouch_.isWorld;
  lastTouch_.time = now;
  lastTouch_.position = position;
  if (isQuick && !isSame) return false;
  lastTouch_.acceptedTime = now;
  lastTouch_.isWorld = !part;
  lastTouch_.part = part;
  lastTouch_.timesShown = part ? part->TimesShown() : 0;
  return true;
}

void Interface::BackKey() {
  lastTouch_ = {};  // clicks with a key between them are no double click
  onBack.Call();
}

void Interface::FingerDown(int index, glm::vec2 position) {
  if (FindFinger(index)) FingerUp(index, position);
  if (!AcceptTouch(position)) return;
  const bool isOverInterface = IsOverInterface(position);
  const Finger finger{index, position, position, isOverInterface, isOverInterface};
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
  const auto heldFinger =
      std::find_if(fingers_.begin(), fingers_.end(), [&](auto& f) { return f.index == index; });
  if (heldFinger == fingers_.end()) return;
  heldFinger->position = position;
  heldFinger->isOverInterface = IsOverInterface(position);
  const Finger finger = *heldFinger;
  if (glm::distance(position, finger.start) > kTapReach * CanvasUnit())
    lastTouch_ = {};  // a drag is no click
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
  if (press.isScroll || !press.part || press.part->PreventsParentScrolling()) return;
  if (glm::length(finger.position - finger.start) < kTapReach * CanvasUnit()) return;
  auto* list = press.part->object->GetInParents<ScrollView>();
  if (!list || !list->IsActiveAndEnabled()) return;
  press.isScroll = true;
  if (press.part.Get() == list) return;
  press.part->OnRelease(ToCanvas(finger.position), /*inside=*/false);
  press.part = IsHeld(*list) ? nullptr : list;
  if (press.part) list->OnPress(ToCanvas(finger.start));
}

void Interface::FingerUp(int index, glm::vec2 position) {
  const auto heldFinger =
      std::find_if(fingers_.begin(), fingers_.end(), [&](auto& f) { return f.index == index; });
  if (heldFinger == fingers_.end()) return;
  Finger finger = *heldFinger;
  fingers_.erase(heldFinger);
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
  while (!fingers_.empty()) FingerUp(fingers_.back().index, kNoPosition);
}

void Interface::Tap(const Finger& finger) {
  if (finger.isOverInterface || glm::length(finger.position - finger.start) > kTapReach * CanvasUnit())
    return;
  if (!finger.maySelect) return Select(nullptr);
  const std::vector<Camera*> cameras = ActiveCameras(object->world);
  Selectable* selectable =
      cameras.empty() ? nullptr : Selectable::At(*cameras.front(), screen_, finger.position);
  Select(selectable && selectable->IsActiveAndEnabled() ? selectable : nullptr);
}

void Interface::Select(Selectable* selectable) {
  const Ref<Object> previous =
      std::exchange(selectedObject_, Ref<Object>(selectable ? selectable->object : nullptr));
  if (previous && previous.Get() != selectedObject_.Get()) previous->Get<Selectable>()->onDeselect.Call();
  if (selectedObject_ && !selectable->onSelect.IsEmpty())
    RunPressWithSound([selectable] { selectable->onSelect.Call(); });
}

void Interface::RunPressWithSound(const std::function<void()>& press) {
  const uint64_t soundsBefore = AudioChannel::startedSounds;
  press();
  if (AudioChannel::startedSounds == soundsBefore) onClickSoundNeeded.Call();
}

void Interface::Hover(glm::vec2 position) {
  Pointer::Instance()->position = position;
  WidgetPart* part = PressTarget(PartAt(position));
  if (part == hoveredPart_.Get()) return;
  if (hoveredPart_) hoveredPart_->OnHover(false);
  hoveredPart_ = part;
  if (part) part->OnHover(true);
}

void Interface::Wheel(glm::vec2 position, float notches) {
  WidgetPart* hit = PartAt(position);
  for (Object* node = hit ? hit->object : nullptr; node; node = node->Parent()) {
    auto* widget = node->Get<Widget>();
    if (!widget) continue;
    for (WidgetPart* part : widget->parts_)
      if (part->IsActiveAndEnabled() && part->OnWheel(notches)) return;
  }
}

}  // namespace engine
