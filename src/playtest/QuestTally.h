// Claims every quest for the automatic player, and compares what they pay with what battles pay.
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

  std::map<Good, int64_t> quests_;
  int64_t mithril_ = 0;
  int gems_ = 0;
};

}  // namespace drask
