// The first twenty days, written by hand: each has an idea of its own, and brings what the player has not
// met.
#pragma once

#include <span>

#include "content/waves/Squads.h"

namespace drask {

constexpr int kFirstDays = 20;

// The day's groups in the order in which they come. A new kind or a king is added to the first one.
using DayScript = std::vector<std::vector<Squad>>;
const DayScript& FirstDay(int day);  // 1 to 20

}  // namespace drask
