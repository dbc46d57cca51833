// Every quest, one row each: its tab, what it counts, and the goals and rewards of its steps.
#pragma once

#include "game/items/Reward.h"

namespace drask {

enum class QuestTab : uint8_t { Daily, Growth, Achievements };
constexpr int kQuestTabs = 3, kDailyQuests = 3;

// Quests are numbered from 0, the daily ones first. The list of a tab is in the order of these numbers.
int QuestCount();

QuestTab TabOf(int quest);

// Waiting: the goal isn't reached yet. Ready: the reward can be claimed.
enum class QuestState : uint8_t { Waiting, Ready, Finished };

// A quest's progress in its present step.
struct QuestStatus {
  QuestState state = QuestState::Finished;
  int step = 0;  // of a daily quest: 0, then 1 when its reward has been claimed
  int64_t currentValue = 0, goal = 0;
  int64_t barStart = 0;  // the progress at which the bar is empty
  Reward reward{};

  float BarFraction() const {
    return goal > barStart ? static_cast<float>(currentValue - barStart) / static_cast<float>(goal - barStart)
                           : 0;
  }
};

QuestStatus StatusOf(int quest);
std::string QuestName(int quest, int step);  // for the list
std::string QuestTask(int quest, int step);  // what the player has to do
bool CountsMithril(int quest);               // true: its amounts are shown in a short form
void FinishStep(int quest, int step);        // the next step begins

// How many kinds there are of a daily quest. One of them is chosen at random.
int DailyKindCount(int quest);

}  // namespace drask
