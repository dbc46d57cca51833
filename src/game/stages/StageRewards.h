// Calculates the rewards of a won stage, random ones included, but doesn't hand them over.
#pragma once

#include "game/stages/Stage.h"

namespace drask {

// The results of a battle that decide about its rewards.
struct BattleResults {
  int enemies = 0, bosses = 0;  // killed; rewarded on bonus floors
  float mithril = 0, gems = 0;  // earned by damage; rewarded in events
  bool isSweep = false;         // a town day's reward is taken without the battle
};

// The rewards in the order of the result panel; items have their random bonuses already. Call it before
// `CountWin`: `SetPendingRewards(StageReward(stage, …))`, then `CountWin(stage)`.
std::vector<Reward> StageReward(StageId id, const BattleResults& results = {});

// True only for a soul that the player has already: a soul can't be won twice.
bool IsOwned(const Reward& reward);

// ---- Parts of the calculation

// The kind of box for a random number `roll` from 0 to 99: 0 normal, 1 unique, 2 legendary. `bonus` is added
// to the percentage of legendary boxes, and taken from that of normal ones first.
int KindOfRaidBox(const std::array<int, 3>& boxProbability, float bonus, int roll);

// The guardian stones of a town day: their class, the lowest of their three grades, and the chance of each in
// percent.
struct StoneChances {
  int GemType = 0, Gterm = 0;
  std::array<float, 3> itemProb{};
};
StoneChances StonesOfDay(int day);  // the first day is 1
// The mithril for a day of town defense; `dayIndex` is 0 for the first day. After a won battle, the game
// usually selects the next day, and pays the mithril of that one. A sweep pays the mithril of its own day.
constexpr int TownMithril(int dayIndex) { return dayIndex * 200 + 1000; }

}  // namespace drask
