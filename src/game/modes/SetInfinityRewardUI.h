// The result of a run of the infinity mode, shown when the castle has fallen.
#pragma once

#include "engine/ui/Label.h"
#include "game/ui/Panel.h"

namespace drask {

class SetInfinityRewardUI : public Panel {
 public:
  engine::Label *MaxInfinityDays = nullptr, *InfinityDays = nullptr, *KilledMonsters = nullptr;
  engine::Label* Mythril = nullptr;
  engine::Button *RewardBtn = nullptr, *Reward2Btn = nullptr;  // the second one pays double after an ad

  uint64_t myth = 0;  // the reward in mithril

  // Called before the panel opens; also stores a new high score. `stageNumber`: the stage of the infinity
  // mode in which the castle fell, counted from 1.
  void ShowRun(int enemys, int stageNumber);
  void Take();  // pays the reward and returns to the castle
  void OnCreate() override;
  static float TierReward(int64_t value);  // reduces a large reward

 private:
  static void UpdateHighScore(int stageNumber);
};

}  // namespace drask
