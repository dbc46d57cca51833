#include "game/town/OfflinePanel.h"

#include "game/core/GameConstants.h"
#include "game/core/GameFlow.h"
#include "game/core/News.h"
#include "game/core/Numbers.h"
#include "game/core/SaveGame.h"
#include "game/roster/CastleDeck.h"
#include "game/services/CloudClock.h"
#include "game/sound/SoundManager.h"
#include "game/town/Mine.h"
#include "game/town/TownBuildings.h"
#include "game/ui/Panel.h"

namespace drask {

using namespace engine;

namespace {

constexpr int kDay = 86'400;  // seconds

bool IsFree() {
  const GameFlow& flow = GameFlow::Instance();
  return (flow.isCastleMode || flow.isTownMode) && !PanelStack::Instance()->IsAnythingOpen();
}

}  // namespace

void OfflinePanel::OfferOfflineIncome() {
  Mine& mine = Mine::Instance();
  const int away = GameFlow::Instance().passedTimeInSeconds;
  if (!TownBuildings::Instance().Owns(building::Vault) || away <= 0) return;
  mine.owedSeconds = away;
  if (away < GameConstants::OFFLINE_MAX_TIME) return Offer(away);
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
  const int64_t ahead = now - World::Current().clock.UnixSeconds();
  if (std::abs(ahead) > kDay) GameFlow::Instance().passedTimeInSeconds += static_cast<int>(ahead);
  mine.owedSeconds = std::max(GameFlow::Instance().passedTimeInSeconds, 0);
  if (mine.owedSeconds > 0) Offer(mine.owedSeconds);
}

// In a battle nobody is asked: the time is owed until the next start.
void OfflinePanel::OfferSleptIncome(int64_t seconds) {
  Mine& mine = Mine::Instance();
  if (!TownBuildings::Instance().Owns(building::Vault)) return;
  const int64_t away = mine.owedSeconds + seconds;
  if (GameFlow::Instance().isGaming) {
    mine.owedSeconds = away;
    return;
  }
  mine.getOfflineMithrilSuccess = false;
  GameFlow::Instance().passedTimeInSeconds = Truncated<int>(away);
  OfferOfflineIncome();
}

// Once everything that is open has been left, and the battle fought that a lesson may have begun. A moment
// later than that: who presses Escape twice would take the reward unseen.
Routine OfflinePanel::OfferLater(int64_t away) {
  constexpr float kCalmSeconds = 1;
  for (float calm = 0; calm < kCalmSeconds; calm = IsFree() ? calm + World::Current().clock.realDelta : 0)
    co_await NextFrame();
  Offer(away);
}

void OfflinePanel::Offer(int64_t away) {
  constexpr int kAdvertisementFactor = 3;
  if (!IsFree() && !GetOfflineRewardPanel->IsActive())
    return Routines::Replace(waiting_, OfferLater(away), {.owner = GetOfflineRewardPanel->Parent()});
  Routines::Kill(waiting_);
  Mine::Instance().SetOfflineMithril(away, kAdvertisementFactor);
  Show(GetOfflineRewardPanel);
  if (OfflineCollectBtn)
    OfflineCollectBtn->Bind([this, away] {
      Mine::Instance().GetOfflineMithril(away, 1);
      CloseOfflinePanel();
      SaveLocally();  // or a crash would pay it again
    });
  if (OfflineAdBtn)
    OfflineAdBtn->Bind([] {
      SoundManager::Instance()->SPlayUI();
      News::Instance().adChosen.Call(Ad::Offline);
    });
}

void OfflinePanel::CloseOfflinePanel() {
  Hide(GetOfflineRewardPanel);
  SoundManager::Instance()->SPlayUI();
  CastleDeck::Instance().PostCalCombatPowFTroopDelay(0);
}

}  // namespace drask
