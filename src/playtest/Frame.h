// Most playtests run at thirty frames per second of game time, however long a frame takes to compute.
#pragma once

namespace drask {

constexpr float kFrame = 1 / 30.0f;  // seconds

}  // namespace drask
