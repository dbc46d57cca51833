// Shows what a won battle pays, an amount a line; what is not paid is hidden. A dungeon's floor may leave
// something more. Stands on the reward panel.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"

namespace drask {

class Card;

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
  engine::Label *levelUp = nullptr, *levelUpMithril = nullptr, *levelUpGems = nullptr;  // one line
  std::array<engine::Label*, 3> Boxes{};
  engine::Layout* lines = nullptr;
  struct Drop {
    engine::Object* row = nullptr;
    Card* card = nullptr;
    engine::Label* name = nullptr;
  } RewardItem1;
  engine::Button *CloseBtn = nullptr, *AdsBtn = nullptr;

  void InitRewardPanel(const ClearReward& reward);  // pays nothing: the caller does
  // The mithril and gems are paid already; the floor's drop is drawn, paid and saved here.
  void InitRewardPanelDg(int myth, int dia);

  void OnCreate() override;
  void OnFrame() override;

 private:
  // The amounts count up from nothing while the panel appears.
  struct Count {
    engine::Label* label;
    int amount;
    std::string (*write)(int amount);
  };
  void ShowLine(engine::Label* label, int amount);

  std::vector<Count> counts_;
  float seconds_ = 0;  // since the panel appeared

  int levelBefore_ = 0;  // the player's, as the battle began

  void ShowLevelUp();
  void DgReward();
  void MakeRoom();
};

}  // namespace drask
