// Writes what the loudspeakers would play to sound files.
#pragma once

#include <filesystem>

namespace drask {

// Writes every score of the game, a loop for two rounds, then a minute of the battle of a day. Prints how
// often each sound of that minute began, and how loud it was asked for. Fails if a score clips.
int RecordSounds(const std::filesystem::path& folder, int day);

}  // namespace drask
