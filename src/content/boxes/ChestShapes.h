// The shapes of the hall below the town, and of the chests in it.
#pragma once

#include "engine/look/Shape.h"

namespace content {

inline constexpr glm::vec3 kLidHinge{0, 0.86f, -0.56f};
inline constexpr float kPedestalHeight = 0.5f;

// `kind`: 0 normal, 1 unique and 2 legendary hero box, 3 normal and 4 legendary item box.
engine::Shape ChestShape(int kind);  // without its lid
engine::Shape LidShape(int kind);    // with its hinge at the origin
engine::Shape GlowShape();           // the light in an open chest
engine::Shape RoomShape();
engine::Shape PedestalShape();
engine::Shape TorchShape();  // with its bracket, burning

}  // namespace content
