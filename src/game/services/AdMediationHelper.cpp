#include "game/services/AdMediationHelper.h"

#include "engine/object/Show.h"
#include "engine/services/Services.h"
#include "game/battle/modes/Battles.h"
#include "game/battle/modes/DayDefense.h"
#include "game/core/AdBonuses.h"
#include "game/core/GameFlow.h"
#include "game/core/OutsideHooks.h"
#include "game/core/Wallet.h"
#include "game/town/Mine.h"
#include "game/town/OfflinePanel.h"
#include "game/ui/Dialogs.h"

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
  if (OutsideHooks::Instance().isNoAds) return reward();
  const auto* unit = std::ranges::find_if(kUnits, [](int candidate) { return Ads().CanShow(candidate); });
  if (unit == std::end(kUnits)) return SayThereIsNone();
  Ads().Show(*unit, std::move(reward), [unit = *unit] { Ads().Load(unit); });
  if (Screen) Screen->Open();
}

void AdMediationHelper::SayThereIsNone() {
  Dialogs::Instance().PopAdLoadErrorDialog();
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
  Watch([] { AdBonuses::Instance().StartBonusAdDamage(); });
}
void AdMediationHelper::UserChoseMithrilAd() {
  Watch([] { AdBonuses::Instance().StartBonusMithril(); });
}

void AdMediationHelper::UserChoseOfflineAd() {
  Watch([] {
    Mine& mine = Mine::Instance();
    Wallet& wallet = Wallet::Instance();
    if (mine.offlineAmount > 0) wallet.EarnMithril2(3 * mine.offlineAmount);
    wallet.EarnGem(mine.offlineAmountGem);
    mine.getOfflineMithrilSuccess = true;
    OfflinePanel::Instance().CloseOfflinePanel();
  });
}

void AdMediationHelper::UserChoseVictoryAd2() {
  Watch([] {
    if (auto* day = dynamic_cast<DayDefense*>(Battles::Instance().Running())) day->TakeDouble();
  });
}

void AdMediationHelper::UserChoseInfinityAd(uint64_t mith, int dia) {
  // The panel stays until the reward is earned: who closes the advertisement early may still take the plain
  // one.
  Watch([mith, dia] {
    Wallet::Instance().EarnMithril2(2 * mith);
    Wallet::Instance().EarnGem(2 * dia);
    GameFlow::Instance().GameController("Restart");
  });
}

}  // namespace drask
