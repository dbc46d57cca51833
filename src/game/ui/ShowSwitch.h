// Shows on a button of the option panel whether its switch is on: in words, and grey when it is off. A game
// without panels has neither button nor words.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

namespace drask {

void ShowSwitch(const engine::Button* button, engine::Label* state, bool isOn);

}  // namespace drask
