#include "game/town/OfflinePanel.h"

#include "game/core/GameManager.h"
#include "game/services/AdMediationHelper.h"
#include "game/services/SoundManager.h"

namespace drask {

using namespace engine;

void OfflinePanel::OfferOfflineIncome() {
  constexpr int kAdvertisementFactor = 3;
  GameManager* game = GameManager::Instance();
  const int away = game->passedTimeInSeconds;
  if (!game->Owns(building::Vault) || game->getOfflineMithrilSuccess || away <= 0) return;
  game->SetOfflineMithril(away, kAdvertisementFactor);
  Show(GetOfflineRewardPanel);
  if (OfflineCollectBtn)
    OfflineCollectBtn->Bind([this, away] {
      GameManager::Instance()->GetOfflineMithril(away, 1);
      CloseOfflinePanel();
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
