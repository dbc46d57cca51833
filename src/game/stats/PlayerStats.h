// The 48 stats that stat points buy: their caps, the effect of a level, and what to recalculate after a
// purchase.
#pragma once

#include <span>

#include "game/stats/StatLevels.h"

namespace drask {

enum class StatPage : uint8_t { Troop, Castle, Utility, Soul, Enemy, General, Count };

struct PlayerStat {
  // What is recalculated at once when a level is bought; PowerRating is the army's strength, shown as a
  // number. Everything else reads the level when it is needed.
  enum AffectedPart : uint8_t { Army = 1, Castle = 2, PowerRating = 4 };

  int StatLevels::*level;
  int cap;
  double effectPerLevel;  // as the description shows it
  StatPage page;
  uint8_t affectedParts;
  const char *picture, *badge;  // icons: the subject, and what changes about it
};

inline constexpr int kPlayerStats = 48;
std::span<const PlayerStat, kPlayerStats> PlayerStats();

}  // namespace drask
