// The 48 stats that the player's points buy: how far each goes, what a level brings, and who must be told.
#pragma once

#include <span>

#include "game/stats/StatLevels.h"

namespace drask {

enum class StatPage : uint8_t { Troop, Castle, Utility, Soul, Enemy, Wide, Count };

struct AccountStat {
  // Whom a bought level reaches at once. The others read it when they next need it.
  enum Reach : uint8_t { Army = 1, Castle = 2, Power = 4 };

  int StatLevels::*level;
  int cap;
  double step;  // a level's worth, as the description tells it
  StatPage page;
  uint8_t reach;
  const char *picture, *badge;  // what it concerns, and what changes about it
};

inline constexpr int kAccountStats = 48;
std::span<const AccountStat, kAccountStats> AccountStats();

}  // namespace drask
