// The game's name, as the window and the story show it.
#pragma once

namespace drask {
extern const char* const kGameTitle;
}
