// Falls over the whole picture while the world below is rebuilt, and rises again:
//
//   Curtain::Instance()->Behind([stage] { Battles::Instance().Prepare<RaidBattle>(stage); });
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Widget.h"

namespace drask {

class Curtain : public engine::Component {
 public:
  static Curtain* Instance() { return engine::World::Single<Curtain>("Curtain"); }

  engine::Widget* cloth = nullptr;  // set by the builder; without it everything happens at once

  // Once at a time: what is asked for while it falls or rises is dropped, as a second press would be.
  void Behind(std::function<void()> change);
  bool IsDown() const { return cloth && cloth->object->IsActiveSelf(); }
  // One half of it each, for who has something to do in the dark. It catches touches until it is up.
  void Fall(float seconds);
  void Rise(float seconds);

 private:
  engine::Routine FallAndRise(std::function<void()> change);
  engine::Routine Lift(float seconds);
  engine::Routine Fade(float from, float to, float seconds);

  engine::RoutineHandle run_;
};

}  // namespace drask
