#include "game/town/OfflinePanel.h"

#include "game/core/DataController.h"
#include "game/core/GameManager.h"
#include "game/core/Numbers.h"
#include "game/services/AdMediationHelper.h"
#include "game/services/CloudClock.h"
#include "game/services/SoundManager.h"

namespace drask {

using namespace engine;

namespace {

constexpr int kLongAbsence = 129'600, kDay = 86'400;  // seconds

}  // namespace

void OfflinePanel::OfferOfflineIncome() {
  GameManager* game = GameManager::Instance();
  const int away = game->passedTimeInSeconds;
  if (!game->Owns(building::Vault) || away <= 0) return;
  game->owedSeconds = away;
  if (away < kLongAbsence) return Offer(away);
  CloudClock& clock = *CloudClock::Instance();
  if (clock.isInitialized) return CalOfflineMithril(clock.Now());
  clock.onInitialize.Add(GetOfflineRewardPanel.Get(),
                         [this] { CalOfflineMithril(CloudClock::Instance()->Now()); });
}

void OfflinePanel::CalOfflineMithril(int64_t now) {
  GameManager* game = GameManager::Instance();
  if (game->getOfflineMithrilSuccess || game->passedTimeInSeconds < kLongAbsence) return;
  const int64_t ahead = now - World::Current().clock.UnixSeconds();
  if (std::abs(ahead) > kDay) game->passedTimeInSeconds += static_cast<int>(ahead);
  game->owedSeconds = std::max(game->passedTimeInSeconds, 0);
  if (game->owedSeconds > 0) Offer(game->owedSeconds);
}

// In a battle nobody is asked: the time is owed until the next start.
void OfflinePanel::OfferSleptIncome(int64_t seconds) {
  GameManager* game = GameManager::Instance();
  const int64_t away = game->owedSeconds + seconds;
  if (!game->Owns(building::Vault)) return;
  if (game->isGaming) {
    game->owedSeconds = away;
    return;
  }
  game->getOfflineMithrilSuccess = false;
  game->passedTimeInSeconds = Truncated<int>(away);
  OfferOfflineIncome();
}

void OfflinePanel::Offer(int64_t away) {
  constexpr int kAdvertisementFactor = 3;
  GameManager::Instance()->SetOfflineMithril(away, kAdvertisementFactor);
  Show(GetOfflineRewardPanel);
  if (OfflineCollectBtn)
    OfflineCollectBtn->Bind([this, away] {
      GameManager::Instance()->GetOfflineMithril(away, 1);
      CloseOfflinePanel();
      DataController::Instance()->LocalMainSave();  // or a crash would pay it again
    });
  if (OfflineAdBtn)
    OfflineAdBtn->Bind([] {
      SoundManager::Instance()->SPlayUI();
      AdMediationHelper::Instance()->UserChoseOfflineAd();
    });
}

void OfflinePanel::CloseOfflinePanel() {
  Hide(GetOfflineRewardPanel);
  SoundManager::Instance()->SPlayUI();
  GameManager::Instance()->PostCalCombatPowFTroopDelay(0);
}

}  // namespace drask
