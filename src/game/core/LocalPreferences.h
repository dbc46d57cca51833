// Preferences that are stored on this computer and not in the save record.
#pragma once

#include "engine/object/World.h"
#include "engine/services/Services.h"

namespace drask {

inline engine::Preferences& LocalPreferences() { return engine::World::Current().services->preferences; }

}  // namespace drask
