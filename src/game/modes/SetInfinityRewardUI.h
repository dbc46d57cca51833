// What an endless defense has brought when the castle falls in the end. Stands on its panel.
#pragma once

#include "engine/ui/Label.h"
#include "game/ui/Panel.h"

namespace drask {

class SetInfinityRewardUI : public Panel {
 public:
  engine::Label *MaxInfinityDays = nullptr, *InfinityDays = nullptr, *KilledMonsters = nullptr;
  engine::Label* Mythril = nullptr;
  engine::Button *RewardBtn = nullptr, *Reward2Btn = nullptr;  // the latter doubles it for an advertisement

  uint64_t myth = 0;  // the reward, which the battle owes

  void ShowRun(int enemys, int days);  // before the panel opens: also keeps a new best
  void Take();                         // hands it over and leads home
  void OnCreate() override;
  static float TierReward(int64_t value);

 private:
  static void KeepBest(int days);
};

}  // namespace drask
