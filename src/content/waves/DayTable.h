// Who comes on the 525 days that are written and in the stages of the infinity mode, and the groups that the
// random days and stages after them draw from. Made by rule from the kinds, the days that bring them, and the
// shapes they march in.
#pragma once

#include "content/units/EnemyRows.h"
#include "game/battle/waves/WaveTables.h"

namespace drask {

constexpr int kScriptedDays = 525;
constexpr int kLoopGroups = 24;
constexpr int kInfinityStages = 91;  // written ones; later stages draw their groups

// Names a kind's or a boss's template.
struct EnemyBook {
  std::function<const engine::Template*(int kind, content::DraskRole role)> enemy;
  std::function<const engine::Template*(int boss)> boss;
};

void FillDays(WaveData& days, const EnemyBook& book);
void FillLoop(WaveDataLoop& loop, const EnemyBook& book);
void FillInfinity(InfinityWaveData& stages, const EnemyBook& book);
void FillInfinityLoop(InfinityWaveDataLoop& loop, const EnemyBook& book);

}  // namespace drask
