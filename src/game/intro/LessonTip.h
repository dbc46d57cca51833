// Points at a thing on the screen and says a line about it, as long as the player can see and reach it. A
// masked tip darkens the rest and lets no other touch through until it is followed; once the thing is out of
// reach it is gone. An open one leaves the player alone, and comes back with the thing.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

namespace drask {

class LessonTip : public engine::Component {
 public:
  // Where a thing is now, in canvas units. One in the world is no widget.
  struct Spot {
    engine::Area area;
    const engine::Object* widget = nullptr;
  };
  using Target = std::function<std::optional<Spot>()>;  // none while it does not show

  // Set by the builder. An open tip has no shades and no buttons.
  std::array<engine::Object*, 4> shades{};
  engine::Object *sheet = nullptr, *ring = nullptr, *bubble = nullptr, *hand = nullptr;
  engine::Button *spot = nullptr, *line = nullptr;
  engine::Button* anywhere = nullptr;  // takes the tap on a tip that only tells something
  engine::Label* text = nullptr;

  // An empty text leaves the hand alone. `press` runs when the player follows the tip.
  void Point(std::string_view words, Target target, std::function<void()> press = {});
  void Hide();
  bool IsShown() const { return isPointing_; }
  bool WasFollowed() const { return wasFollowed_; }  // the last one
  // Where a finger would meet the thing now; none while it is hidden, covered or off the screen.
  std::optional<engine::Area> Reach(const Target& target) const;

  void OnCreate() override;
  void OnFrame() override;

 private:
  void Follow();
  void Update();
  bool IsMasked() const { return shades[0] != nullptr; }
  bool IsFree(const Spot& spot) const;
  void Place(engine::Area at);
  void PlaceBubble(const engine::Area& at, glm::vec2 canvas);

  Target target_;
  std::function<void()> press_;
  bool isPointing_ = false, wasFollowed_ = false;
};

// A widget that the player sees.
LessonTip::Target On(std::function<engine::Object*()> widget);
// An entry button, which its screen named. Castle and town have one each, and the other view's has slid away.
std::function<engine::Object*()> EntryNamed(const char* name);
// A thing in the world before the main camera, `size` units wide and high on the screen.
LessonTip::Target InWorld(engine::Ref<engine::Object> thing, glm::vec3 offset, glm::vec2 size);

}  // namespace drask
