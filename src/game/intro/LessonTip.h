// Points at a thing on the screen and says a line about it. A masked tip darkens the rest, lets no other
// touch through, and stays until it is followed; an open one leaves the player alone and goes by itself.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

namespace drask {

class LessonTip : public engine::Component {
 public:
  // Where the thing is now, in canvas units; none while it does not show.
  using Target = std::function<std::optional<engine::Area>()>;

  // Set by the builder. An open tip has no shades and no buttons.
  std::array<engine::Object*, 4> shades{};
  engine::Object *sheet = nullptr, *ring = nullptr, *bubble = nullptr, *hand = nullptr;
  engine::Button *spot = nullptr, *line = nullptr;
  engine::Label* text = nullptr;

  // An empty text leaves the hand alone. `press` runs when the player follows the tip.
  void Point(std::string_view words, Target target, std::function<void()> press = {});
  void Hide();
  bool IsShown() const;

  void OnCreate() override;
  void OnFrame() override;

 private:
  void Follow();
  void Place();
  void PlaceBubble(const engine::Area& at, glm::vec2 canvas);

  Target target_;
  std::function<void()> press_;
};

// A widget that the player sees and could press.
LessonTip::Target On(std::function<engine::Object*()> widget);
// A thing in the world before the main camera, `size` units wide and high on the screen.
LessonTip::Target InWorld(engine::Ref<engine::Object> thing, glm::vec3 offset, glm::vec2 size);

}  // namespace drask
