// Time for texts that disappear by themselves: real seconds at any play speed, but none while the game is
// paused.
#pragma once

#include "engine/routine/Routine.h"

namespace drask {

float PausableRealDelta();  // seconds of this frame
engine::Routine PausableRealSeconds(float seconds);

// Seconds that a player needs to notice a text and read it once.
float SecondsToRead(std::string_view text, float atLeast);

}  // namespace drask
