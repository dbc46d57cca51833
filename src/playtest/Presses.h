// Presses at random whatever can be pressed, at any moment.
#pragma once

#include <filesystem>

namespace drask {

// For so many real seconds; each run of the game begins on `day`, or on any for 0. The same seed presses the
// same things. Fails when something that the player owns stops being a number or falls below zero, and when
// his game can't be saved any more.
int PressAtRandom(const std::filesystem::path& saves, float seconds, int day, int seed);

}  // namespace drask
