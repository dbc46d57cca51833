// A developer's line in the corner: how long a frame takes and how many pass in a second.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Label.h"

namespace drask {

// Stands on the label.
class FPSDisplay : public engine::Component {
 public:
  float deltaTime = 0;  // seconds of a frame, smoothed

  void OnFrame() override;
};

}  // namespace drask
