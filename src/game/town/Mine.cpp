#include "game/town/Mine.h"

#include "game/core/GameManager.h"
#include "game/core/News.h"
#include "game/core/ShowText.h"
#include "game/text/Lang.h"
#include "game/ui/UIManager.h"

namespace drask {

using namespace engine;

void Mine::OutputMithrilCal() { outputMithril = static_cast<int64_t>(NumMiner) * (400 + 8 * MinerLevel); }

void Mine::OutputGemCal() { outputGem = 2 * NumGemMiner; }

void Mine::StorageLimitCal() { storageLimit = 6000 * StorageLevel + 10000; }

void Mine::MinerNumUpgrade(int num) {
  if (num <= NumMiner) return;
  NumMiner = std::min(num, kMostMiners);
  OutputMithrilCal();
  GameManager::Instance()->EarnMithril2(outputMithril);
  News::Instance().upgrades.Call();
}

void Mine::GemMinerNumUpgrade(int num) {
  if (num <= NumGemMiner) return;
  NumGemMiner = std::min(num, kMostGemMiners);
  OutputGemCal();
  GameManager::Instance()->EarnGem(outputGem);
  News::Instance().upgrades.Call();
}

void Mine::AutoHarvestPurchase() {
  UIManager::Instance()->isAutoHarvestPurchased = true;
  UIManager::Instance()->AlertTextShow(Lang::Get().AutoHarvestCompleteContent());
  News::Instance().upgrades.Call();
}

Routine Mine::Dig() {
  for (int minutes = 1;; ++minutes) {
    co_await RealSeconds(MITHRIL_MINE_TERM);
    GameManager* game = GameManager::Instance();
    if (!game->Owns(building::Mine)) continue;
    OutputMithrilCal();
    OutputGemCal();
    game->EarnMithril2(outputMithril);
    if (minutes % (GEM_MINE_TERM / MITHRIL_MINE_TERM) == 0) game->EarnGem(outputGem);
  }
}

void Mine::CountOffline(int64_t seconds) {
  StorageLimitCal();
  OutputMithrilCal();
  OutputGemCal();
  seconds = std::max<int64_t>(seconds, 0);
  offlineAmount = seconds * outputMithril / MITHRIL_MINE_TERM;
  if (!UIManager::Instance()->isAutoHarvestPurchased)
    offlineAmount = std::min<int64_t>(offlineAmount, storageLimit);
  offlineAmountGem = static_cast<int>(seconds / GEM_MINE_TERM) * outputGem;
}

void Mine::SetOfflineMithril(int64_t time, int mutiple_reward) {
  CountOffline(time);
  const UIManager* ui = UIManager::Instance();
  ShowText(ui->rewardAmount, GameManager::DisplayCurrency(offlineAmount));
  ShowText(ui->reward3Amount, GameManager::DisplayCurrency(offlineAmount * mutiple_reward));
  ShowText(ui->rewardAmountGem, std::to_string(offlineAmountGem));
  Show(ui->OfflineGem, offlineAmountGem > 0);
}

void Mine::GetOfflineMithril(int64_t time, int mutiple_reward) {
  CountOffline(time);
  GameManager* game = GameManager::Instance();
  if (offlineAmount > 0) game->EarnMithril2(offlineAmount * mutiple_reward);
  game->EarnGem(offlineAmountGem);
  getOfflineMithrilSuccess = true;
}

}  // namespace drask
