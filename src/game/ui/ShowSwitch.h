// Shows whether an option is on: as text on the label, and by a grey button when it is off. In a game without
// panels, both are null.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

namespace drask {

void ShowSwitch(const engine::Button* button, engine::Label* state, bool isOn);

}  // namespace drask
