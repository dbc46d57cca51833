// Shows what a won battle pays, an amount a line; what is not paid is hidden. Stands on the reward panel.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

namespace drask {

struct ClearReward {
  int mithril = 0, gems = 0, mythicStones = 0, jokerCards = 0, bonusTickets = 0;
  int boxType = 0, boxes = 0;  // 0 normal, 1 unique, 2 legendary
};

class SetRewardPanel : public engine::Component {
 public:
  engine::Label* Title = nullptr;
  // Amount labels; their parents are the lines.
  engine::Label *Mythril = nullptr, *Diamond = nullptr, *MythicStone = nullptr, *JokerCard = nullptr,
                *BonusDgCard = nullptr;
  std::array<engine::Label*, 3> Boxes{};
  engine::Button *CloseBtn = nullptr, *AdsBtn = nullptr;

  void InitRewardPanel(const ClearReward& reward);  // pays nothing: the caller does
};

}  // namespace drask
