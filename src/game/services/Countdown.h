// A cool-down in real time. While it runs, its button is disabled and its label shows the time left.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

namespace drask {

class Countdown {
 public:
  // What the label does after the countdown: it shows "+1 Free", as the player can watch an advertisement for
  // one more ticket or point of energy, or it is hidden.
  enum class LabelAtEnd : uint8_t { SaysFree, Hides };

  explicit Countdown(int fullSeconds, LabelAtEnd labelAtEnd = LabelAtEnd::Hides)
      : fullSeconds(fullSeconds), labelAtEnd_(labelAtEnd) {}

  const int fullSeconds;  // seconds from a restart to the end
  // Set by the scene; both are optional.
  engine::Ref<engine::Label> label;
  engine::Ref<engine::Button> button;

  void Restart() { SetSecondsLeft(fullSeconds); }
  void SetSecondsLeft(double seconds);  // 0 or less ends the countdown
  bool Advance(double seconds);         // counts down; true when the countdown ends now
  void Show() const;                    // updates the label, also after a change of language
  bool IsRunning() const { return secondsLeft_ > 0; }
  // `unknown` if the countdown was never started.
  double SecondsLeft(double unknown = 0) const { return secondsLeft_.value_or(unknown); }

 private:
  const LabelAtEnd labelAtEnd_;
  std::optional<double> secondsLeft_;
};

}  // namespace drask
