// The guide to rewards: what each kind of battle pays, and the other sources of each good.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

namespace drask {

class RewardInfo : public engine::Component {
 public:
  static constexpr int kModes = 6, kGoods = 8;

  // Set by the builder.
  std::array<engine::Button*, kModes> ModeBtn{};
  std::array<engine::Button*, kGoods> RewardBtn{};
  engine::Label* ToolTipText = nullptr;

  void DisplayReward(int mode);
  void DisplayToolTip(int good);
  void ClearToolTip();

  void OnCreate() override;
  void OnEnable() override;
};

}  // namespace drask
