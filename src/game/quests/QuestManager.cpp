#include "game/quests/QuestManager.h"

namespace drask {

void QuestManager::CheckDailyQuest2() {
  if (QuestDaily2Complete || QuestDaily2Index != kSpendMithril) return;
  QuestDaily2Count = std::min(QuestDaily2Count, QuestMithrilAmount);
}

}  // namespace drask
