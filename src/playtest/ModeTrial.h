// Plays the kinds of battle away from the castle, by a party of the day that each stage is made for.
#pragma once

#include <string>
#include <vector>

namespace drask {

// `words`: a kind, a stage and a day, each of which may be missing. Fails when a party of a stage's day
// doesn't win it most times.
int TryModes(const std::vector<std::string>& words);

// Starts such a battle in the running game, with a party that fits it. False if there is no such stage.
bool BeginMode(const std::string& kind, int stage);

// Leans the stick towards the nearest enemy, or the exit, unless the party fights.
void Steer();

// The day at home whose player fits a stage; 0 for another kind.
int DayForMode(const std::string& kind, int stage);

}  // namespace drask
