// Points at a thing on the screen and says a line about it. A masked tip darkens the rest, lets no other
// touch through, and stays until it is followed; an open one leaves the player alone and goes by itself.
// While a panel lies over the thing, the tip steps aside.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

namespace drask {

class Panel;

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
  bool IsShown() const { return isPointing_; }

  void OnCreate() override;
  void OnFrame() override;

 private:
  void Follow();
  bool IsCovered() const;
  void Place();
  void PlaceBubble(const engine::Area& at, glm::vec2 canvas);

  Target target_;
  std::function<void()> press_;
  engine::Ref<Panel> home_;  // the panel that the thing belongs to
  bool isPointing_ = false;
};

// A widget that the player sees.
LessonTip::Target On(std::function<engine::Object*()> widget);
// An entry button, which its screen named. Castle and town have one each, and the other view's has slid away.
std::function<engine::Object*()> EntryNamed(const char* name);
// A thing in the world before the main camera, `size` units wide and high on the screen.
LessonTip::Target InWorld(engine::Ref<engine::Object> thing, glm::vec3 offset, glm::vec2 size);

}  // namespace drask
