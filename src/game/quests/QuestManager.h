// The daily quests, the achievements, and the bank that holds their prizes back for owners of the quest pass.
// Follows the news of what the player does.
#pragma once

#include "engine/object/World.h"
#include "game/core/News.h"
#include "game/core/SharedList.h"
#include "game/quests/Quests.h"

namespace drask {

// Steps and counters; a counter's name tells what it counts.
class QuestProgress {
 public:
  int QuestNormalWave = 0, QuestNormalWave2 = 0, QuestInfinityWave = 0;
  int QuestDgRepeatClear = 0, QuestDgRepeatClearCount = 0, QuestDg1Clear = 0, QuestDg2Clear = 0;
  int QuestTrialClear = 0, QuestTankerLevel = 0, QuestArcherLevel = 0, QuestCastleLevel = 0;
  int QuestTdRepeatClear = 0, QuestTdRepeatClearCount = 0, QuestTdClear = 0;
  int QuestRaidRepeatClear = 0, QuestRaidRepeatClearCount = 0;
  int QuestRockGolem = 0, QuestWaterGolem = 0, QuestIceGolem = 0, QuestImplingGolem = 0, QuestAllGolem = 0;

  int QuestDailyIndex = 0, QuestDaily2Index = 0, QuestDaily3Index = 0;  // which quests were drawn for today
  int QuestDailyCount = 0, QuestDaily2Count = 0, QuestDaily3Count = 0;
  bool QuestDailyComplete = false, QuestDaily2Complete = false, QuestDaily3Complete = false;
};

class QuestPassBank {
 public:
  int StoredPassMithril = 0, StoredPassMs = 0, StoredPassDia = 0;
  int StoredPassLb = 0, StoredPassLwb = 0, StoredPassJc = 0;  // legend boxes, legend item boxes, joker cards
  SharedList<std::array<int, 2>> StoredPassGs;                // guardian stones: class and rareness
};

class QuestManager : public engine::Component, public QuestProgress, public QuestPassBank {
 public:
  static QuestManager* Instance() { return engine::World::Single<QuestManager>("QuestManager"); }

  // Kinds of the three daily quests.
  static constexpr int kWinDays = 1, kWinTownDays = 2, kClearDungeons = 3, kRunInfinity = 4;
  static constexpr int kSpendGems = 1, kSpendMithril = 2;
  static constexpr int kRaiseItems = 1, kFuseItems = 2;

  int QuestMithrilAmount = 10000;  // the goal of today's mithril quest

  void OnCreate() override;
  void OnStart() override { Begin(); }
  void Begin();  // with the record that was handed out

  void ResetDailyQuest();  // a new day: three quests are drawn anew

  // Pays a step that is reached, doubled for owners of the pass; what others miss goes into the bank. None
  // when there is nothing to take.
  std::optional<Reward> Claim(int quest);
  std::vector<Reward> ClaimReadyDailies();  // before new ones take their place
  static bool HasPrize();
  static bool HasPrize(QuestTab tab);

 private:
  void Count(Deed deed, int amount);
  void Bank(const Reward& reward);
};

}  // namespace drask
