// The panel of one of the town's guardian statues: its stats, and the price of its next level.
#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/ui/Panel.h"
#include "game/ui/TenLevelsOffer.h"

namespace drask {

class StatuePanel : public Panel {
 public:
  static constexpr int kStats = 5;  // damage, attack speed, penetration, health, armor

  // Set by the builder.
  engine::Label *StatueNameTxt = nullptr, *StatueLvTxt = nullptr, *StatueDesTxt = nullptr,
                *StatueUpCost = nullptr;
  engine::Image* StatueImg = nullptr;
  engine::Button* StatueUpBtn = nullptr;
  std::array<engine::Label*, kStats> StatueStatValue{};
  std::array<engine::Picture, 4> pictures;  // one for each statue
  TenLevelsOffer tenLevelsOffer;

  void UpdateStatuePanel(int statueIdx);
  int Statue() const { return statue_; }

  void Refresh() override;
  void Back() override;
  void OnCreate() override;
  void OnDisable() override;

 private:
  void Upgrade();
  void UpgradeTen();
  void HideHpBarOverStatue() const;

  int statue_ = 0;
};

}  // namespace drask
