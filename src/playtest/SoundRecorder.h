// Writes the game's sounds to files.
#pragma once

#include <filesystem>

namespace drask {

// Writes each sound into a file of its own; loops are played twice. Then records the first minute of the
// given day's battle, and prints how often each sound was played in it, and its greatest volume. Returns 1 if
// a sound is louder than a file can store.
int RecordSounds(const std::filesystem::path& folder, int day);

}  // namespace drask
