#include "game/services/AdMediationHelper.h"

#include "engine/object/Show.h"
#include "engine/services/Services.h"
#include "game/battle/modes/DayDefense.h"
#include "game/battle/waves/WaveManager.h"
#include "game/core/GameManager.h"
#include "game/ui/UIManager.h"

namespace drask {

using namespace engine;

namespace {

constexpr int kUnits[] = {0, 1};
constexpr float kPreventSeconds = 5;

RewardedAds& Ads() { return World::Current().services->ads; }

}  // namespace

void AdMediationHelper::OnStart() {
  for (const int unit : kUnits) Ads().Load(unit);
}

void AdMediationHelper::Watch(std::function<void()> reward) {
  if (GameManager::Instance()->isNoAds) return reward();
  const auto* unit = std::ranges::find_if(kUnits, [](int candidate) { return Ads().CanShow(candidate); });
  if (unit == std::end(kUnits)) return SayThereIsNone();
  Ads().Show(*unit, std::move(reward), [unit = *unit] { Ads().Load(unit); });
  if (Screen) Screen->Open();
}

void AdMediationHelper::SayThereIsNone() {
  UIManager::Instance()->PopAdLoadErrorDialog();
  if (prevent) return;
  for (const int unit : kUnits) Ads().Load(unit);
  Start(SafeCoroutine());
}

Routine AdMediationHelper::SafeCoroutine() {
  prevent = true;
  co_await Seconds(kPreventSeconds);
  prevent = false;
}

void AdMediationHelper::UserChoseDamageAd() {
  Watch([] { GameManager::Instance()->StartBonusAdDamage(); });
}
void AdMediationHelper::UserChoseMithrilAd() {
  Watch([] { GameManager::Instance()->StartBonusMithril(); });
}

void AdMediationHelper::UserChoseOfflineAd() {
  Watch([] {
    GameManager* game = GameManager::Instance();
    if (game->offlineAmount > 0) game->EarnMithril2(3 * game->offlineAmount);
    game->EarnGem(game->offlineAmountGem);
    game->getOfflineMithrilSuccess = true;
    UIManager::Instance()->CloseOfflinePanel();
  });
}

void AdMediationHelper::UserChoseVictoryAd2() {
  Watch([] {
    if (auto* day = dynamic_cast<DayDefense*>(WaveManager::Instance()->Running())) day->TakeDouble();
  });
}

void AdMediationHelper::UserChoseInfinityAd(uint64_t mith, int dia) {
  // The panel stays until the reward is earned: who closes the advertisement early may still take the plain
  // one.
  Watch([mith, dia] {
    GameManager::Instance()->EarnMithril2(2 * mith);
    GameManager::Instance()->EarnGem(2 * dia);
    GameManager::Instance()->GameController("Restart");
  });
}

}  // namespace drask
