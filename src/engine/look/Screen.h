// The player's settings for the screen; they also exist without a window.
#pragma once

namespace engine {

struct Screen {
  static inline int frameCap = 60;  // frames a second
};

}  // namespace engine
