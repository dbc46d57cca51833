// Claims every quest for the simulated player, and compares the rewards of quests with those of battles.
#pragma once

#include "game/items/Reward.h"

namespace drask {

class QuestIncome {
 public:
  // Call it after each won day. The player is assumed to win ten days of the castle's defense per calendar
  // day: after each tenth one, all daily quests count as completed, and start again.
  void ClaimQuests(int day, int64_t battleMithril, int battleGems);

 private:
  void PrintAndReset(int day);

  std::map<RewardKind, int64_t> questRewards_;
  int64_t battleMithril_ = 0;
  int battleGems_ = 0;
};

}  // namespace drask
