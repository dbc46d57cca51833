// The progress of all quests, and the rewards that are stored for a player who buys the quest pass later.
// Counts the actions that `GameSignals` announces.
#pragma once

#include "engine/object/World.h"
#include "game/core/GameSignals.h"
#include "game/core/SharedList.h"
#include "game/quests/Quests.h"

namespace drask {

// The step that each quest has reached; the `...Count` members are the progress towards its goal. "Dg" is
// short for dungeon, "Td" for the town's defense.
class QuestProgress {
 public:
  int QuestNormalWave = 0, QuestNormalWave2 = 0, QuestInfinityWave = 0;
  int QuestDgRepeatClear = 0, QuestDgRepeatClearCount = 0, QuestDg1Clear = 0, QuestDg2Clear = 0;
  int QuestTrialClear = 0, QuestTankerLevel = 0, QuestArcherLevel = 0, QuestCastleLevel = 0;
  int QuestTdRepeatClear = 0, QuestTdRepeatClearCount = 0, QuestTdClear = 0;
  int QuestRaidRepeatClear = 0, QuestRaidRepeatClearCount = 0;
  int QuestRockGolem = 0, QuestWaterGolem = 0, QuestIceGolem = 0, QuestImplingGolem = 0, QuestAllGolem = 0;

  int QuestDailyIndex = 0, QuestDaily2Index = 0, QuestDaily3Index = 0;  // which quests are today's
  int QuestDailyCount = 0, QuestDaily2Count = 0, QuestDaily3Count = 0;
  bool QuestDailyComplete = false, QuestDaily2Complete = false, QuestDaily3Complete = false;
};

// Rewards that are stored for a player who buys the quest pass later.
class StoredPassRewards {
 public:
  int StoredPassMithril = 0, StoredPassMs = 0, StoredPassDia = 0;  // mithril, mythic stones, gems
  int StoredPassLb = 0, StoredPassLwb = 0, StoredPassJc = 0;  // legend boxes, legend item boxes, joker cards
  // Guardian stones: kind and grade. The list is shared with the save record.
  SharedList<std::array<int, 2>> StoredPassGs;
};

class QuestManager : public engine::Component, public QuestProgress, public StoredPassRewards {
 public:
  static QuestManager* Instance() { return engine::World::Single<QuestManager>("QuestManager"); }

  // The possible tasks of the three daily quests: the values of QuestDailyIndex in the first line, of
  // QuestDaily2Index in the second, and of QuestDaily3Index in the third.
  static constexpr int kWinDays = 1, kWinTownDays = 2, kClearDungeons = 3, kRunInfinity = 4;
  static constexpr int kSpendGems = 1, kSpendMithril = 2;
  static constexpr int kUpgradeItems = 1, kFuseItems = 2;

  int QuestMithrilAmount = 10000;  // the goal of today's mithril quest

  void OnCreate() override;
  void OnStart() override { Begin(); }
  void Begin();  // call it when the save record has been loaded

  void ResetDailyQuest();  // picks three new quests at random for a new day

  // Pays the reward of a completed step, doubled with the quest pass. Without the pass, the same amount is
  // also stored for it. Returns no reward if no step is complete.
  std::optional<Reward> Claim(int quest);
  std::vector<Reward> ClaimReadyDailyQuests();  // call it before new daily quests replace the old ones
  static bool HasRewardToClaim();
  static bool HasRewardToClaim(QuestTab tab);

 private:
  void Count(QuestAction action, int amount);
  void StoreForQuestPass(const Reward& reward);
};

}  // namespace drask
