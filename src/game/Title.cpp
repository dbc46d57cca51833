#include "game/Title.h"

namespace drask {
const char* const kGameTitle = "Invasion of Drask";
const char* const kGameVersion = "1.0";
}  // namespace drask
