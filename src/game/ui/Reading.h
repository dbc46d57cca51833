// Time for who reads what goes by itself. A high play speed takes none of it away, and it stops with the
// game.
#pragma once

#include "engine/routine/Routine.h"

namespace drask {

float ReadersDelta();  // seconds of this frame
engine::Routine ReadersSeconds(float seconds);

// As long as it takes to notice a text and read it once.
float SecondsToRead(std::string_view text, float atLeast);

}  // namespace drask
