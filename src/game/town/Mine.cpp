#include "game/town/Mine.h"

#include "game/core/GameSignals.h"
#include "game/core/NumberFormats.h"
#include "game/core/ShowText.h"
#include "game/core/Wallet.h"
#include "game/text/Lang.h"
#include "game/town/AdEnergyHandler.h"
#include "game/town/OfflinePanel.h"
#include "game/town/TownPanels.h"
#include "game/ui/Dialogs.h"

namespace drask {

using namespace engine;

void Mine::OutputMithrilCal() { outputMithril = static_cast<int64_t>(NumMiner) * (400 + 8 * MinerLevel); }

void Mine::OutputGemCal() { outputGem = 2 * NumGemMiner; }

void Mine::StorageLimitCal() { storageLimit = 6000 * StorageLevel + 10000; }

int64_t Mine::LimitToVault(int64_t mithril) const {
  return TownPanels::Instance().isAutoHarvestPurchased ? mithril : std::min<int64_t>(mithril, storageLimit);
}

void Mine::MinerNumUpgrade(int num) {
  if (num <= NumMiner) return;
  NumMiner = std::min(num, kMaxMiners);
  OutputMithrilCal();
  Wallet::Instance().EarnMithril2(outputMithril);
  GameSignals::Instance().upgradesChanged.Call();
}

void Mine::GemMinerNumUpgrade(int num) {
  if (num <= NumGemMiner) return;
  const bool isFirst = NumGemMiner == 0;
  NumGemMiner = std::min(num, kMaxGemMiners);
  OutputGemCal();
  if (isFirst) AdEnergyHandler::Instance()->gemMineCountdown.Restart();
  Wallet::Instance().EarnGem(outputGem);
  GameSignals::Instance().upgradesChanged.Call();
}

void Mine::AutoHarvestPurchase() {
  TownPanels::Instance().isAutoHarvestPurchased = true;
  Dialogs::Instance().AlertTextShow(Lang::Get().AutoHarvestCompleteContent());
  GameSignals::Instance().upgradesChanged.Call();
}

void Mine::CalculateOfflineYield(int64_t seconds) {
  StorageLimitCal();
  OutputMithrilCal();
  OutputGemCal();
  seconds = std::max<int64_t>(seconds, 0);
  offlineAmount = LimitToVault(seconds * outputMithril / MITHRIL_MINE_TERM);
  offlineAmountGem = static_cast<int>(seconds / GEM_MINE_TERM) * outputGem;
}

void Mine::SetOfflineMithril(int64_t time, int mutiple_reward) {
  CalculateOfflineYield(time);
  OfflinePanel& offline = OfflinePanel::Instance();
  ShowText(offline.rewardAmount, NumberFormats::DisplayCurrency(offlineAmount));
  ShowText(offline.reward3Amount, NumberFormats::DisplayCurrency(offlineAmount * mutiple_reward));
  ShowText(offline.rewardAmountGem, std::to_string(offlineAmountGem));
  Show(offline.OfflineGem, offlineAmountGem > 0);
}

void Mine::GetOfflineMithril(int64_t time, int mutiple_reward) {
  CalculateOfflineYield(time);
  Wallet& wallet = Wallet::Instance();
  if (offlineAmount > 0) wallet.EarnMithril2(offlineAmount * mutiple_reward);
  wallet.EarnGem(offlineAmountGem);
  getOfflineMithrilSuccess = true;
  unpaidAbsenceSeconds = 0;
}

}  // namespace drask
