// Casts skills automatically while the player has this switched on: every half second the first skill that is
// ready, of the first hero with a target.
#pragma once

#include "engine/object/World.h"

namespace drask {

class AutoSkillHelper : public engine::Component {
 public:
  static AutoSkillHelper* Instance() { return engine::World::Single<AutoSkillHelper>("AutoSkillHelper"); }

  void AutoSkillOn(int delay = 0);  // seconds
  void AutoSkillOff();

 private:
  engine::RoutineHandle autoSkillHandle;
};

}  // namespace drask
