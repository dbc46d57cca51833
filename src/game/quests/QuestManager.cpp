#include "game/quests/QuestManager.h"

#include "game/core/GameConstants.h"
#include "game/core/Levels.h"
#include "game/core/Numbers.h"

namespace drask {

void QuestManager::OnCreate() {
  News::Instance().deeds.Add(object, [this](Deed deed, int amount) { Count(deed, amount); });
}

void QuestManager::Count(Deed deed, int amount) {
  const auto count = [amount](int& counter) { counter = Truncated<int>(int64_t{counter} + amount); };
  const auto first = [&](int kind) {
    if (QuestDailyIndex == kind) count(QuestDailyCount), CheckDailyQuest();
  };
  const auto second = [&](int kind) {
    if (QuestDaily2Index == kind) count(QuestDaily2Count), CheckDailyQuest2();
  };
  const auto third = [&](int kind) {
    if (QuestDaily3Index == kind) count(QuestDaily3Count), CheckDailyQuest3();
  };
  switch (deed) {
    case Deed::WonDay:
      CheckNormalWaveQuest();
      return first(kWinDays);
    case Deed::RanInfinity:
      return first(kRunInfinity);
    case Deed::ReachedStage:
      return CheckInfinityWaveQuest();
    case Deed::SpentGems:
      return second(kSpendGems);
    case Deed::SpentMithril:
      return second(kSpendMithril);
    case Deed::RaisedItem:
      return third(kRaiseItems);
    case Deed::FusedItem:
      return third(kFuseItems);
  }
}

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
