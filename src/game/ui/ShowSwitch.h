// Shows on a button of the option panel whether its switch is on: in words, and grey when it is off. A game
// without panels has neither button nor words.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "game/core/ShowText.h"
#include "game/text/Lang.h"

namespace drask {

inline void ShowSwitch(const engine::Button* button, engine::Label* state, bool isOn) {
  constexpr engine::Colour kOn(0xffffff), kOff(0x8e8e8e);
  if (auto* image = button ? button->object->GetInChildren<engine::Image>() : nullptr)
    image->SetColour(isOn ? kOn : kOff);
  ShowText(state, isOn ? Lang::Get().OnText() : Lang::Get().OffText());
}

}  // namespace drask
