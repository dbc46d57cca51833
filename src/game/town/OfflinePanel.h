// Shows a returning player who owns the vault what the mine has yielded meanwhile. The income of several
// absences adds up until the player takes it.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/ui/SceneRefs.h"

namespace drask {

class OfflinePanel : public SceneRefs<OfflinePanel> {
 public:
  static OfflinePanel& Instance() { return engine::World::Value<OfflinePanel>(); }

  // Offers the income of the last absence. If the absence was 36 hours or longer by the device's clock, waits
  // for the web time, which may correct it.
  void OfferOfflineIncome();
  void CalOfflineMithril(int64_t now);            // for such a long absence; `now` is the web time
  void OfferIncomeAfterSuspend(int64_t seconds);  // the computer has slept with the game open
  static constexpr int kAdvertisementFactor = 3;
  void TakeOfflineIncome(int factor);  // pays for all unpaid absences, the mithril multiplied by `factor`
  void CloseOfflinePanel();

  SceneRef<engine::Object> GetOfflineRewardPanel{this, "GetOfflineRewardPanel"},
      OfflineGem{this, "OfflineGem"};
  // reward3Amount is the mithril for watching an advertisement: three times rewardAmount.
  SceneRef<engine::Label> rewardAmount{this, "rewardAmount"}, reward3Amount{this, "reward3Amount"},
      rewardAmountGem{this, "rewardAmountGem"};
  SceneRef<engine::Button> OfflineCollectBtn{this, "OfflineCollectBtn"}, OfflineAdBtn{this, "OfflineAdBtn"};

 private:
  void Offer();  // shows the unpaid income, at once or as soon as no panel or battle is open
  engine::Routine OfferUntilTaken();
  void ShowOffer();

  engine::RoutineHandle offering_;
};

}  // namespace drask
