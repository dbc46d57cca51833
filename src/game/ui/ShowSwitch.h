// Shows on a button of the option panel whether its switch is on. A game without panels has no such button.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"

namespace drask {

inline void ShowSwitch(const engine::Button* button, bool isOn) {
  constexpr engine::Colour kOn(0xffffff), kOff(0x8e8e8e);
  if (auto* image = button ? button->object->GetInChildren<engine::Image>() : nullptr)
    image->SetColour(isOn ? kOn : kOff);
}

}  // namespace drask
