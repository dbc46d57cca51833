// Every quest, one row each: where it stands in the panel, what it counts, how far each of its steps lies,
// and what that pays.
#pragma once

#include "game/items/Reward.h"

namespace drask {

enum class QuestTab : uint8_t { Daily, Growth, Achievements };
constexpr int kQuestTabs = 3, kDailyQuests = 3;

// The daily ones come first; within a tab this is the order of the list.
int QuestCount();

QuestTab TabOf(int quest);

enum class QuestState : uint8_t { Waiting, Ready, Finished };

// How a quest stands at its present step.
struct QuestStand {
  QuestState state = QuestState::Finished;
  int step = 0;
  int64_t reached = 0, goal = 0;
  int64_t from = 0;  // where the step's bar begins
  Reward reward{};

  float Share() const {
    return goal > from ? static_cast<float>(reached - from) / static_cast<float>(goal - from) : 0;
  }
};

QuestStand StandOf(int quest);
std::string QuestName(int quest, int step);  // as the list has it
std::string QuestTask(int quest, int step);  // what is asked for
bool CountsMithril(int quest);               // in large numbers
void FinishStep(int quest, int step);        // the next one begins

// What a daily quest may ask for today, by its number; 0 for none.
int DailyKinds(int quest);

}  // namespace drask
