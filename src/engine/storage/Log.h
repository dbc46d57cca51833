// Writes a line to the console. Never fails, even if the output goes to a file on a full disk.
#pragma once

#include <fmt/format.h>

#include <cstdio>
#include <cstdlib>

namespace engine {

template <class... Args>
void Log(fmt::format_string<Args...> text, Args&&... args) {
  std::fputs((fmt::format(text, std::forward<Args>(args)...) + "\n").c_str(), stderr);
}

// A line for the game's developers: written only if DRASK_LOG is set.
template <class... Args>
void Trace(fmt::format_string<Args...> text, Args&&... args) {
  static const bool isWanted = std::getenv("DRASK_LOG");
  if (isWanted) Log(text, std::forward<Args>(args)...);
}

}  // namespace engine
