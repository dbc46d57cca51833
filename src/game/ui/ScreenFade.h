// Fades the screen to black, rebuilds the world while it is dark, and fades in again:
//
//   ScreenFade::Instance()->RunWhileDark([stage] { Battles::Instance().Prepare<RaidBattle>(stage); });
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Widget.h"

namespace drask {

class ScreenFade : public engine::Component {
 public:
  static ScreenFade* Instance() { return engine::World::Single<ScreenFade>("ScreenFade"); }

  engine::Widget* overlay = nullptr;  // set by the builder; without it, changes happen at once

  // Fades out, calls `change` and fades in. A call during a fade is ignored: it comes from a double click.
  void RunWhileDark(std::function<void()> change);
  bool IsCovering() const { return overlay && overlay->object->IsActiveSelf(); }
  // The two halves of RunWhileDark, for callers that do more while the picture is dark. Presses are blocked
  // until the picture is fully visible again.
  void FadeOut(float seconds);
  void FadeIn(float seconds);

 private:
  engine::Routine FadeOutAndIn(std::function<void()> change);
  engine::Routine UncoverScreen(float seconds);
  engine::Routine Fade(float from, float to, float seconds);

  engine::RoutineHandle fadeRoutine_;
};

}  // namespace drask
