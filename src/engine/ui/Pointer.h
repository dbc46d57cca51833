// The mouse's last position while no button was pressed. On a touch screen, `position` stays empty.
#pragma once

#include "engine/object/World.h"

namespace engine {

class Pointer : public Component {
 public:
  static Pointer* Instance() { return World::Single<Pointer>("Pointer"); }
  std::optional<glm::vec2> position;  // in pixels
};

}  // namespace engine
