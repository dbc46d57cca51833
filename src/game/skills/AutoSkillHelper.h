// Casts skills automatically while the player has this switched on: at most one every half second. The heroes
// who have a target are tried one after the other, until one of them casts.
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
