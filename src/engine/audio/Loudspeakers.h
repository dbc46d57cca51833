// The sound device of the desktop.
#pragma once

#include "engine/sound/AudioOutput.h"

namespace engine {

// Null, after one line on the console that says why, if no device can be opened.
std::unique_ptr<AudioOutput> OpenLoudspeakers();

}  // namespace engine
