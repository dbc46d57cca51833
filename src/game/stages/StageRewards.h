// What a won stage pays, reckoned and drawn but not yet handed over.
#pragma once

#include "game/stages/Stage.h"

namespace drask {

// What happened in the battle, as far as a reward counts it.
struct Tally {
  int enemies = 0, bosses = 0;  // fallen; the bonus floors pay for them
  float mithril = 0, gems = 0;  // earned by damage; the events pay them
  bool isSweep = false;         // a town day without its battle
};

// In the order of the result panel, with every item's options. To be reckoned before the win is counted:
// `Owe(StageReward(stage, …))`, then `CountWin(stage)`.
std::vector<Reward> StageReward(StageId id, const Tally& tally = {});

// A giant's soul is won once.
bool IsOwned(const Reward& reward);

// ---- Its parts

// 0 normal, 1 unique, 2 legendary, for a roll from 0 to 99. The bonus makes as many rolls of the lowest
// legendary.
int RaidBox(const std::array<int, 3>& boxProbability, float bonus, int roll);

// The guardian stones of a town day: their class, the lowest of their three grades, and the chance of each in
// percent.
struct StoneOffer {
  int GemType = 0, Gterm = 0;
  std::array<float, 3> itemProb{};
};
StoneOffer StonesOfDay(int day);                                   // from 1
constexpr int TownMithril(int tnum) { return tnum * 200 + 1000; }  // by the day that is chosen afterwards

}  // namespace drask
