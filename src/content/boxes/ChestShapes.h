// The shapes of the hall below the town, and of the chests in it.
#pragma once

#include "engine/look/Shape.h"

namespace content {

inline constexpr glm::vec3 kLidHinge{0, 0.86f, -0.56f};
inline constexpr float kPedestalHeight = 0.5f;

engine::Shape ChestShape(int kind);  // without its lid
engine::Shape LidShape(int kind);    // its hinge at the origin
engine::Shape GlowShape();           // the light in an open chest
engine::Shape RoomShape();
engine::Shape PedestalShape();
engine::Shape TorchShape();  // with its bracket, burning

}  // namespace content
