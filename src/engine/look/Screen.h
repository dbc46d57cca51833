// The player's settings for the screen, whether there is one or not.
#pragma once

namespace engine {

struct Screen {
  static inline int frameCap = 60;  // frames a second
};

}  // namespace engine
