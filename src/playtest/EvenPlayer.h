// A player without hands or luck: buys what the troops need, spends evenly, and plays day after day.
#pragma once

namespace drask {

// The running game goes on at a later day; what the days before have paid is spent at once.
void ArriveAtDay(int day);

// He owns the first heroes of every rarity, some towers, two souls, and points to spend.
void OwnArmy(int heroes);

// Prints a row a day; the result is the program's.
int PlayDays(int from, int to, const std::string& player, int luck);
// One run of the infinity mode by who has come to a day, until the castle falls.
int PlayInfinity(int day);

// All that the player has ever learned, his spent levels included.
double Experience();

}  // namespace drask
