#include "game/quests/QuestManager.h"

#include "game/core/GameConstants.h"
#include "game/core/Levels.h"

namespace drask {

void QuestManager::ResetDailyQuest() {
  QuestDailyCount = QuestDaily2Count = QuestDaily3Count = 0;
  QuestDailyComplete = QuestDaily2Complete = QuestDaily3Complete = false;
  const Levels& levels = Levels::Instance();
  engine::Random& chance = engine::World::Current().random;
  std::vector<int> kinds{1};
  if (levels.GetDay() >= 75) kinds.push_back(2);
  if (levels.frontTroopLevel >= GameConstants::ConquerEntranceLevel) kinds.push_back(3);
  if (levels.GetDay() >= 50) kinds.push_back(4);
  QuestDailyIndex = kinds[static_cast<size_t>(chance.Int(static_cast<int>(kinds.size())))];
  QuestDaily2Index = chance.Int(1, 3);
  QuestDaily3Index = chance.Int(1, 3);
  CheckDailyQuest();
  CheckDailyQuest2();
  CheckDailyQuest3();
}

void QuestManager::CheckDailyQuest2() {
  if (QuestDaily2Complete || QuestDaily2Index != kSpendMithril) return;
  QuestDaily2Count = std::min(QuestDaily2Count, QuestMithrilAmount);
}

}  // namespace drask
