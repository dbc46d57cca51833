// Simulates players who play day after day. Most of them spend evenly on all troops.
#pragma once

namespace drask {

// Skips to a later day of the running game, and spends what the skipped days would have paid.
void ArriveAtDay(int day);

// Gives the player this number of heroes, two towers, two souls, stat points, mithril and gems.
void OwnArmy(int heroes);

// Plays these days as the simulated player with the name `player`, and prints a row for each. Returns the
// program's exit code.
int PlayDays(int from, int to, const std::string& player, int seed);
// Plays the infinity mode once, with the army of a player who has reached `day`, until the castle falls.
int PlayInfinity(int day);

// All the experience that the player has ever gained.
double Experience();

}  // namespace drask
