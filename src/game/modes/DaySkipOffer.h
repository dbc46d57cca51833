// Offers to skip days for gems. The skipped days count only if the player wins the day after them.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

namespace drask {

class DaySkipOffer {
 public:
  static DaySkipOffer& Instance() { return engine::World::Value<DaySkipOffer>(); }

  struct Offer {
    int gems;
    int days;
  };
  static constexpr Offer kOffers[] = {{25, 5}, {45, 10}, {80, 20}};

  void WaveSkipFunc();   // shows the offers
  void SkipFunc(int i);  // accepts the offer with this index
  void BindSkipButtons();

  engine::Ref<engine::Object> WaveSkipPanel, WaveSkipBlockPanel;
  engine::Ref<engine::Button> WaveSkipBtn, Skip1Btn, Skip2Btn, Skip3Btn, SkipCancelBtn;
  engine::Ref<engine::Label> SkipDayTitleText, Day1, Day2, Day3;

 private:
  void HideSkipOffer();
};

}  // namespace drask
