// Shows the player an advertisement he chose to watch, and pays what it promised. Owners of the no-ads state
// are paid at once.
#pragma once

#include "engine/object/World.h"
#include "game/services/HouseAd.h"

namespace drask {

class AdMediationHelper : public engine::Component {
 public:
  static AdMediationHelper* Instance() {
    return engine::World::Single<AdMediationHelper>("AdMediationHelper");
  }

  engine::Ref<HouseAd> Screen;

  // Pays at the advertisement's end, or at once where there are none.
  void Watch(std::function<void()> reward);

  void UserChoseDamageAd();
  void UserChoseMithrilAd();
  void UserChoseOfflineAd();
  void UserChoseVictoryAd2();                        // a won day's reward, doubled
  void UserChoseInfinityAd(uint64_t mith, int dia);  // an infinity run's reward, doubled

  void OnStart() override;

 private:
  void SayThereIsNone();
  engine::Routine SafeCoroutine();

  bool prevent = false;  // a moment after a vain try nothing new is asked for
};

}  // namespace drask
