// Where the mouse rests while no button is pressed. On a touch screen it rests nowhere.
#pragma once

#include "engine/object/World.h"

namespace engine {

class Pointer : public Component {
 public:
  static Pointer* Instance() { return World::Single<Pointer>("Pointer"); }
  std::optional<glm::vec2> place;  // in pixels
};

}  // namespace engine
