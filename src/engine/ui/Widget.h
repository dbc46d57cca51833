// A widget's placement on its canvas, and the base of everything that is drawn or touched there.
//
// Units are those of a 1280 x 720 screen, y up from the lower left corner; a window of other proportions
// shows more space around the same layout, never less. An object carries one Widget and any number of parts
// (Image, Button …).
#pragma once

#include "engine/look/Paint.h"
#include "engine/object/Object.h"
#include "engine/ui/Interface.h"

namespace engine {

class Canvas;
class WidgetPart;

// Corners in canvas units.
struct Area {
  glm::vec2 min{0}, max{0};
  glm::vec2 Size() const { return max - min; }
  glm::vec2 Middle() const { return (min + max) * 0.5f; }
  glm::vec2 PointAt(glm::vec2 fraction) const { return min + Size() * fraction; }
};

// Anchors are fractions of the parent's area. If both anchors are equal, `size` is the widget's size;
// otherwise it is added to the distance between them. `position` is the pivot's offset from the anchors.
struct Placement {
  glm::vec2 anchorMin{0.5f}, anchorMax{0.5f}, pivot{0.5f}, position{0}, size{100};
  bool operator==(const Placement&) const = default;
};

// The usual placements. `At` pins the widget's own corner, edge or middle to the same point of its parent.
namespace place {
inline constexpr glm::vec2 TopLeft{0, 1}, Top{0.5f, 1}, TopRight{1, 1}, Left{0, 0.5f}, Middle{0.5f, 0.5f},
    Right{1, 0.5f}, BottomLeft{0, 0}, Bottom{0.5f, 0}, BottomRight{1, 0};
Placement At(glm::vec2 anchor, glm::vec2 position, glm::vec2 size);
Placement Fill(float left = 0, float bottom = 0, float right = 0, float top = 0);
// Counted from the parent's upper left corner, y down: as layouts are usually drawn.
Placement Box(float x, float y, float width, float height);
}  // namespace place

class Widget : public Component {
 public:
  explicit Widget(const Placement& placement = {}) : placement_(placement) {}
  static Widget& Of(Object& object);  // adds a widget if the object has none

  const Placement& GetPlacement() const { return placement_; }
  void SetPlacement(const Placement& placement);
  glm::vec2 Position() const { return placement_.position; }
  void SetPosition(glm::vec2 position);
  void SetSize(glm::vec2 size);
  void SetAnchors(glm::vec2 min, glm::vec2 max);

  // Animations use these: they change how the widget is drawn, but not its placement, so the layout stays.
  void SetAnimationOffset(glm::vec2 offset);
  void SetZoom(float zoom);
  void SetAlpha(float alpha);
  float Zoom() const { return zoom_; }

  // What lies outside this widget's area is neither drawn nor touched.
  bool clipsChildren = false;

  Area Bounds() const;  // in canvas units, without offset and zoom
  Area BoundsIn(const Area& parent) const;

  void OnEnable() override { Interface::MarkChanged(); }
  void OnDisable() override { Interface::MarkChanged(); }
  void OnStoreInitialValues() override { initialValues_ = placement_; }
  void OnReuse() override;

 private:
  friend class WidgetPart;
  void RequestRedraw() const {
    if (object && object->IsActive()) Interface::MarkChanged();
  }

  friend class Canvas;
  friend class Interface;
  Placement placement_, initialValues_;
  Canvas* canvas_ = nullptr;
  glm::vec2 animationOffset_{0};
  float zoom_ = 1, alpha_ = 1;
  std::vector<WidgetPart*> parts_;
};

// Draws the boxes and texts of one widget.
struct Painter {
  PaintList& list;
  PaintRect rect;  // the widget in pixels
  PaintRect clip;
  float canvasUnit = 1;  // pixels per canvas unit
  float alpha = 1;

  PaintRect InsetRect(float margin) const;  // `rect` without a margin, which is in canvas units
  void Box(PaintBox box) const;             // lengths in pixels; the colours fade with the widget
  void Text(PaintText text) const;
  Colour Faded(Colour colour) const { return colour.WithAlpha(colour.a / 255.0f * alpha); }
};

class WidgetPart : public Component {
 public:
  Widget& OwnWidget() const;

  virtual void Paint(Painter& /*painter*/) {}

  // Places the widget's children, if this part is a layout.
  virtual void Arrange(const Area& /*area*/) {}

  // Touches hit this part, and don't reach the widgets behind it.
  bool isTouchable = false;
  // A touch that hits this part is not meant for the world behind it. False for the joystick and for what
  // dims the field while a skill is aimed.
  bool blocksTouchesToWorld = true;

  // True: this part handles presses on its widget, and on widgets inside it that have no such part. It gets
  // all events of the finger until the finger is lifted or drags a list. `point` is in canvas units.
  virtual bool HandlesPress() const { return false; }
  // True: a drag that this part handles never scrolls a list around it.
  virtual bool PreventsParentScrolling() const { return false; }
  virtual void OnPress(glm::vec2 /*point*/) {}
  virtual void OnDrag(glm::vec2 /*point*/) {}
  virtual void OnRelease(glm::vec2 /*point*/, bool /*inside*/) {}
  virtual bool OnWheel(float /*notches*/) { return false; }  // false: the parts around this one get the event
  virtual void OnHover(bool /*over*/) {}

  uint32_t TimesShown() const { return timesShown_; }  // how often this part has appeared

  void OnCreate() override;
  void OnEnable() override { ++timesShown_, Interface::MarkChanged(); }
  void OnDisable() override { Interface::MarkChanged(); }

 protected:
  void RequestRedraw() const {
    if (object && object->IsActive()) Interface::MarkChanged();
  }
  // Sets a value. If it differs, the interface is drawn anew, and the result is true.
  template <class T, class U>
  bool Change(T& field, U&& value) {
    if (field == value) return false;
    field = std::forward<U>(value);
    RequestRedraw();
    return true;
  }

 private:
  mutable Widget* widget_ = nullptr;
  uint32_t timesShown_ = 0;
};

// The root of a tree of widgets. Disabling it hides them without deactivating their objects.
class Canvas : public Component {
 public:
  explicit Canvas(int order = 0) : order(order) {}
  int order;  // a canvas with a higher number is drawn in front
  // Drawn in front of everything and not clipped, although it lies within another canvas.
  bool liesOnTop = false;

  void OnCreate() override;
  void OnEnable() override { Interface::MarkChanged(); }
  void OnDisable() override { Interface::MarkChanged(); }
  void OnDestroy() override;

 private:
  Ref<Interface> interface_;
};

}  // namespace engine
