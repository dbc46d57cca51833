// The sound device of the desktop.
#pragma once

#include "engine/sound/AudioOutput.h"

namespace engine {

// Null if no device can be opened; a line on the console then says why.
std::unique_ptr<AudioOutput> OpenLoudspeakers();

}  // namespace engine
