// Casts the heroes' skills for the player while he lets it: every half second the first that is ready, of the
// first hero who fights somebody.
#pragma once

#include "engine/object/World.h"

namespace drask {

class AutoSkillHelper : public engine::Component {
 public:
  static AutoSkillHelper* Instance() { return engine::World::Single<AutoSkillHelper>("AutoSkillHelper"); }

  void AutoSkillOn(int delay = 0);  // seconds
  void AutoSkillOff();

  void OnCreate() override;

 private:
  engine::RoutineHandle autoSkillHandle;
};

}  // namespace drask
