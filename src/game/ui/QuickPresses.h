// Presses that follow each other quickly: the second one brings up the button for ten levels.
#pragma once

#include "engine/routine/Routine.h"

namespace drask {

// Calls `Instance()` again after the pause: it may be another object by then.
template <class Room>
engine::Routine ForgetPresses(int Room::*count) {
  constexpr float kQuickSeconds = 2;
  co_await engine::Seconds(kQuickSeconds);
  Room::Instance().*count = 0;
}

// Each press keeps the window open; one that is not prolonged closes after the first.
template <class Room>
int CountPress(int Room::*count, const engine::Tag& window, bool isProlonged = true) {
  if (isProlonged) engine::Routines::Kill(window);
  engine::Routines::Run(ForgetPresses(count), {.tag = window});
  return ++(Room::Instance().*count);
}

}  // namespace drask
