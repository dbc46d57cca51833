// The limit on the frame rate that the player has chosen; it also exists without a window.
#pragma once

namespace engine {

struct Screen {
  static inline int frameCap = 60;  // frames a second
};

}  // namespace engine
