// Counts quick presses of a button that buys one level: the second one shows the button that buys ten.
#pragma once

#include "engine/routine/Routine.h"

namespace drask {

// Sets the count to 0 after two seconds. Calls `Instance()` only then, because the owner may be another
// object by that time.
template <class Owner>
engine::Routine ForgetPresses(int Owner::*count) {
  constexpr float kQuickSeconds = 2;
  co_await engine::Seconds(kQuickSeconds);
  Owner::Instance().*count = 0;
}

// Each press starts a timer that sets the count to 0 after two seconds. With `restartsTimeLimit`, the
// timers of earlier presses are cancelled.
template <class Owner>
int CountPress(int Owner::*count, const engine::Tag& timerTag, bool restartsTimeLimit = true) {
  if (restartsTimeLimit) engine::Routines::Kill(timerTag);
  engine::Routines::Run(ForgetPresses(count), {.tag = timerTag});
  return ++(Owner::Instance().*count);
}

}  // namespace drask
