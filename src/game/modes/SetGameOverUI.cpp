#include "game/modes/SetGameOverUI.h"

#include "engine/object/Show.h"
#include "game/battle/Battles.h"
#include "game/core/GameFlow.h"
#include "game/core/GameSignals.h"
#include "game/core/NumberFormats.h"
#include "game/core/PlayerProgress.h"
#include "game/core/Unlocks.h"
#include "game/market/MarketPanel.h"
#include "game/offers/MithrilOffer.h"  // upwards: the offer that may follow a defeat
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"

namespace drask {

using namespace engine;

void SetGameOverUI::Refresh() {
  GameFlow& flow = GameFlow::Instance();
  flow.gameoverAdRand = World::Current().random.Int(200, 300);
  if (Title) Title->SetText(Lang::Get().Defeat());
  if (ADgameOverRewardValue)
    ADgameOverRewardValue->SetText(
        "+" + NumberFormats::DisplayCurrency(PlayerProgress::Instance().GetDay() * flow.gameoverAdRand));
  if (RestartBtn) RestartBtn->Bind(Restart);
  if (packageButton) {
    packageButton->Bind(GoToMarket);
    Show(packageButton, IsFeatureOpen(Feature::Market) && HasFreeProduct(MarketTab::Packages));
  }
  if (ADRestartBtn)
    ADRestartBtn->Bind([] {
      SoundManager::Instance()->SPlayUI();
      GameSignals::Instance().adChosen.Call(Ad::Gameover);
    });
}

// After a defeat in a dungeon, the market opens at the dungeon tickets.
void SetGameOverUI::GoToMarket() {
  const bool wasDungeon = Battles::Instance().field().party == Battlefield::Party::DungeonHeroes;
  Battles::Instance().QuitWave();
  MarketPanel* market = PanelOf<MarketPanel>();
  if (!market) return;
  if (wasDungeon) market->OpenFor(Currency::DungeonTicket);
  else market->OpenTab(MarketTab::Packages);
}

void SetGameOverUI::Restart() {
  Battles::Instance().QuitWave();
  MithrilOffer::Instance().MithDiscountEventDelay();
}

}  // namespace drask
