// Where the mouse is while no button is pressed. None on a touch screen.
#pragma once

#include "engine/object/World.h"

namespace engine {

class Pointer : public Component {
 public:
  static Pointer* Instance() { return World::Single<Pointer>("Pointer"); }
  std::optional<glm::vec2> position;  // in pixels
};

}  // namespace engine
