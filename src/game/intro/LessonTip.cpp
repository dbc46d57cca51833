#include "game/intro/LessonTip.h"

#include "engine/look/Camera.h"
#include "engine/object/Show.h"
#include "game/intro/DialogManager.h"
#include "game/ui/CameraViews.h"
#include "game/ui/EdgeButtons.h"
#include "game/ui/Panel.h"

namespace drask {

using namespace engine;

namespace {

// In canvas units.
constexpr float kRingMargin = 6, kBubbleDistance = 76, kScreenMargin = 16, kBubbleWidth = 400, kPadding = 18;

void PutAt(Object& object, glm::vec2 corner, glm::vec2 size) {
  const Placement placement{{0, 0}, {0, 0}, {0, 0}, corner, glm::max(size, glm::vec2(0))};
  if (Widget& widget = Widget::Of(object); widget.GetPlacement() != placement) widget.SetPlacement(placement);
}

bool IsWithin(const Object& thing, const Object* outer) {
  const Object* ancestor = &thing;
  while (ancestor && ancestor != outer) ancestor = ancestor->Parent();
  return ancestor;
}

}  // namespace

void LessonTip::OnCreate() {
  for (Button* button : {targetButton, bubbleButton, anywhereButton})
    if (button) button->Bind([this] { HandlePress(); });
}

void LessonTip::Point(std::string_view message, TargetLocator target, std::function<void()> onPress) {
  target_ = std::move(target);
  onPress_ = std::move(onPress);
  Show(anywhereButton, !onPress_);
  text->SetText(message);
  isPointing_ = true;
  wasPressed_ = false;
  Update();
}

void LessonTip::Hide() {
  isPointing_ = false;
  engine::Hide(container);
}

void LessonTip::HandlePress() {
  Hide();
  wasPressed_ = true;
  if (const auto onPress = std::exchange(onPress_, {})) onPress();
}

void LessonTip::OnFrame() {
  if (isPointing_) Update();
}

void LessonTip::Update() {
  const std::optional<Area> targetArea = TouchableArea(target_);
  if (!targetArea && IsModal()) return Hide();
  Show(container, targetArea.has_value());
  if (targetArea) PlaceAt(*targetArea);
}

std::optional<Area> LessonTip::TouchableArea(const TargetLocator& target) const {
  const std::optional<Spot> spot = target ? target() : std::nullopt;
  return spot && IsUncovered(*spot) ? std::optional(spot->area) : std::nullopt;
}

// Whether nothing covers the thing. Ignores the tip itself if it is modal, else the dialog panel.
bool LessonTip::IsUncovered(const Spot& spot) const {
  Interface& interface = *Interface::Instance();
  const glm::vec2 middle = spot.area.Middle(), canvas = interface.CanvasSize();
  if (std::min(middle.x, middle.y) < 0 || middle.x > canvas.x || middle.y > canvas.y) return false;
  const Object* ignoredObject = IsModal() ? container : DialogManager::Instance()->DialoguePanel.Get();

  const Panel* top = PanelStack::Instance()->Top();
  const Panel* ownPanel = spot.widget ? spot.widget->GetInParents<Panel>() : nullptr;
  if (top && top != ownPanel && top->object != ignoredObject) return false;

  const WidgetPart* part = interface.PartAt(interface.ToScreen(middle));
  if (part && IsWithin(*part->object, ignoredObject)) return true;
  if (!spot.widget) return !part || !part->blocksTouchesToWorld;
  return part && (IsWithin(*part->object, spot.widget) || IsWithin(*spot.widget, part->object));
}

void LessonTip::PlaceAt(Area area) {
  const glm::vec2 canvas = Interface::Instance()->CanvasSize();
  area.min = glm::clamp(area.min - kRingMargin, glm::vec2(0), canvas);
  area.max = glm::clamp(area.max + kRingMargin, glm::vec2(0), canvas);
  Show(bubble, !text->Text().empty());
  PutAt(*ring, area.min, area.Size());
  if (IsModal()) {
    constexpr float kRim = 4;  // how far the shades reach inwards under the ring, whose corners are round
    // Rounded to whole pixels: two shades that share a pixel would leave a bright line.
    const glm::vec2 pixel = canvas / Interface::Instance()->Screen();
    const glm::vec2 clearMin = glm::round((area.min + kRim) / pixel) * pixel;
    const glm::vec2 clearMax = glm::round((area.max - kRim) / pixel) * pixel;
    PutAt(*shades[0], {0, 0}, {clearMin.x, canvas.y});
    PutAt(*shades[1], {clearMax.x, 0}, {canvas.x - clearMax.x, canvas.y});
    PutAt(*shades[2], {clearMin.x, 0}, {clearMax.x - clearMin.x, clearMin.y});
    PutAt(*shades[3], {clearMin.x, clearMax.y}, {clearMax.x - clearMin.x, canvas.y - clearMax.y});
  }
  PlaceBubble(area, canvas);
}

// Puts the text towards the middle of the screen, with the hand between it and the thing. A thing in a column
// at the edge has its text at the side, so that the text doesn't cover its neighbours.
void LessonTip::PlaceBubble(const Area& area, glm::vec2 canvas) {
  const glm::vec2 size{kBubbleWidth, text->PreferredHeight(kBubbleWidth - 2 * kPadding) + 2 * kPadding};
  const glm::vec2 middle = area.Middle(), toScreenMiddle = canvas * 0.5f - middle;
  const glm::vec2 centreOffset = glm::abs(toScreenMiddle) / canvas;
  const int axis = centreOffset.x > 0.35f && centreOffset.y < 0.35f ? 0 : 1;
  const float side = toScreenMiddle[axis] < 0 ? -1.0f : 1.0f;
  const auto positionBeside = [&](float distance, const glm::vec2& itemSize) {
    glm::vec2 corner = middle - itemSize * 0.5f;
    corner[axis] += side * (area.Size()[axis] / 2 + distance + itemSize[axis] / 2);
    return corner;
  };
  PutAt(*bubble,
        glm::clamp(positionBeside(kBubbleDistance, size), glm::vec2(kScreenMargin),
                   canvas - size - kScreenMargin),
        size);
  constexpr glm::vec2 kHandSize{60, 60};
  PutAt(*hand, positionBeside(6, kHandSize), kHandSize);
  const float handAngle = axis == 1 ? 45 : 315;
  hand->GetInChildren<Image>()->SetRotation(side > 0 ? handAngle : handAngle + 180);
}

LessonTip::TargetLocator WidgetTarget(std::function<Object*()> widget) {
  return [widget = std::move(widget)]() -> std::optional<LessonTip::Spot> {
    Object* object = widget();
    const auto* image = object ? object->GetInChildren<Image>() : nullptr;
    if (!image || !Interface::Instance()->IsShown(*image)) return std::nullopt;
    return LessonTip::Spot{Widget::Of(*object).Bounds(), object};
  };
}

std::function<Object*()> EdgeButtonNamed(const char* name) {
  return [name]() -> Object* {
    for (const EdgeButtons::ButtonArea& area : EdgeButtons::Instance()->areas) {
      Object* button = area.object ? area.object->FindChild(name) : nullptr;
      if (button && WidgetTarget([button] { return button; })()) return button;
    }
    return nullptr;
  };
}

LessonTip::TargetLocator WorldTarget(Ref<Object> thing, glm::vec3 offset, glm::vec2 size) {
  return [=]() -> std::optional<LessonTip::Spot> {
    const Camera* camera = CameraViews::Instance().MainCamera;
    if (!thing || !thing->IsActive() || !camera) return std::nullopt;
    const Interface& interface = *Interface::Instance();
    const glm::vec3 viewportPoint = camera->ToViewport(thing->Position() + offset, interface.Screen());
    if (viewportPoint.z <= 0) return std::nullopt;
    const glm::vec2 middle = glm::vec2(viewportPoint) * interface.CanvasSize();
    return LessonTip::Spot{{middle - size / 2.0f, middle + size / 2.0f}};
  };
}

}  // namespace drask
