// Claims every quest for the automatic player, and compares what they pay with what battles pay.
#pragma once

#include "game/items/Reward.h"

namespace drask {

class QuestTally {
 public:
  // After a won day. Ten days are an evening: the next one begins with new daily quests, and he always does
  // what those ask for.
  void Fetch(int day, int64_t battleMithril, int battleGems);

 private:
  void Print(int day);

  std::map<Good, int64_t> quests_;
  int64_t mithril_ = 0;
  int gems_ = 0;
};

}  // namespace drask
