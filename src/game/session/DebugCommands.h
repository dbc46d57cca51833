// Commands for developers that give heroes, levels, items and currencies. The game itself never calls them;
// `playtest` does.
#pragma once

#include <string_view>

namespace drask {

bool RunDebugCommand(std::string_view name, int value);  // false when there is no such command

}  // namespace drask
