// Shows what a won battle pays: a line for each amount, and below them a card for each item, stone or soul
// and for each hero's cards. A component of the reward panel.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "game/core/RewardKinds.h"

namespace drask {

class Card;

class SetRewardPanel : public engine::Component {
 public:
  engine::Label* Title = nullptr;
  // Each shows an amount. Its parent is the whole line, which is usually hidden if the amount is 0.
  engine::Label *Mythril = nullptr, *Diamond = nullptr, *MythicStone = nullptr, *JokerCard = nullptr,
                *BonusDgCard = nullptr;
  engine::Label *levelUp = nullptr, *levelUpMithril = nullptr, *levelUpGems = nullptr;  // on one line
  std::array<engine::Label*, 3> Boxes{};  // the numbers of normal, unique and legend boxes won
  engine::Layout* lines = nullptr;
  struct ItemCards {  // items, stones, souls and heroes' cards
    engine::Object* row = nullptr;
    std::array<Card*, 4> cards{};
    engine::Label* name = nullptr;  // shown if there is only one card
  } RewardItem1;
  engine::Button *CloseBtn = nullptr, *AdsBtn = nullptr;

  void InitRewardPanel(std::span<const Reward> rewards);  // only shows the rewards: the caller pays them

  void OnFrame() override;

 private:
  // The amounts count up from 0 while the panel appears.
  struct CountingAmount {
    engine::Label* label;
    int amount;
    std::string (*format)(int amount);
  };
  void ShowLine(engine::Label* label, int amount, std::string (*format)(int));
  void ShowItemCards(std::span<const Reward> rewards);

  std::vector<CountingAmount> countingAmounts_;
  float seconds_ = 0;  // since the panel appeared

  void ShowLevelUp();
  void FitHeight();
};

}  // namespace drask
