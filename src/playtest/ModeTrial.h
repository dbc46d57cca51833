// Plays the kinds of battle away from the castle, by a party of the day that each stage is made for.
#pragma once

#include <string>
#include <vector>

namespace drask {

// `words`: a kind, a stage and a day, each of which may be missing. Prints a row a battle. Fails when a stage
// isn't won on its day by the third try.
int TryModes(const std::vector<std::string>& words);

}  // namespace drask
