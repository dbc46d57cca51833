// Details of a soul that fights beside the castle: its stats, the price of its next level, and the fusion
// that makes it a super soul.
#pragma once

#include "engine/ui/Slider.h"
#include "game/core/Price.h"
#include "game/roster/DetailPanel.h"

namespace drask {

class SetSoulDetail : public DetailPanel {
 public:
  // What a fusion costs, by soul.
  static constexpr std::array NumCriteria{30, 30, 30, 50};     // stones
  static constexpr std::array fusionCost{300, 300, 300, 500};  // gems

  // Set by the builder.
  engine::Image* portrait = nullptr;
  engine::Object* SoulStoneUp = nullptr;  // the fusion's section
  engine::Slider* stoneRatio = nullptr;
  engine::Label *stoneNum = nullptr, *fusionCostText = nullptr;
  engine::Button* fusionBtn = nullptr;
  const engine::Template* GolemFusionEff = nullptr;

  int Soul() const { return soul_; }
  void UpdateSoulPanel(int soul);
  void SoulStoneFusion(int soulIdx);
  Price FusionPrice() const;
  bool HasStones() const;  // whether the player has enough stones for a fusion

  void OnCreate() override;

 private:
  void ShowFusion();
  void ShowStats();

  int soul_ = -1;
};

}  // namespace drask
