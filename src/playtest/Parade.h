// Rows of figures on a meadow, as large as the battle shows them: can they be told apart?
#pragma once

#include <string>

namespace drask {

// `who` is heroes, enemies, roles, kings, dungeons, giants, soldiers or towers; the picture is taken after
// they have done `state` for so long.
int TakeParade(const std::string& file, const std::string& who, const std::string& state, float seconds);

}  // namespace drask
