// Claims every quest for the automatic player, and compares the rewards of quests with those of battles.
#pragma once

#include "game/items/Reward.h"

namespace drask {

class QuestTally {
 public:
  // Call it after each won day. The player plays ten days an evening: after each tenth day he completes all
  // daily quests, and they start again.
  void ClaimQuests(int day, int64_t battleMithril, int battleGems);

 private:
  void Print(int day);

  std::map<Good, int64_t> questRewards_;
  int64_t battleMithril_ = 0;
  int battleGems_ = 0;
};

}  // namespace drask
