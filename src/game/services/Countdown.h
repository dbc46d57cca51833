// A cool-down in real time. While it runs, its button is disabled and its label shows the time left.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

namespace drask {

class Countdown {
 public:
  // The label's state after the countdown.
  enum class Ready : uint8_t { SaysFree, Hides };

  explicit Countdown(int term, Ready ready = Ready::Hides) : term(term), ready_(ready) {}

  const int term;  // seconds
  // Set by the scene; both are optional.
  engine::Ref<engine::Label> label;
  engine::Ref<engine::Button> button;

  void Restart() { Resume(term); }
  void Resume(double seconds);  // 0 or less ends it
  bool Pass(double seconds);    // counts down; true when it ends now
  void Show() const;            // updates the label, also after a change of language
  bool IsRunning() const { return left_ > 0; }
  // Seconds left, or `unknown` if it was never started.
  double Left(double unknown = 0) const { return left_.value_or(unknown); }

 private:
  const Ready ready_;
  std::optional<double> left_;
};

}  // namespace drask
