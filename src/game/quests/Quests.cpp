#include "game/quests/Quests.h"

#include "game/core/Numbers.h"
#include "game/core/PlayerProgress.h"
#include "game/quests/QuestManager.h"
#include "game/roster/CastleDeck.h"
#include "game/stages/StageProgress.h"
#include "game/text/Lang.h"
#include "game/text/TextRef.h"

namespace drask {
namespace {

using enum RewardKind;
using P = QuestProgress;

P& CurrentProgress() { return *QuestManager::Instance(); }

// ---- Daily quests: each is of one of several kinds, chosen at random

struct DailyKind {
  TextRef task;
  int goal;  // 0: an amount of mithril that grows with the player's level
  Reward reward;
};

const DailyKind kFirstKinds[] = {{&Lang::QuestNormalDefenseClear, 5, {LegendBox, 1}},
                                 {&Lang::QuestTownDefenseClear, 3, {Gem, 50}},
                                 {&Lang::QuestDungeonClear, 3, {JokerCard, 1}},
                                 {&Lang::QuestInfinityClear, 2, {MythicStone, 10}}},
                kSecondKinds[] = {{&Lang::QuestConsumeGem, 50, {LegendBox, 1}},
                                  {&Lang::QuestConsumeMithril, 0, {Gem, 30}}},
                kThirdKinds[] = {{&Lang::QuestItemUpgrade, 5, {Gem, 30}},
                                 {&Lang::QuestItemFusion, 1, {LegendBox, 1}}};

struct DailyQuest {
  int P::*kind;
  int P::*count;
  bool P::*isRewardClaimed;
  std::span<const DailyKind> kinds;

  const DailyKind* CurrentKind() const {
    const int kindNumber = CurrentProgress().*kind;
    return kindNumber >= 1 && kindNumber <= std::ssize(kinds) ? &kinds[static_cast<size_t>(kindNumber - 1)]
                                                              : nullptr;
  }
};

const DailyQuest kDaily[kDailyQuests] = {
    {&P::QuestDailyIndex, &P::QuestDailyCount, &P::QuestDailyComplete, kFirstKinds},
    {&P::QuestDaily2Index, &P::QuestDaily2Count, &P::QuestDaily2Complete, kSecondKinds},
    {&P::QuestDaily3Index, &P::QuestDaily3Count, &P::QuestDaily3Complete, kThirdKinds}};

QuestStatus StatusOfDaily(const DailyQuest& quest) {
  const P& progress = CurrentProgress();
  const DailyKind* kind = quest.CurrentKind();
  if (!kind) return {.state = QuestState::Waiting};
  // A daily quest has a single step, number 0; the step is 1 once its reward has been claimed.
  QuestStatus status{.step = progress.*quest.isRewardClaimed,
                     .currentValue = progress.*quest.count,
                     .goal = kind->goal > 0 ? kind->goal : QuestManager::Instance()->QuestMithrilAmount,
                     .reward = kind->reward};
  if (kind->goal == 0) status.currentValue = std::min(status.currentValue, status.goal);
  if (!(progress.*quest.isRewardClaimed))
    status.state = status.currentValue >= status.goal ? QuestState::Ready : QuestState::Waiting;
  return status;
}

// ---- Quests in steps

struct Step {
  int goal;
  Reward reward;
};

struct Quest {
  QuestTab tab;
  int P::*step;
  int64_t (*currentValue)(int step);
  std::vector<Step> steps;  // empty: the steps never end, and each goal is kEndlessGoalIncrease higher
  Reward (*endlessReward)(int step) = {};  // of a quest whose steps never end
  TextRef name, task;
  TextRef laterName{}, laterTask{};  // of the second step, if its task is another one
  bool showsGoal = false;            // the goal is written after the task

