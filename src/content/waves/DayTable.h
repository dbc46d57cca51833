// Who comes on the 525 days that are written, and the groups that the random days after them draw from. Made
// by rule from the kinds, the days that bring them, and the shapes they march in.
#pragma once

#include "game/battle/waves/WaveTables.h"

namespace drask {

constexpr int kScriptedDays = 525;
constexpr int kLoopGroups = 24;

// Names a kind's or a boss's template.
struct EnemyBook {
  std::function<const engine::Template*(int kind)> enemy;
  std::function<const engine::Template*(int boss)> boss;
};

void FillDays(WaveData& days, const EnemyBook& book);
void FillLoop(WaveDataLoop& loop, const EnemyBook& book);

}  // namespace drask
