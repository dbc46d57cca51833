#include "game/ui/ShowOnOffState.h"

#include "engine/ui/Image.h"
#include "game/core/ShowText.h"
#include "game/text/Lang.h"

namespace drask {

void ShowOnOffState(const engine::Button* button, engine::Label* label, bool isOn) {
  constexpr engine::Colour kOn(0xffffff), kOff(0x8e8e8e);
  if (auto* image = button ? button->object->GetInChildren<engine::Image>() : nullptr)
    image->SetColour(isOn ? kOn : kOff);
  ShowText(label, isOn ? Lang::Get().OnText() : Lang::Get().OffText());
}

}  // namespace drask
