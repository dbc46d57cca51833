// The running game's 2D interface: the canvases' picture, the fingers (the mouse is finger 0), and the keys.
// The window reports what the player does and draws the picture; tests do the same by hand.
#pragma once

#include "engine/look/Paint.h"
#include "engine/object/World.h"
#include "engine/physics/Physics.h"
#include "engine/ui/Signal.h"

namespace engine {

class Canvas;
class Selectable;
class Widget;
class WidgetPart;

struct Finger {
  int index = 0;
  glm::vec2 position{0};  // in pixels, y down from the upper left corner
  glm::vec2 start{0};
  bool startedOverInterface = false;
  bool isOverInterface = false;
  bool maySelect = true;  // false: a tap in the 3D world only deselects
};

class Interface : public Component {
 public:
  static Interface* Instance() { return World::Single<Interface>("Interface"); }

  static constexpr glm::vec2 kMinCanvasSize{1280, 720};  // in canvas units

  // What the window reports.
  void SetScreen(glm::vec2 pixels);
  void FingerDown(int index, glm::vec2 position);
  void FingerMove(int index, glm::vec2 position);
  void FingerUp(int index, glm::vec2 position);
  void ReleaseFingers();  // when the window loses the focus: it won't report when the fingers are lifted
  void Hover(glm::vec2 position);  // the mouse without a pressed button
  void Wheel(glm::vec2 position, float notches);
  void BackKey();                            // Escape
  void BackKeyHeld() { onBackHeld.Call(); }  // Escape repeats while it is held down
  glm::vec2 directionKeys{0};                // direction keys held down, each axis -1 … 1

  // Events for game code. They report every finger, also over the interface, before any widget handles it.
  // The second press of a double click is ignored if it would hit something else.
  Signal<const Finger&> onFingerDown, onFingerDrag, onFingerUp;
  Signal<> onBack, onBackHeld;
  Signal<> onClickSoundNeeded;  // a press has started no sound of its own
  // Calls `press`, then onClickSoundNeeded if that has started no sound.
  void RunPressWithSound(const std::function<void()>& press);
  const Finger* FindFinger(int index) const;
  void PreventSelection(int index);  // for a finger that aims
  // Selects a thing in the 3D world, like a tap on it. nullptr deselects.
  void Select(Selectable* selectable);
  bool IsOverInterface(glm::vec2 position);

  // The main camera's ray through a point of the screen; none without a camera.
  std::optional<Ray> ScreenRay(glm::vec2 position) const;

  glm::vec2 Screen() const { return screen_; }
  float CanvasUnit() const;      // pixels per canvas unit
  glm::vec2 CanvasSize() const;  // at least kMinCanvasSize in both directions
  glm::vec2 ToCanvas(glm::vec2 position) const;
  glm::vec2 ToScreen(glm::vec2 point) const;

  // The painted interface. It is made anew, with another revision, only when something visible has changed.
  const PaintList& Picture();
  uint64_t Revision() const { return paintedRevision_; }
  const WidgetPart& PartOfItem(size_t item) const;  // the part that painted this item of the picture

  // Whether the part is active and not faded out. It may be scrolled out of a list's visible area.
  bool IsShown(const WidgetPart& part);
  // The frontmost part that can be touched at a point of the screen, or none.
  WidgetPart* PartAt(glm::vec2 position);

  static void MarkChanged() { ++revision_; }
  static void RemeasureTexts() { ++textRevision_, ++revision_; }  // after a change of language or font
  static uint64_t TextRevision() { return textRevision_; }

  Interface();
  ~Interface() override;

 private:
  friend class Canvas;
  struct ShownPart;
  struct View;
  struct CanvasOnTop;
  struct Press {
    int finger = 0;
    Ref<WidgetPart> part;
    bool isScroll = false;
  };
  // The last touch that was not ignored, and what lay under it: a control, another part that can be touched,
  // or the world. `time` and `position` are also set by a touch that is ignored.
  struct LastTouch {
    double time = -1;          // real seconds
    double acceptedTime = -1;  // real seconds
    glm::vec2 position{0};
    bool isWorld = false;
    Ref<WidgetPart> part;
    uint32_t timesShown = 0;  // of the part; differs if it was hidden and shown again since then
  };

  // For fingers released by ReleaseFingers: on no widget, but it counts as over the interface, so that
  // nothing in the world is tapped.
  static constexpr glm::vec2 kNoPosition{-1e6f};

  void CollectParts();
  void CollectPartsOfCanvas(Canvas& canvas);
  void CollectPartsOfTree(Object& object, const View& outer);
  void CollectPartsOfTree(Object& object, Widget* widget, const View& outer);
  bool IsInside(const WidgetPart& part, glm::vec2 position);
  WidgetPart* PressTarget(WidgetPart* hit) const;
  bool IsHeld(const WidgetPart& part) const;
  bool AcceptTouch(glm::vec2 position);
  void MaybeScroll(Press& press, const Finger& finger);
  void Tap(const Finger& finger);

  static inline uint64_t revision_ = 1;
  static inline uint64_t textRevision_ = 1;
  uint64_t collectedRevision_ = 0, paintedRevision_ = 0;
  glm::vec2 screen_ = kMinCanvasSize;
  std::vector<Canvas*> canvases_;
  std::vector<CanvasOnTop> canvasesOnTop_;
  std::vector<ShownPart> shownParts_;
  PaintList picture_;
  std::vector<Finger> fingers_;
  std::vector<Press> presses_;
  LastTouch lastTouch_;
  Ref<WidgetPart> hoveredPart_;
  Ref<Object> selectedObject_;
};

}  // namespace engine
