// Fades the whole picture to black while the world is rebuilt, and back:
//
//   ScreenFade::Instance()->RunWhileDark([stage] { Battles::Instance().Prepare<RaidBattle>(stage); });
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Widget.h"

namespace drask {

class Curtain : public engine::Component {
 public:
  static Curtain* Instance() { return engine::World::Single<Curtain>("Curtain"); }

  engine::Widget* cloth = nullptr;  // set by the builder; without it, changes happen at once

  // Fades out, calls `change` and fades in. A call during a fade is ignored, like a second press.
  void Behind(std::function<void()> change);
  bool IsDown() const { return cloth && cloth->object->IsActiveSelf(); }
  // The two halves of it, for callers that do more while the picture is dark. Presses are blocked until it is
  // fully back.
  void Fall(float seconds);
  void Rise(float seconds);

 private:
  engine::Routine FadeOutAndIn(std::function<void()> change);
  engine::Routine FadeInAndHide(float seconds);
  engine::Routine Fade(float from, float to, float seconds);

  engine::RoutineHandle run_;
};

}  // namespace drask
