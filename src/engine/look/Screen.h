// The frame rate that the player has chosen. The real one depends on the screen, see Pacer::SetRates.
#pragma once

namespace engine {

struct Screen {
  static inline int frameCap = 60;  // frames a second
};

}  // namespace engine
