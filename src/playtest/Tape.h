// Writes the game's sounds to files.
#pragma once

#include <filesystem>

namespace drask {

// Writes each sound (loops are played twice), then a minute of that day's battle. Prints how often each sound
// was played in that minute, and its greatest volume. Returns 1 if a sound clips.
int RecordSounds(const std::filesystem::path& folder, int day);

}  // namespace drask
