#include "game/offers/AdMediationHelper.h"

#include <ranges>

#include "engine/object/Show.h"
#include "engine/services/Services.h"
#include "game/battle/Battles.h"
#include "game/core/GameFlow.h"
#include "game/core/PlayerProgress.h"
#include "game/core/SaveGame.h"
#include "game/core/Wallet.h"
#include "game/market/GemGift.h"
#include "game/market/LuckyBox.h"
#include "game/market/MithrilGift.h"
#include "game/modes/SetInfinityRewardUI.h"
#include "game/modes/TownDefense.h"
#include "game/services/OnlineServices.h"
#include "game/skills/AdBonuses.h"
#include "game/town/AdEnergyHandler.h"
#include "game/town/OfflinePanel.h"
#include "game/ui/Dialogs.h"

namespace drask {

using namespace engine;

namespace {

constexpr int kAdUnits[] = {0, 1};            // each holds one loaded advertisement, for any `Ad`
constexpr float kSecondsWithoutRequests = 5;  // after a failed try to show an advertisement

RewardedAds& Ads() { return World::Current().services->ads; }
// The functions of AdEnergyHandler restart an advertisement's countdown; some of them also pay the reward.
AdEnergyHandler& EnergyHandler() { return *AdEnergyHandler::Instance(); }

void DoNothing() {}

void PayOffline() { OfflinePanel::Instance().TakeOfflineIncome(OfflinePanel::kAdvertisementFactor); }

void PayDefeat() {
  Wallet::Instance().EarnMithril2(PlayerProgress::Instance().GetDay() * GameFlow::Instance().gameoverAdRand);
}

// Called after the advertisement. Until then the result panel stays open: a player who closes the
// advertisement early can still take the plain reward.
void ClaimDoubleReward() {
  if (Battle* battle = Battles::Instance().Running()) battle->ClaimDoubleReward();
}

void Sweep() {
  TownSweep::TdClear();
  EnergyHandler().OnSweepAd();
}

}  // namespace

const AdMediationHelper::AdActions& AdMediationHelper::ActionsOf(Ad ad) {
  using enum Ad;
  // Each row: `ad`, `beforeAd`, `payReward`, `onEndedEarly`.
  static constexpr AdActions kActions[] = {
      {Offline, DoNothing, PayOffline, DoNothing},
      {Victory, DoNothing, [] { MithrilGift::Instance()->GetRandomRewardMithril(); }, DoNothing},
      {Victory2, DoNothing, ClaimDoubleReward, DoNothing},
      {Gameover, [] { Battles::Instance().QuitWave(); }, PayDefeat, DoNothing},
      {Luckybox, DoNothing, OpenLuckyBox, DoNothing},
      {Energy, DoNothing, [] { EnergyHandler().OnClaim(); }, DoNothing},
      {Infinity, [] { PanelOf<SetInfinityRewardUI>()->Close(); },
       [] {
         const AdMediationHelper& ads = *Instance();
         Wallet::Instance().EarnMithril2(2 * ads._infinityMith);
         Wallet::Instance().EarnGem(2 * ads._infinityDia);
         Battles::Instance().Restart();
       },
       [] { PanelOf<SetInfinityRewardUI>()->Take(); }},
      {Dungeon, DoNothing, [] { EnergyHandler().OnTicketClaim(); }, DoNothing},
      {TdRewarded, DoNothing, ClaimDoubleReward, DoNothing},
      {TdSweep, DoNothing, Sweep, DoNothing},
      {Damage, DoNothing, [] { AdBonuses::Instance().StartBonusAdDamage(); }, DoNothing},
      {Mithril, DoNothing, [] { AdBonuses::Instance().StartBonusMithril(); }, DoNothing},
      {Seige, DoNothing, ClaimDoubleReward, DoNothing},
      {RandomGem, DoNothing, [] { GemGift::Instance()->Take(); }, DoNothing},
  };
  static_assert(std::ranges::equal(kActions, std::views::iota(0, static_cast<int>(Ad::Count)), {},
                                   [](const AdActions& row) { return static_cast<int>(row.ad); }),
                "The rows must be in the order of the enumerators.");
  return kActions[static_cast<size_t>(ad)];
}

void AdMediationHelper::OnCreate() {
  GameSignals::Instance().adChosen.Add(object, [this](Ad ad) {
    if (ad == Ad::Infinity) UserChoseInfinityAd(PanelOf<SetInfinityRewardUI>()->myth, 0);
    else Choose(ad);
  });
}

void AdMediationHelper::OnStart() {
  for (const int adUnit : kAdUnits) Ads().Load(adUnit);
}

void AdMediationHelper::Choose(Ad ad) {
  const AdActions& actions = ActionsOf(ad);
  const auto pay = [&actions] {
    actions.payReward();
    SaveLocally();  // a crash can't undo the reward
  };
  if (OnlineServices::Instance().isNoAds) {
    actions.beforeAd();
    return pay();
  }
  if (Ads().IsShowing()) return;
  const auto* adUnit = std::ranges::find_if(kAdUnits, [](int candidate) { return Ads().CanShow(candidate); });
  if (adUnit == std::end(kAdUnits)) return ReportNoAd(ad);

  actions.beforeAd();
  const auto isPaid = std::make_shared<bool>(false);
  const auto onEarned = [pay, isPaid] {
    *isPaid = true;
    pay();
  };
  Ads().Show(*adUnit, onEarned, [&actions, isPaid, adUnit = *adUnit] {
    Ads().Load(adUnit);
    if (!*isPaid) actions.onEndedEarly();
  });
  if (Screen) Screen->Open();  // shows the advertisement that has just started
}

void AdMediationHelper::ReportNoAd(Ad ad) {
  if (prevent) return Dialogs::Instance().PopAdLoadErrorDialog();
  for (const int adUnit : kAdUnits) Ads().Load(adUnit);
  if (ad == Ad::Offline && std::exchange(offlineCount, 1 - offlineCount) == 1) return PayOffline();
  Dialogs::Instance().PopAdLoadErrorDialog();
  Start(SafeCoroutine());
}

Routine AdMediationHelper::SafeCoroutine() {
  prevent = true;
  co_await Seconds(kSecondsWithoutRequests);
  prevent = false;
}

void AdMediationHelper::UserChoseInfinityAd(uint64_t mith, int dia) {
  _infinityMith = mith;
  _infinityDia = dia;
  Choose(Ad::Infinity);
}

}  // namespace drask
