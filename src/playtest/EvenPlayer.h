// A player without hands or luck: buys what the troops need, spends evenly, and plays day after day.
#pragma once

namespace drask {

// Prints a row a day; the result is the program's.
int PlayDays(int from, int to);

}  // namespace drask
