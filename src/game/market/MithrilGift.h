// Offers mithril for watching an advertisement, after the player has taken the reward for a day's first win
// without doubling it. Chance decides whether the offer appears, and the player may ignore it.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

namespace drask {

class MithrilGift : public engine::Component {
 public:
  static MithrilGift* Instance() { return engine::World::Single<MithrilGift>("MithrilGift"); }

  int AmountMithril = 0;
  // Set by the scene.
  engine::Ref<engine::Object> RewardPanel;
  engine::Ref<engine::Label> AmountReward;
  engine::Ref<engine::Button> watchBtn, closeBtn;

  void RandomRewardMithril();     // makes a new offer; chance decides whether the player sees it
  void GetRandomRewardMithril();  // pays after the advertisement
  void EndOffer();                // hides the offer and sets its amount to 0

  void OnStart() override;
};

}  // namespace drask
