// The player's quests: a list with three tabs on the left, and one quest with its task and its reward on the
// right.
#pragma once

#include "engine/ui/Label.h"
#include "engine/ui/ListView.h"
#include "engine/ui/Slider.h"
#include "game/quests/Quests.h"
#include "game/ui/Panel.h"

namespace drask {

class Card;

// One quest of the list, or a step of it that has just been taken.
class QuestRow : public engine::Component {
 public:
  // Set by the builder.
  engine::Button* button = nullptr;
  engine::Image *frame = nullptr, *picture = nullptr, *tick = nullptr;
  engine::Label* name = nullptr;
  engine::Object* dot = nullptr;
};

class QuestPanel : public Panel {
 public:
  struct Category {
    engine::Button* button = nullptr;
    engine::Object* dot = nullptr;
  };

  // Set by the builder.
  std::array<Category, kQuestTabs> categories{};
  engine::ListView* list = nullptr;
  std::function<void(engine::Object& cell)> makeRow;
  engine::Label* empty = nullptr;  // instead of a list without quests
  engine::Object* pane = nullptr;  // the chosen quest
  engine::Label *QuestTitle = nullptr, *ProgressValue = nullptr;
  engine::Slider* ProgressSlider = nullptr;
  Card* reward = nullptr;
  engine::Image* flight = nullptr;  // what is paid rises from the reward
  engine::Label *RewardAmount = nullptr, *qRewardAmount = nullptr;
  engine::Object* single = nullptr;  // the reward without the pass
  engine::Button *ClaimButton = nullptr, *qpClaimButton = nullptr;
  engine::Label* remainTimeText = nullptr;  // until new daily quests are drawn
  std::function<void()> offerPass;
  std::function<std::string()> untilNewQuests;  // empty when they only wait for the daily prize

  void Refresh() override;
  void OnCreate() override;
  void OnEnable() override;
  void OnFrame() override;

 private:
  struct Line {
    int quest = 0;
    int step = 0;
    bool isTaken = false;
  };
  void ShowTab(QuestTab tab);
  void Choose(int quest);
  void Claim(engine::Button& pressed);
  void ListLines();
  void ShowLine(engine::Object& cell, const Line& line);
  void ShowQuest();
  void ShowButtons();
  engine::Routine Receive(int times);

  QuestTab tab_ = QuestTab::Daily;
  std::vector<Line> lines_, taken_;  // taken since the panel was opened
  int chosen_ = 0;
  QuestStand shown_;
  engine::Button* paidBy_ = nullptr;  // the step on the right was taken with this
};

}  // namespace drask
