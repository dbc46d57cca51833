// The enemy groups of the first twenty days, written by hand: each day has its own idea and shows the player
// something new.
#pragma once

#include <span>

#include "content/waves/Squads.h"

namespace drask {

constexpr int kFirstDays = 20;

// The day's groups in the order in which they come. A new kind or a king is added to the first one.
using DayScript = std::vector<std::vector<Squad>>;
const DayScript& FirstDay(int day);  // 1 to 20

}  // namespace drask
