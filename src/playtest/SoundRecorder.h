// Writes the game's sounds to files.
#pragma once

#include <filesystem>

namespace drask {

// Writes a file for each sound, in which loops are played twice, and one with a minute of the given day's
// battle. Prints how often each sound was played in that minute, and its greatest volume. Returns 1 if a
// sound clips.
int RecordSounds(const std::filesystem::path& folder, int day);

}  // namespace drask
