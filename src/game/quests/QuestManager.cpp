#include "game/quests/QuestManager.h"

#include "game/core/GameConstants.h"
#include "game/core/Numbers.h"
#include "game/core/PlayerProgress.h"
#include "game/services/OnlineServices.h"

namespace drask {

namespace {

void AddToCounter(int& counter, int64_t amount) { counter = SaturatingCast<int>(counter + amount); }

constexpr int kMaxMithrilGoal = 1'000'000;  // the mithril quest's highest goal

bool IsValidKind(int kind, int quest) { return kind >= 1 && kind <= DailyKindCount(quest); }

}  // namespace

void QuestManager::OnCreate() {
  GameSignals::Instance().questActionDone.Add(object, [this](QuestAction action, int amount) {
    Count(action, amount);
    GameSignals::Instance().questsOrDailyRewardChanged.Call();
  });
}

// Picks new daily quests if the save record has none or invalid ones.
void QuestManager::Begin() {
  constexpr int kMithrilPerLevel = 10'000;
  QuestMithrilAmount = SaturatingCast<int>(std::clamp<int64_t>(
      int64_t{PlayerProgress::Instance().userLevel} * kMithrilPerLevel, kMithrilPerLevel, kMaxMithrilGoal));
  if (!IsValidKind(QuestDailyIndex, 0) || !IsValidKind(QuestDaily2Index, 1) ||
      !IsValidKind(QuestDaily3Index, 2))
    ResetDailyQuest();
  GameSignals::Instance().questsOrDailyRewardChanged.Call();
}

void QuestManager::Count(QuestAction action, int amount) {
  const auto addToFirstQuest = [&](int kind) {
    if (QuestDailyIndex == kind) AddToCounter(QuestDailyCount, amount);
  };
  const auto addToSecondQuest = [&](int kind) {
    if (QuestDaily2Index == kind) AddToCounter(QuestDaily2Count, amount);
  };
  const auto addToThirdQuest = [&](int kind) {
    if (QuestDaily3Index == kind) AddToCounter(QuestDaily3Count, amount);
  };
  switch (action) {
    case QuestAction::WonDay:
      return addToFirstQuest(kWinDays);
    case QuestAction::RanInfinity:
      return addToFirstQuest(kRunInfinity);
    case QuestAction::WonTownDay:
      AddToCounter(QuestTdRepeatClearCount, amount);
      return addToFirstQuest(kWinTownDays);
    case QuestAction::ClearedDungeon:
      AddToCounter(QuestDgRepeatClearCount, amount);
      return addToFirstQuest(kClearDungeons);
    case QuestAction::FinishedRaid:
      return AddToCounter(QuestRaidRepeatClearCount, amount);
    case QuestAction::ReachedCheckpointOrHighScore:
    case QuestAction::OpenedFloor:
      return;  // quests read these from StageProgress
    case QuestAction::SpentGems:
      return addToSecondQuest(kSpendGems);
    case QuestAction::SpentMithril:
      addToSecondQuest(kSpendMithril);
      // The goal grows with the player's level; the high count keeps a completed quest complete.
      if (QuestDaily2Index == kSpendMithril && QuestDaily2Count >= QuestMithrilAmount)
        QuestDaily2Count = kMaxMithrilGoal;
      return;
    case QuestAction::UpgradedItem:
      return addToThirdQuest(kUpgradeItems);
    case QuestAction::FusedItem:
      return addToThirdQuest(kFuseItems);
  }
}

void QuestManager::ResetDailyQuest() {
  QuestDailyCount = QuestDaily2Count = QuestDaily3Count = 0;
  QuestDailyComplete = QuestDaily2Complete = QuestDaily3Complete = false;
  const PlayerProgress& progress = PlayerProgress::Instance();
  engine::Random& random = engine::World::Current().random;
  std::vector<int> kinds{kWinDays};
  if (progress.GetDay() >= 75) kinds.push_back(kWinTownDays);
  if (progress.frontTroopLevel >= GameConstants::ConquerEntranceLevel) kinds.push_back(kClearDungeons);
  if (progress.GetDay() >= 50) kinds.push_back(kRunInfinity);
  QuestDailyIndex = kinds[static_cast<size_t>(random.Int(static_cast<int>(kinds.size())))];
  QuestDaily2Index = random.Int(1, 3);  // 1 or 2: kSpendGems or kSpendMithril
  QuestDaily3Index = random.Int(1, 3);  // 1 or 2: kUpgradeItems or kFuseItems
  GameSignals::Instance().questsOrDailyRewardChanged.Call();
}

// Grant saves the finished step, the paid reward and what is stored for the quest pass together: if the game
// ends at any moment, the reward is paid exactly once.
std::optional<Reward> QuestManager::Claim(int quest) {
  const QuestStatus status = StatusOf(quest);
  if (status.state != QuestState::Ready) return std::nullopt;
  FinishStep(quest, status.step);
  Reward reward = status.reward;
  if (OnlineServices::Instance().isQuestPass) reward.amount *= 2;
  else StoreForQuestPass(reward);
  Grant(reward);
  GameSignals::Instance().questsOrDailyRewardChanged.Call();
  return reward;
}

std::vector<Reward> QuestManager::ClaimReadyDailyQuests() {
  std::vector<Reward> paidRewards;
  for (int quest = 0; quest < kDailyQuests; ++quest)
    if (const std::optional<Reward> reward = Claim(quest)) paidRewards.push_back(*reward);
  return paidRewards;
}

void QuestManager::StoreForQuestPass(const Reward& reward) {
  switch (reward.kind) {
    case RewardKind::Mithril:
      return AddToCounter(StoredPassMithril, reward.amount);
    case RewardKind::Gem:
      return AddToCounter(StoredPassDia, reward.amount);
    case RewardKind::MythicStone:
      return AddToCounter(StoredPassMs, reward.amount);
    case RewardKind::JokerCard:
      return AddToCounter(StoredPassJc, reward.amount);
    case RewardKind::LegendBox:
      return AddToCounter(StoredPassLb, reward.amount);
    case RewardKind::LegendWeaponBox:
      return AddToCounter(StoredPassLwb, reward.amount);
    case RewardKind::GuardianStone:
      return StoredPassGs.push_back({reward.which, reward.rareness});
    default:
      return;  // no quest pays it
  }
}

bool QuestManager::HasRewardToClaim() {
  return HasRewardToClaim(QuestTab::Daily) || HasRewardToClaim(QuestTab::Growth) ||
         HasRewardToClaim(QuestTab::Achievements);
}

bool QuestManager::HasRewardToClaim(QuestTab tab) {
  for (int quest = 0; quest < QuestCount(); ++quest)
    if (TabOf(quest) == tab && StatusOf(quest).state == QuestState::Ready) return true;
  return false;
}

}  // namespace drask
