// The people of the town: they run to the market and are hidden before a town defense, and return after it.
#pragma once

#include "engine/object/World.h"

namespace drask {

class Townsfolk : public engine::Component {
 public:
  static Townsfolk* Instance() { return engine::World::Single<Townsfolk>("Townsfolk"); }

  void Flee();    // everyone who can walk
  void Vanish();  // hides everyone, also animals and guards
  void ComeBack();

 private:
  struct StartPose {
    engine::Ref<engine::Object> person;
    glm::vec3 position;
    glm::quat rotation;
  };
  std::vector<StartPose> startPoses_;  // where the people who fled stood before
};

}  // namespace drask
