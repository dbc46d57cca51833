// Casts the heroes' skills for the player while he lets it.
#pragma once

#include "engine/object/World.h"

namespace drask {

class AutoSkillHelper : public engine::Component {
 public:
  static AutoSkillHelper* Instance() { return engine::World::Single<AutoSkillHelper>("AutoSkillHelper"); }

  bool isRunning = false;
  void AutoSkillOn(int delay = 0) { isRunning = true; }
  void AutoSkillOff() { isRunning = false; }
};

}  // namespace drask
