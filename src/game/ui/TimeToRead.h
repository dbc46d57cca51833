// For texts that disappear by themselves: the time to read them, and real seconds that aren't counted while
// the game is paused.
#pragma once

#include "engine/routine/Routine.h"

namespace drask {

float RealDeltaUnlessPaused();  // real seconds of this frame; 0 while the game is paused or minimized
engine::Routine RealSecondsWhileNotPaused(float seconds);  // a wait that stops counting during a pause

// The seconds that a player needs to notice a text and read it once, at least `minSeconds`.
float SecondsToRead(std::string_view text, float minSeconds);

}  // namespace drask
