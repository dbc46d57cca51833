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

// A row of the list: a quest, or a step whose reward was claimed since the panel was opened.
class QuestRow : public engine::Component {
 public:
  // Set by the builder.
  engine::Button* button = nullptr;
  engine::Image *frame = nullptr, *picture = nullptr, *checkMark = nullptr;
  engine::Label* name = nullptr;
  engine::Object* dot = nullptr;  // shown when a reward can be claimed
};

class QuestPanel : public Panel {
 public:
  struct Tab {
    engine::Button* button = nullptr;
    engine::Object* dot = nullptr;
  };

  // Set by the builder.
  std::array<Tab, kQuestTabs> tabs{};
  engine::ListView* list = nullptr;
  std::function<void(engine::Object& cell)> makeRow;
  engine::Label* emptyLabel = nullptr;     // shown when the list has no quests
  engine::Object* questDetails = nullptr;  // the chosen quest
  engine::Label *QuestTitle = nullptr, *ProgressValue = nullptr;
  engine::Slider* ProgressSlider = nullptr;
  Card* reward = nullptr;
  engine::Image* flyingIcon = nullptr;  // rises from the reward when the player claims it
  // qRewardAmount and qpClaimButton are for players with the quest pass, which doubles the rewards.
  engine::Label *RewardAmount = nullptr, *qRewardAmount = nullptr;
  engine::Object* singleReward = nullptr;  // the reward for players without the quest pass
  engine::Button *ClaimButton = nullptr, *qpClaimButton = nullptr;
  engine::Label* remainTimeText = nullptr;  // time until new daily quests
  std::function<void()> offerPass;
  // The text of remainTimeText; empty if the daily reward must be claimed first.
  std::function<std::string()> newQuestsText;

  void Refresh() override;
  void OnCreate() override;
  void OnEnable() override;
  void OnFrame() override;

 private:
  struct RowData {
    int quest = 0;
    int step = 0;
    bool isClaimed = false;
  };
  void ShowTab(QuestTab tab);
  void Choose(int quest);
  void Claim(engine::Button& button);
  void ListRows();
  void ShowRow(engine::Object& cell, const RowData& data);
  void ShowQuest();
  void ShowButtons();
  engine::Routine AnimateFlyingIcon(int times);  // twice with the quest pass, which doubles the reward

  QuestTab tab_ = QuestTab::Daily;
  std::vector<RowData> rows_, claimedRows_;  // claimedRows_: claimed since the panel was opened
  int chosenQuest_ = 0;
  QuestStatus shownStatus_;
  // The button that has just claimed the quest step shown in `questDetails`; null if none has.
  engine::Button* pressedClaimButton_ = nullptr;
};

}  // namespace drask
