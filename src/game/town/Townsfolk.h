// Who lives in the town, while it is fought for: they run for the market, and come back when it is over.
#pragma once

#include "engine/object/World.h"

namespace drask {

class Townsfolk : public engine::Component {
 public:
  static Townsfolk* Instance() { return engine::World::Single<Townsfolk>("Townsfolk"); }

  void Flee();    // whoever can
  void Vanish();  // animals and the posted guards too
  void ComeBack();

 private:
  struct Home {
    engine::Ref<engine::Object> person;
    glm::vec3 place;
    glm::quat turn;
  };
  std::vector<Home> homes_;  // of those who ran
};

}  // namespace drask
