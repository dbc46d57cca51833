// The game's name, as the window and the story show it, and its version.
#pragma once

namespace drask {
extern const char* const kGameTitle;
extern const char* const kGameVersion;
}  // namespace drask
