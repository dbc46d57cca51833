// The people of the town. They are hidden during a town defense. Unless the player has switched off its
// opening scene, they run to the market first.
#pragma once

#include "engine/object/World.h"

namespace drask {

class Townsfolk : public engine::Component {
 public:
  static Townsfolk* Instance() { return engine::World::Single<Townsfolk>("Townsfolk"); }

  void Flee();    // everyone who can walk
  void Vanish();  // hides everyone, also the animals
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
