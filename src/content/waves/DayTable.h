// The enemies of the 525 fixed days and of the infinity mode's stages, and the groups from which the random
// days and stages after them are made. All but the first twenty days (see FirstDays.h) are computed from the
// enemy kinds, the days on which they first appear, and their formations.
#pragma once

#include "content/units/EnemyRows.h"
#include "game/battle/waves/WaveTables.h"

namespace drask {

constexpr int kDaysWithFixedEnemies = 525;
constexpr int kLoopGroups = 24;      // from which the random days are made
constexpr int kInfinityStages = 91;  // the fixed ones; later stages have random groups

// Gives the template of a kind or a boss.
struct EnemyLookup {
  std::function<const engine::Template*(int kind, content::EnemyRole role)> enemy;
  std::function<const engine::Template*(int boss)> boss;
};

void FillDays(WaveData& days, const EnemyLookup& lookup);
void FillRandomDays(WaveDataLoop& loop, const EnemyLookup& lookup);
void FillInfinity(InfinityWaveData& stages, const EnemyLookup& lookup);
void FillRandomInfinityStages(InfinityWaveDataLoop& loop, const EnemyLookup& lookup);

}  // namespace drask
