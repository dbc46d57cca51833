// A test player that presses random buttons at random moments.
#pragma once

#include <filesystem>

namespace drask {

// Plays for `seconds` of real time. Each new game begins on `day` (0: on a random one). The same seed
// presses the same buttons. Returns 1 if an amount that the player owns becomes negative, infinite or NaN, or
// if the game can't be saved any more.
int PressAtRandom(const std::filesystem::path& saves, float seconds, int day, int seed);

}  // namespace drask
