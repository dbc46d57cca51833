// Every quest, one row each: its tab, what it counts, and the goals and rewards of its steps.
#pragma once

#include "game/items/Reward.h"

namespace drask {

enum class QuestTab : uint8_t { Daily, Growth, Achievements };
constexpr int kQuestTabs = 3, kDailyQuests = 3;

// The daily ones come first; within a tab this is the order of the list.
int QuestCount();

QuestTab TabOf(int quest);

enum class QuestState : uint8_t { Waiting, Ready, Finished };

// A quest's progress in its present step.
struct QuestStatus {
  QuestState state = QuestState::Finished;
  int step = 0;
  int64_t reached = 0, goal = 0;
  int64_t from = 0;  // the progress bar's start
  Reward reward{};

  float Share() const {
    return goal > from ? static_cast<float>(reached - from) / static_cast<float>(goal - from) : 0;
  }
};

QuestStatus StatusOf(int quest);
std::string QuestName(int quest, int step);  // for the list
std::string QuestTask(int quest, int step);  // what the player has to do
bool CountsMithril(int quest);               // its numbers are shown in a short form
void FinishStep(int quest, int step);        // the next one begins

// The number of kinds from which a daily quest is drawn.
int DailyKinds(int quest);

}  // namespace drask
