#include "game/offers/AdMediationHelper.h"

#include <ranges>

#include "engine/object/Show.h"
#include "engine/services/Services.h"
#include "game/battle/Battles.h"
#include "game/core/GameFlow.h"
#include "game/core/Levels.h"
#include "game/core/SaveGame.h"
#include "game/core/Wallet.h"
#include "game/market/GemGift.h"
#include "game/market/LuckyBox.h"
#include "game/market/MithrilGift.h"
#include "game/modes/SetInfinityRewardUI.h"
#include "game/modes/TownDefense.h"
#include "game/services/OutsideHooks.h"
#include "game/skills/AdBonuses.h"
#include "game/town/AdEnergyHandler.h"
#include "game/town/OfflinePanel.h"
#include "game/ui/Dialogs.h"

namespace drask {

using namespace engine;

namespace {

constexpr int kAdUnits[] = {0, 1};
constexpr float kPreventSeconds = 5;

RewardedAds& Ads() { return World::Current().services->ads; }
AdEnergyHandler& Timers() { return *AdEnergyHandler::Instance(); }

void Nothing() {}

void PayOffline() { OfflinePanel::Instance().TakeOfflineIncome(OfflinePanel::kAdvertisementFactor); }

void PayDefeat() {
  Wallet::Instance().EarnMithril2(Levels::Instance().GetDay() * GameFlow::Instance().gameoverAdRand);
}

// The result panel stays open behind the advertisement: a player who leaves early can still take the plain
// reward.
void ClaimDoubleReward() {
  if (Battle* battle = Battles::Instance().Running()) battle->ClaimDoubleReward();
}

void Sweep() {
  TownSweep::TdClear();
  Timers().OnSweepAd();
}

}  // namespace

const AdMediationHelper::Kind& AdMediationHelper::KindOf(Ad ad) {
  using enum Ad;
  static constexpr Kind kKinds[] = {
      {Offline, Nothing, PayOffline, Nothing},
      {Victory, Nothing, [] { MithrilGift::Instance()->GetRandomRewardMithril(); }, Nothing},
      {Victory2, Nothing, ClaimDoubleReward, Nothing},
      {Gameover, [] { Battles::Instance().QuitWave(); }, PayDefeat, Nothing},
      {Luckybox, Nothing, OpenLuckyBox, Nothing},
      {Energy, Nothing, [] { Timers().OnClaim(); }, Nothing},
      {Infinity, [] { PanelOf<SetInfinityRewardUI>()->Close(); },
       [] {
         const AdMediationHelper& ads = *Instance();
         Wallet::Instance().EarnMithril2(2 * ads._infinityMith);
         Wallet::Instance().EarnGem(2 * ads._infinityDia);
         Battles::Instance().Restart();
       },
       [] { PanelOf<SetInfinityRewardUI>()->Take(); }},
      {Dungeon, Nothing, [] { Timers().OnTicketClaim(); }, Nothing},
      {TdRewarded, Nothing, ClaimDoubleReward, Nothing},
      {TdSweep, Nothing, Sweep, Nothing},
      {Damage, Nothing, [] { AdBonuses::Instance().StartBonusAdDamage(); }, Nothing},
      {Mithril, Nothing, [] { AdBonuses::Instance().StartBonusMithril(); }, Nothing},
      {Seige, Nothing, ClaimDoubleReward, Nothing},
      {RandomGem, Nothing, [] { GemGift::Instance()->Take(); }, Nothing},
  };
  static_assert(std::ranges::equal(kKinds, std::views::iota(0, static_cast<int>(Ad::Count)), {},
                                   [](const Kind& row) { return static_cast<int>(row.ad); }),
                "The rows must be in the order of the names.");
  return kKinds[static_cast<size_t>(ad)];
}

void AdMediationHelper::OnCreate() {
  News::Instance().adChosen.Add(object, [this](Ad ad) {
    if (ad == Ad::Infinity) UserChoseInfinityAd(PanelOf<SetInfinityRewardUI>()->myth, 0);
    else Choose(ad);
  });
}

void AdMediationHelper::OnStart() {
  for (const int unit : kAdUnits) Ads().Load(unit);
}

void AdMediationHelper::Choose(Ad ad) {
  const Kind& kind = KindOf(ad);
  const auto pay = [&kind] {
    kind.reward();
    SaveLocally();  // the reward outlives a crash
  };
  if (OutsideHooks::Instance().isNoAds) {
    kind.before();
    return pay();
  }
  if (Ads().IsShowing()) return;
  const auto* unit = std::ranges::find_if(kAdUnits, [](int candidate) { return Ads().CanShow(candidate); });
  if (unit == std::end(kAdUnits)) return ReportNoAd(ad);

  kind.before();
  const auto isPaid = std::make_shared<bool>(false);
  const auto earned = [pay, isPaid] {
    *isPaid = true;
    pay();
  };
  Ads().Show(*unit, earned, [&kind, isPaid, unit = *unit] {
    Ads().Load(unit);
    if (!*isPaid) kind.endedEarly();
  });
  if (Screen) Screen->Open();
}

void AdMediationHelper::ReportNoAd(Ad ad) {
  if (prevent) return Dialogs::Instance().PopAdLoadErrorDialog();
  for (const int unit : kAdUnits) Ads().Load(unit);
  if (ad == Ad::Offline && std::exchange(offlineCount, 1 - offlineCount) == 1) return PayOffline();
  Dialogs::Instance().PopAdLoadErrorDialog();
  Start(SafeCoroutine());
}

Routine AdMediationHelper::SafeCoroutine() {
  prevent = true;
  co_await Seconds(kPreventSeconds);
  prevent = false;
}

void AdMediationHelper::UserChoseInfinityAd(uint64_t mith, int dia) {
  _infinityMith = mith;
  _infinityDia = dia;
  Choose(Ad::Infinity);
}

}  // namespace drask
