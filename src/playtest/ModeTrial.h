// Plays the kinds of battle away from the castle, by a party of the day that each stage is made for.
#pragma once

#include <string>
#include <vector>

namespace drask {

// `words`: a kind, a stage and a day, each of which may be missing. Fails when a stage isn't won by most who
// have come to its day.
int TryModes(const std::vector<std::string>& words);

// The running game goes on in such a battle, as who has come to its day. False when there is none.
bool BeginMode(const std::string& kind, int stage);

// Leans the stick towards the nearest enemy, or the way on, unless the party fights.
void Steer();

// The day at home whose player fits a stage; 0 for another kind.
int DayForMode(const std::string& kind, int stage);

}  // namespace drask
