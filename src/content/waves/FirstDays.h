// The enemy groups of the first twenty days, written by hand: each day has its own idea and shows the player
// something new.
#pragma once

#include <span>

#include "content/waves/Squads.h"

namespace drask {

constexpr int kHandWrittenDays = 20;

// The day's groups in the order in which they come. When a new kind of enemy or a new boss appears that day,
// DayTable adds it to the first group.
using DayScript = std::vector<std::vector<Squad>>;
const DayScript& HandWrittenDay(int day);  // 1 to 20

}  // namespace drask
