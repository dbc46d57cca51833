// Grows a panel to its full size as it is shown, in real time: also while the game is paused.
#pragma once

#include "engine/ui/Widget.h"

namespace engine {

class PopIn : public Component {
 public:
  void OnEnable() override;
  void OnFrame() override;

 private:
  float progress_ = 1;
};

}  // namespace engine
