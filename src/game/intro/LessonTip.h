// Points at a thing (a widget or an object in the 3D world) with a hand and a text, while the player can see
// and touch it. A modal tip darkens the rest of the screen and blocks all other touches until the player
// presses it; it ends when the thing is covered. A tip that isn't modal blocks nothing, and returns when the
// thing is visible again.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

namespace drask {

class LessonTip : public engine::Component {
 public:
  // Where a thing is now, in canvas units. `widget` is null for a thing in the 3D world.
  struct Spot {
    engine::Area area;
    const engine::Object* widget = nullptr;
  };
  // Returns where the thing is now; none while it isn't visible.
  using TargetLocator = std::function<std::optional<Spot>()>;

  // Set by the builder. `container` holds all visible parts of the tip. `shades` darken the areas around the
  // thing. Only a modal tip has shades and buttons.
  std::array<engine::Object*, 4> shades{};
  engine::Object *container = nullptr, *ring = nullptr, *bubble = nullptr, *hand = nullptr;
  engine::Button *targetButton = nullptr, *bubbleButton = nullptr;
  // Covers the screen: a tip without `onPress` ends with a press anywhere.
  engine::Button* anywhereButton = nullptr;
  engine::Label* text = nullptr;

  // With an empty text, there is no speech bubble. `onPress` runs when the player presses the tip.
  void Point(std::string_view message, TargetLocator target, std::function<void()> onPress = {});
  void Hide();
  bool IsShown() const { return isPointing_; }
  bool WasPressed() const { return wasPressed_; }  // whether the player has pressed the latest tip
  // The area where the thing can be touched now; none while it is hidden, covered or off the screen.
  std::optional<engine::Area> TouchableArea(const TargetLocator& target) const;

  void OnCreate() override;
  void OnFrame() override;

 private:
  void HandlePress();
  void Update();
  bool IsModal() const { return shades[0] != nullptr; }
  bool IsUncovered(const Spot& spot) const;
  void PlaceAt(engine::Area area);
  void PlaceBubble(const engine::Area& area, glm::vec2 canvas);

  TargetLocator target_;
  std::function<void()> onPress_;
  bool isPointing_ = false, wasPressed_ = false;
};

// A target for `Point`: a widget, while it is visible.
LessonTip::TargetLocator WidgetTarget(std::function<engine::Object*()> widget);
// Finds a button at the edges of the castle view or the town (EdgeButtons.h) by its object's name, while it
// is visible.
std::function<engine::Object*()> EdgeButtonNamed(const char* name);
// A target for `Point`: a thing in the 3D world, with an area of `size` canvas units.
LessonTip::TargetLocator WorldTarget(engine::Ref<engine::Object> thing, glm::vec3 offset, glm::vec2 size);

}  // namespace drask
