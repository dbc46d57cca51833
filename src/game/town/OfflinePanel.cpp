#include "game/town/OfflinePanel.h"

#include "game/battle/Battles.h"
#include "game/core/GameConstants.h"
#include "game/core/GameFlow.h"
#include "game/core/GameSignals.h"
#include "game/core/Numbers.h"
#include "game/core/SaveGame.h"
#include "game/roster/CastleDeck.h"
#include "game/services/CloudClock.h"
#include "game/sound/SoundManager.h"
#include "game/town/Mine.h"
#include "game/town/TownBuildings.h"
#include "game/ui/Panel.h"
#include "game/ui/ScreenFade.h"

namespace drask {

using namespace engine;

namespace {

constexpr int kDay = 86'400;  // seconds

// No battle runs, no panel is open, and the screen isn't dark while the camera moves to a battle.
bool MayOpenOffer() {
  return !Battles::Instance().Running() && !ScreenFade::Instance()->IsCovering() &&
         !PanelStack::Instance()->IsAnythingOpen();
}

}  // namespace

void OfflinePanel::OfferOfflineIncome() {
  Mine& mine = Mine::Instance();
  const int secondsAway = GameFlow::Instance().passedTimeInSeconds;
  if (!TownBuildings::Instance().Owns(building::Vault) || secondsAway <= 0) return;
  mine.unpaidAbsenceSeconds = secondsAway;
  if (secondsAway < GameConstants::OFFLINE_MAX_TIME) return Offer();
  CloudClock& clock = *CloudClock::Instance();
  if (clock.isInitialized) return CalOfflineMithril(clock.Now());
  clock.onInitialize.Add(GetOfflineRewardPanel.Get(),
                         [this] { CalOfflineMithril(CloudClock::Instance()->Now()); });
}

void OfflinePanel::CalOfflineMithril(int64_t now) {
  Mine& mine = Mine::Instance();
  if (mine.getOfflineMithrilSuccess ||
      GameFlow::Instance().passedTimeInSeconds < GameConstants::OFFLINE_MAX_TIME)
    return;
  // The device's clock measured the absence: corrects it if that clock is wrong by more than a day.
  const int64_t clockLag = now - World::Current().clock.UnixSeconds();
  if (std::abs(clockLag) > kDay) GameFlow::Instance().passedTimeInSeconds += static_cast<int>(clockLag);
  mine.unpaidAbsenceSeconds = std::max(GameFlow::Instance().passedTimeInSeconds, 0);
  if (mine.unpaidAbsenceSeconds > 0) Offer();
  else Hide(GetOfflineRewardPanel);  // OfferIncomeAfterSuspend may have shown it
}

// Adds `seconds` to the unpaid absences, even if these still have to be checked against the web time.
void OfflinePanel::OfferIncomeAfterSuspend(int64_t seconds) {
  if (!TownBuildings::Instance().Owns(building::Vault)) return;
  Mine& mine = Mine::Instance();
  mine.unpaidAbsenceSeconds += seconds;
  GameFlow::Instance().passedTimeInSeconds = SaturatingCast<int>(mine.unpaidAbsenceSeconds);
  Offer();
}

void OfflinePanel::Offer() {
  if (GetOfflineRewardPanel->IsActive() || MayOpenOffer()) ShowOffer();
  Routines::RunUnlessRunning(offering_, OfferUntilTaken(), {.owner = GetOfflineRewardPanel->Parent()});
}

// Opens the offer again if it was closed before the player took it, as by a restored save. Waits a second
// after another panel was closed: the second press of a double Escape would take the reward unseen.
Routine OfflinePanel::OfferUntilTaken() {
  constexpr float kWaitSeconds = 1;
  float secondsUnblocked = 0;
  while (Mine::Instance().unpaidAbsenceSeconds > 0 && TownBuildings::Instance().Owns(building::Vault)) {
    secondsUnblocked = MayOpenOffer() ? secondsUnblocked + World::Current().clock.realDelta : 0;
    if (secondsUnblocked >= kWaitSeconds) ShowOffer();
    co_await NextFrame();
  }
}

void OfflinePanel::ShowOffer() {
  Mine::Instance().SetOfflineMithril(Mine::Instance().unpaidAbsenceSeconds, kAdvertisementFactor);
  Show(GetOfflineRewardPanel);
  if (OfflineCollectBtn) OfflineCollectBtn->Bind([this] { TakeOfflineIncome(1); });
  if (OfflineAdBtn)
    OfflineAdBtn->Bind([] {
      SoundManager::Instance()->SPlayUI();
      GameSignals::Instance().adChosen.Call(Ad::Offline);
    });
}

void OfflinePanel::TakeOfflineIncome(int factor) {
  Mine::Instance().GetOfflineMithril(Mine::Instance().unpaidAbsenceSeconds, factor);
  CloseOfflinePanel();
  SaveLocally();  // else the income would be paid again after a crash
}

void OfflinePanel::CloseOfflinePanel() {
  Hide(GetOfflineRewardPanel);
  SoundManager::Instance()->SPlayUI();
  CastleDeck::Instance().PostCalCombatPowFTroopDelay(0);
}

}  // namespace drask
