#include "game/intro/LessonTip.h"

#include "engine/look/Camera.h"
#include "engine/object/Show.h"
#include "game/ui/CameraViews.h"
#include "game/ui/Entries.h"
#include "game/ui/Panel.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kMargin = 6, kGap = 76, kEdge = 16, kBubbleWidth = 400, kPadding = 18;

void PutAt(Object& object, glm::vec2 corner, glm::vec2 size) {
  const Placement where{{0, 0}, {0, 0}, {0, 0}, corner, glm::max(size, glm::vec2(0))};
  if (Widget& widget = Widget::Of(object); widget.Place() != where) widget.SetPlace(where);
}

}  // namespace

void LessonTip::OnCreate() {
  for (Button* button : {spot, line})
    if (button) button->Bind([this] { Follow(); });
}

void LessonTip::Point(std::string_view words, Target target, std::function<void()> press) {
  target_ = std::move(target);
  press_ = std::move(press);
  text->SetText(words);
  home_ = Ref<Panel>(PanelStack::Instance()->Top());
  isPointing_ = true;
  Show(sheet);
  Place();
}

void LessonTip::Hide() {
  isPointing_ = false;
  engine::Hide(sheet);
}

bool LessonTip::IsCovered() const {
  const Panel* top = PanelStack::Instance()->Top();
  return top && top != home_.Get() && top->object != sheet;
}

void LessonTip::Follow() {
  Hide();
  if (const auto press = std::exchange(press_, {})) press();
}

void LessonTip::OnFrame() {
  if (!isPointing_) return;
  Show(sheet, !IsCovered());
  Place();
}

void LessonTip::Place() {
  const glm::vec2 canvas = Interface::Instance()->CanvasSize();
  const std::optional<Area> found = target_ ? target_() : std::nullopt;
  Area at = found.value_or(Area{canvas * 0.5f, canvas * 0.5f});
  if (found) at.min -= kMargin, at.max += kMargin;
  at.min = glm::clamp(at.min, glm::vec2(0), canvas);
  at.max = glm::clamp(at.max, glm::vec2(0), canvas);
  const bool isMasked = shades[0] != nullptr;
  Show(ring, found.has_value());
  Show(hand, found.has_value());
  Show(bubble, !text->Text().empty() && (found || isMasked));
  PutAt(*ring, at.min, at.Size());
  if (isMasked) {
    // Two edges that shared a pixel would let light through.
    const glm::vec2 pixel = canvas / Interface::Instance()->Screen();
    at.min = glm::round(at.min / pixel) * pixel;
    at.max = glm::round(at.max / pixel) * pixel;
    PutAt(*shades[0], {0, 0}, {at.min.x, canvas.y});
    PutAt(*shades[1], {at.max.x, 0}, {canvas.x - at.max.x, canvas.y});
    PutAt(*shades[2], {at.min.x, 0}, {at.Size().x, at.min.y});
    PutAt(*shades[3], {at.min.x, at.max.y}, {at.Size().x, canvas.y - at.max.y});
  }
  PlaceBubble(at, canvas);
}

// Towards the middle of the screen, with the hand between the words and what they are about. Beside a thing
// in a column at the edge, so that its neighbours stay free.
void LessonTip::PlaceBubble(const Area& at, glm::vec2 canvas) {
  const glm::vec2 size{kBubbleWidth, text->PreferredHeight(kBubbleWidth - 2 * kPadding) + 2 * kPadding};
  const glm::vec2 middle = at.Middle(), inwards = canvas * 0.5f - middle;
  const glm::vec2 share = glm::abs(inwards) / canvas;
  const int way = share.x > 0.35f && share.y < 0.35f ? 0 : 1;
  const float side = inwards[way] < 0 ? -1.0f : 1.0f;
  const auto beside = [&](float distance, const glm::vec2& what) {
    glm::vec2 corner = middle - what * 0.5f;
    corner[way] += side * (at.Size()[way] / 2 + distance + what[way] / 2);
    return corner;
  };
  PutAt(*bubble, glm::clamp(beside(kGap, size), glm::vec2(kEdge), canvas - size - kEdge), size);
  constexpr glm::vec2 kHand{60, 60};
  PutAt(*hand, beside(6, kHand), kHand);
  const float down = way == 1 ? 45 : 315;
  hand->GetInChildren<Image>()->SetTurn(side > 0 ? down : down + 180);
}

LessonTip::Target On(std::function<Object*()> widget) {
  return [widget = std::move(widget)]() -> std::optional<Area> {
    Object* object = widget();
    const auto* seen = object ? object->GetInChildren<Image>() : nullptr;
    if (!seen || !Interface::Instance()->IsShown(*seen)) return std::nullopt;
    return Widget::Of(*object).Bounds();
  };
}

std::function<Object*()> EntryNamed(const char* name) {
  return [name]() -> Object* {
    for (const Entries::Home& home : Entries::Instance()->homes) {
      Object* entry = home.object ? home.object->FindChild(name) : nullptr;
      if (entry && On([entry] { return entry; })()) return entry;
    }
    return nullptr;
  };
}

LessonTip::Target InWorld(Ref<Object> thing, glm::vec3 offset, glm::vec2 size) {
  return [=]() -> std::optional<Area> {
    const Camera* camera = CameraViews::Instance().MainCamera;
    if (!thing || !camera) return std::nullopt;
    const Interface& screen = *Interface::Instance();
    const glm::vec3 seen = camera->ToViewport(thing->Position() + offset, screen.Screen());
    if (seen.z <= 0) return std::nullopt;
    const glm::vec2 middle = glm::vec2(seen) * screen.CanvasSize();
    return Area{middle - size / 2.0f, middle + size / 2.0f};
  };
}

}  // namespace drask
