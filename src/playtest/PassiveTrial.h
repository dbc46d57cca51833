// Measures what each hero's passive skill changes in a battle.
#pragma once

#include <string>

namespace drask {

// Plays the same twenty seconds with and without each passive whose name contains `namePart`, and prints a
// row for it. Returns 1 if one of the passives makes no difference, else 0.
int TryPassives(const std::string& namePart);

}  // namespace drask