  // If the steps have different tasks, the progress bar of each starts at 0, and the first step is number 0.
  bool HasDifferentTasks() const { return bool(laterTask); }
  int FirstStep() const { return HasDifferentTasks() ? 0 : 1; }
};

constexpr int kEndlessGoalIncrease = 50;

const CastleDeck& TheCastleDeck() { return CastleDeck::Instance(); }

template <int soul>
int64_t OwnsSoul(int step) {
  return step == 0 ? TheCastleDeck().HasSoul(soul) : TheCastleDeck().IsSuperSoul(soul);
}

// The first step counts all four souls. The second one counts the super golems, but not the super impling.
int64_t OwnedSouls(int step) {
  const CastleDeck& souls = TheCastleDeck();
  if (step > 0) return std::ranges::count(souls.isGetSSoul, true);
  return souls.isGetSoul1 + souls.isGetSoul2 + souls.isGetSoul3 + souls.isGetSoul4;
}

Quest SoulQuest(int P::*step, int64_t (*currentValue)(int), TextRef name, TextRef laterName, TextRef task,
                TextRef laterTask,
                std::vector<Step> steps = {{1, {Mithril, 1'000'000}}, {1, {Mithril, 2'000'000}}}) {
  return {.tab = QuestTab::Achievements,
          .step = step,
          .currentValue = currentValue,
          .steps = std::move(steps),
          .name = name,
          .task = task,
          .laterName = laterName,
          .laterTask = laterTask};
}

Reward Stone(int kind, int grade) { return {.kind = GuardianStone, .which = kind, .rareness = grade}; }

std::vector<Quest> StepQuests() {
  constexpr int kGradeA = 3, kGradeS = 4, kGradeSS = 5;
  constexpr int kBlue = 0, kGreen = 1, kOrange = 2, kPurple = 3, kRed = 4, kYellow = 5;
  constexpr QuestTab kGrowth = QuestTab::Growth, kAchievements = QuestTab::Achievements;
  const std::vector<Step> battleCountSteps{{5, {Gem, 10}},    {10, {Gem, 20}},   {50, {Gem, 100}},
                                           {100, {Gem, 200}}, {300, {Gem, 500}}, {500, {Gem, 1000}}};
  return {
      {.tab = kGrowth,
       .step = &P::QuestTankerLevel,
       .currentValue = [](int) -> int64_t { return PlayerProgress::Instance().frontTroopLevel; },
       .steps = {{7, {Gem, 10}}, {103, {Gem, 50}}, {181, {Gem, 100}}, {250, {Gem, 150}}},
       .name = &Lang::QuestMeleeUpgrade,
       .task = &Lang::QuestMeleeLevel},
      {.tab = kGrowth,
       .step = &P::QuestArcherLevel,
       .currentValue = [](int) -> int64_t { return PlayerProgress::Instance().castleTroopLevel; },
       .steps = {{55, {Gem, 20}}, {131, {Gem, 100}}},
       .name = &Lang::QuestRangedUpgrade,
       .task = &Lang::QuestRangedLevel},
      {.tab = kGrowth,
       .step = &P::QuestCastleLevel,
       .currentValue = [](int) -> int64_t { return PlayerProgress::Instance().castleLevel; },
       .steps = {{22, {Gem, 10}},
                 {46, {Gem, 20}},
                 {118, {Gem, 30}},
                 {142, {Gem, 40}},
                 {168, {Gem, 50}},
                 {199, {Gem, 60}},
                 {250, {Gem, 100}}},
       .name = &Lang::QuestCastleUpgrade,
       .task = &Lang::QuestCastleLevel},

      {.tab = kAchievements,
       .step = &P::QuestNormalWave2,
       .currentValue = [](int) -> int64_t { return PlayerProgress::Instance().GetDay(); },
       .endlessReward =
           [](int step) {
             return step % 2 == 1 ? Reward{Gem, 25} : Reward{MythicStone, 5};
           },
       .name = &Lang::QuestSurvivalExpert,
       .task = &Lang::QuestSurvivalDayRecord},
      {.tab = kAchievements,
       .step = &P::QuestInfinityWave,
       .currentValue = [](int) -> int64_t { return StageProgress::Instance()->MaxInfStage2; },
       .endlessReward =
           [](int) {
             return Reward{JokerCard, 1};
           },
       .name = &Lang::QuestCombatExpert,
       .task = &Lang::QuestInfinityRecord},
      {.tab = kAchievements,
       .step = &P::QuestDgRepeatClear,
       .currentValue = [](int) -> int64_t { return CurrentProgress().QuestDgRepeatClearCount; },
       .steps = battleCountSteps,
       .name = &Lang::QuestRuinsExploer,
       .task = &Lang::QuestDungeonClearCount},
      {.tab = kAchievements,
       .step = &P::QuestDg1Clear,
       .currentValue = [](int) -> int64_t { return StageProgress::Instance()->clearedDg - 1; },
       .steps = {{5, {LegendBox, 3}}, {10, {LegendBox, 5}}, {15, {LegendBox, 7}}, {20, {LegendBox, 10}}},
       .name = &Lang::QuestCryptConquer,
       .task = &Lang::QuestCryptLevel,
       .showsGoal = true},
      {.tab = kAchievements,
       .step = &P::QuestDg2Clear,
       .currentValue = [](int) -> int64_t { return StageProgress::Instance()->clearedDg2 - 1; },
       .steps = {{5, {LegendWeaponBox, 3}},
                 {10, {LegendWeaponBox, 5}},
                 {15, {LegendWeaponBox, 7}},
                 {20, {LegendWeaponBox, 10}}},
       .name = &Lang::QuestDesertConquer,
       .task = &Lang::QuestDesertLevel,
       .showsGoal = true},
      {.tab = kAchievements,
       .step = &P::QuestTrialClear,
       .currentValue = [](int) -> int64_t { return StageProgress::Instance()->clearedDgInfi - 1; },
       .steps = {{1, {MythicStone, 10}}, {2, {MythicStone, 20}}, {3, {MythicStone, 30}}},
       .name = &Lang::QuestChamberConquer,
       .task = &Lang::QuestChamberLevel,
       .showsGoal = true},
      {.tab = kAchievements,
       .step = &P::QuestTdRepeatClear,
       .currentValue = [](int) -> int64_t { return CurrentProgress().QuestTdRepeatClearCount; },
       .steps = {{10, Stone(kOrange, kGradeA)},
                 {30, Stone(kBlue, kGradeS)},
                 {50, Stone(kPurple, kGradeS)},
                 {100, Stone(kYellow, kGradeS)},
                 {300, Stone(kRed, kGradeSS)}},
       .name = &Lang::QuestSheriff,
       .task = &Lang::QuestTownDefenseCount},
      {.tab = kAchievements,
       .step = &P::QuestTdClear,
       .currentValue = [](int) -> int64_t { return StageProgress::Instance()->lastTnum; },
       .steps = {{50, Stone(kGreen, kGradeS)},
                 {100, Stone(kYellow, kGradeS)},
                 {150, Stone(kRed, kGradeS)},
                 {200, Stone(kPurple, kGradeSS)}},
       .name = &Lang::QuestJustice,
       .task = &Lang::QuestTownDefenseDay},
      {.tab = kAchievements,
       .step = &P::QuestRaidRepeatClear,
       .currentValue = [](int) -> int64_t { return CurrentProgress().QuestRaidRepeatClearCount; },
       .steps = battleCountSteps,
       .name = &Lang::QuestHunter,
       .task = &Lang::QuestRaidHuntCount},

      SoulQuest(&P::QuestRockGolem, &OwnsSoul<0>, &Lang::QuestMasterStoneGolem,
                &Lang::QuestMasterSuperStoneGolem, &Lang::QuestAcqStoneGolem, &Lang::QuestAcqSupStoneGolem),
      SoulQuest(&P::QuestWaterGolem, &OwnsSoul<1>, &Lang::QuestMasterWaterGolem,
                &Lang::QuestMasterSuperWaterGolem, &Lang::QuestAcqWaterGolem, &Lang::QuestAcqSupWaterGolem),
      SoulQuest(&P::QuestIceGolem, &OwnsSoul<2>, &Lang::QuestMasterIceGolem, &Lang::QuestMasterSuperIceGolem,
                &Lang::QuestAcqIceGolem, &Lang::QuestAcqSupIceGolem),
      SoulQuest(&P::QuestImplingGolem, &OwnsSoul<3>, &Lang::QuestMasterImpling,
                &Lang::QuestMasterSuperImpling, &Lang::QuestAcqImpling, &Lang::QuestAcqSupImpling),
      SoulQuest(&P::QuestAllGolem, &OwnedSouls, &Lang::QuestGolemCollecter, &Lang::QuestGolemCollecter,
                &Lang::QuestAcqAllGolem, &Lang::SuperGolem3,
                {{4, {Mithril, 5'000'000}}, {3, {Mithril, 10'000'000}}}),
  };
}

const std::vector<Quest>& AllStepQuests() {
  static const std::vector<Quest> quests = StepQuests();
  return quests;
}
const Quest& StepQuest(int quest) { return AllStepQuests()[static_cast<size_t>(quest - kDailyQuests)]; }

// The player's present step of the quest; its first one if the save record has none. One step of the older
// survival quest, `QuestNormalWave`, equals two steps of the present one, `QuestNormalWave2`.
int StepOf(const Quest& quest) {
  const P& progress = CurrentProgress();
  const int step = progress.*quest.step;
  if (step != 0 || quest.FirstStep() == 0) return step;
  if (quest.step != &P::QuestNormalWave2) return quest.FirstStep();
  // Limited to the range of int: a changed save file may hold any number.
  return SaturatingCast<int>(int64_t{2} * std::max(progress.QuestNormalWave, 1) - 1);
}

QuestStatus StatusOfSteps(const Quest& quest) {
  const int step = StepOf(quest), index = step - quest.FirstStep();
  QuestStatus status{.step = step};
  if (index < 0 || (!quest.endlessReward && index >= std::ssize(quest.steps))) return status;
  status.currentValue = quest.currentValue(step);
  if (quest.endlessReward) {
    status.goal = int64_t{kEndlessGoalIncrease} * step;
    status.barStart = status.goal - kEndlessGoalIncrease;
    status.reward = quest.endlessReward(step);
  } else {
    status.goal = quest.steps[index].goal;
    status.reward = quest.steps[index].reward;
    if (index > 0 && !quest.HasDifferentTasks()) status.barStart = quest.steps[index - 1].goal;
  }
  status.state = status.currentValue >= status.goal ? QuestState::Ready : QuestState::Waiting;
  return status;
}

bool IsDaily(int quest) { return quest < kDailyQuests; }

}  // namespace

int QuestCount() { return kDailyQuests + static_cast<int>(AllStepQuests().size()); }

QuestTab TabOf(int quest) { return IsDaily(quest) ? QuestTab::Daily : StepQuest(quest).tab; }

QuestStatus StatusOf(int quest) {
  return IsDaily(quest) ? StatusOfDaily(kDaily[quest]) : StatusOfSteps(StepQuest(quest));
}

std::string QuestName(int quest, int step) {
  const Lang& lang = Lang::Get();
  if (IsDaily(quest)) return fmt::format("{} {}", lang.DailyQuest(), quest + 1);
  const Quest& stepQuest = StepQuest(quest);
  return (stepQuest.laterName && step > 0 ? stepQuest.laterName : stepQuest.name)();
}

std::string QuestTask(int quest, int step) {
  if (IsDaily(quest)) {
    const DailyKind* kind = kDaily[quest].CurrentKind();
    return kind ? kind->task() : std::string();
  }
  const Quest& stepQuest = StepQuest(quest);
  const std::string& task = (stepQuest.laterTask && step > 0 ? stepQuest.laterTask : stepQuest.task)();
  const int index = step - stepQuest.FirstStep();
  const bool hasGoal = index >= 0 && index < std::ssize(stepQuest.steps);
  return stepQuest.showsGoal && hasGoal ? fmt::format("{}{}", task, stepQuest.steps[index].goal) : task;
}

bool CountsMithril(int quest) {
  const DailyKind* kind = IsDaily(quest) ? kDaily[quest].CurrentKind() : nullptr;
  return kind && kind->goal == 0;
}

void FinishStep(int quest, int step) {
  P& progress = CurrentProgress();
  if (IsDaily(quest)) progress.*kDaily[quest].isRewardClaimed = true;
  else progress.*StepQuest(quest).step = SaturatingCast<int>(int64_t{step} + 1);
}

int DailyKindCount(int quest) { return static_cast<int>(kDaily[quest].kinds.size()); }

}  // namespace drask
