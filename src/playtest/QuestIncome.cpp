#include "QuestIncome.h"

#include "game/quests/QuestManager.h"

namespace drask {

void QuestIncome::ClaimQuests(int day, int64_t battleMithril, int battleGems) {
  constexpr int kCastleDaysPerCalendarDay = 10;
  battleMithril_ += battleMithril;
  battleGems_ += battleGems;
  QuestManager& quests = *QuestManager::Instance();
  // Completes all daily quests: no goal is higher than that of the mithril quest, QuestMithrilAmount.
  if (day % kCastleDaysPerCalendarDay == 0)
    quests.QuestDailyCount = quests.QuestDaily2Count = quests.QuestDaily3Count = quests.QuestMithrilAmount;
  for (int quest = 0; quest < QuestCount(); ++quest)
    while (StatusOf(quest).state == QuestState::Ready) {
      const Reward reward = StatusOf(quest).reward;
      if (!quests.Claim(quest)) return;
      questRewards_[reward.kind] += reward.amount;
    }
  if (day % kCastleDaysPerCalendarDay != 0) return;
  PrintAndReset(day);
  quests.ResetDailyQuest();
}

void QuestIncome::PrintAndReset(int day) {
  fmt::print("     until day {}, quests:", day);
  for (const auto& [rewardKind, amount] : questRewards_)
    fmt::print(" {} {},", amount, NameOf({rewardKind, amount}));
  fmt::print(" battles: {} mithril, {} gems\n", battleMithril_, battleGems_);
  *this = {};
}

}  // namespace drask
