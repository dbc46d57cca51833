// Shows whether an option is on: as text on the label, and by a grey button when it is off. Button and
// label may be null, as in a game without panels.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

namespace drask {

void ShowOnOffState(const engine::Button* button, engine::Label* label, bool isOn);

}  // namespace drask
