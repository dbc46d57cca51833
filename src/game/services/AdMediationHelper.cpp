#include "game/services/AdMediationHelper.h"

#include "engine/services/Services.h"
#include "game/core/GameManager.h"
#include "game/ui/UIManager.h"

namespace drask {
namespace {

constexpr int kUnits[] = {0, 1};

engine::RewardedAds& Ads() { return engine::World::Current().services->ads; }

}  // namespace

void AdMediationHelper::OnStart() {
  for (const int unit : kUnits) Ads().Load(unit);
}

void AdMediationHelper::Watch(std::function<void()> reward) {
  if (GameManager::Instance()->isNoAds) return reward();
  for (const int unit : kUnits)
    if (Ads().CanShow(unit)) return Ads().Show(unit, std::move(reward), [unit] { Ads().Load(unit); });
  for (const int unit : kUnits) Ads().Load(unit);
  UIManager::Instance()->PopAdLoadErrorDialog();
}

void AdMediationHelper::UserChoseDamageAd() {
  Watch([] { GameManager::Instance()->StartBonusAdDamage(); });
}
void AdMediationHelper::UserChoseMithrilAd() {
  Watch([] { GameManager::Instance()->StartBonusMithril(); });
}

}  // namespace drask
