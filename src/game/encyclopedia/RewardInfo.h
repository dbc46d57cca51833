// The guide to rewards: what each kind of battle pays, and a short text about each reward.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

namespace drask {

class RewardInfo : public engine::Component {
 public:
  static constexpr int kModes = 6, kRewards = 8;

  // Set by the builder.
  std::array<engine::Button*, kModes> ModeBtn{};
  std::array<engine::Button*, kRewards> RewardBtn{};
  engine::Label* ToolTipText = nullptr;

  void DisplayReward(int mode);
  void DisplayToolTip(int reward);
  void ClearToolTip();

  void OnCreate() override;
  void OnEnable() override;
};

}  // namespace drask
