/*
 * Fills the defeat panel and leads home from it through Battles.
 */
#include "game/battle/modes/SetGameOverUI.h"

#include "game/battle/modes/Battles.h"
#include "game/battle/waves/MithrilOffer.h"
#include "game/core/GameFlow.h"
#include "game/core/Levels.h"
#include "game/core/NumberFormats.h"
#include "game/text/Lang.h"

namespace drask {

using namespace engine;

void SetGameOverUI::Refresh() {
  GameFlow& flow = GameFlow::Instance();
  // Drawn anew on each Refresh and kept in GameFlow, so the offered amount can be worked out
  // again: day 10 with 250 gives 2500.
  flow.gameoverAdRand = World::Current().random.Int(200, 300);
  if (Title) Title->SetText(Lang::Get().Defeat());
  if (ADgameOverRewardValue)
    ADgameOverRewardValue->SetText(
        "+" + NumberFormats::DisplayCurrency(Levels::Instance().GetDay() * flow.gameoverAdRand));
  if (RestartBtn) RestartBtn->Bind(Restart);
}

// Leaves the battle before the offer is scheduled.
void SetGameOverUI::Restart() {
  Battles::Instance().QuitWave();
  MithrilOffer::Instance().MithDiscountEventDelay();
}

}  // namespace drask
