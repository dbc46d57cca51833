// The sound device of the desktop.
#pragma once

#include "engine/sound/AudioOutput.h"

namespace engine {

// None, after one line that says why, if no device opens.
std::unique_ptr<AudioOutput> OpenLoudspeakers();

}  // namespace engine
