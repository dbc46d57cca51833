#include "game/services/Countdown.h"

#include "engine/object/Show.h"
#include "game/core/ShowText.h"
#include "game/services/CloudClock.h"
#include "game/text/Lang.h"

namespace drask {

void Countdown::SetSecondsLeft(double seconds) {
  secondsLeft_ = std::max(seconds, 0.0);
  if (button) button->SetInteractable(!IsRunning());
  Show();
}

bool Countdown::Advance(double seconds) {
  if (!IsRunning()) return false;
  secondsLeft_ = std::max(*secondsLeft_ - seconds, 0.0);
  if (IsRunning()) return Show(), false;
  SetSecondsLeft(0);
  return true;
}

void Countdown::Show() const {
  if (!label) return;
  engine::Show(label, IsRunning() || labelAtEnd_ == LabelAtEnd::SaysFree);
  if (IsRunning()) ShowText(label, GetFormattedTime(static_cast<int64_t>(*secondsLeft_)));
  else ShowText(label, fmt::format("+1 {}", Lang::Get().Free()));
}

}  // namespace drask
