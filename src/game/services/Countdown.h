// Real time until something can be had again. Meanwhile its button rests and its label tells how long.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

namespace drask {

class Countdown {
 public:
  // What the label does once the time is over.
  enum class Ready : uint8_t { SaysFree, Hides };

  explicit Countdown(int term, Ready ready = Ready::Hides) : term(term), ready_(ready) {}

  const int term;  // seconds
  // Set by the scene, where there are any.
  engine::Ref<engine::Label> label;
  engine::Ref<engine::Button> button;

  void Restart() { Resume(term); }
  void Resume(double seconds);  // 0 or less: it is over
  bool Pass(double seconds);    // true when it ends now
  void Show() const;            // again, in another language
  bool IsRunning() const { return left_ > 0; }
  // Seconds, or what is given when it was never set.
  double Left(double unknown = 0) const { return left_.value_or(unknown); }

 private:
  const Ready ready_;
  std::optional<double> left_;
};

}  // namespace drask
