// Shows the player an advertisement he chose to watch, and pays what it promised. Owners of the no-ads state
// are paid at once.
#pragma once

#include "engine/object/World.h"

namespace drask {

class AdMediationHelper : public engine::Component {
 public:
  static AdMediationHelper* Instance() {
    return engine::World::Single<AdMediationHelper>("AdMediationHelper");
  }

  void UserChoseDamageAd();
  void UserChoseMithrilAd();

  void OnStart() override;

 private:
  void Watch(std::function<void()> reward);
};

}  // namespace drask
