// Debug text in the corner: milliseconds per frame and frames per second.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Label.h"

namespace drask {

// A component of the label's object.
class FPSDisplay : public engine::Component {
 public:
  float deltaTime = 0;  // seconds of a frame, smoothed

  void OnFrame() override;
};

}  // namespace drask
