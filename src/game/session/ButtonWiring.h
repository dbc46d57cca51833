// Gives the buttons what they do, a batch a frame after the start.
#pragma once

#include "engine/routine/Routine.h"

namespace drask {

class ButtonWiring {
 public:
  void InitUIButtons();  // once: a second call while it runs does nothing

 private:
  engine::Routine _initButtons();
  engine::RoutineHandle _initButtonHandle;
};

}  // namespace drask
