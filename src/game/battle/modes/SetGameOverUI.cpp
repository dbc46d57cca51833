#include "game/battle/modes/SetGameOverUI.h"

#include "game/battle/waves/WaveManager.h"
#include "game/core/GameManager.h"
#include "game/text/Lang.h"

namespace drask {

using namespace engine;

void SetGameOverUI::Refresh() {
  GameManager* game = GameManager::Instance();
  game->gameoverAdRand = World::Current().random.Int(200, 300);
  if (Title) Title->SetText(Lang::Get().Defeat());
  if (ADgameOverRewardValue)
    ADgameOverRewardValue->SetText("+" + GameManager::DisplayCurrency(game->GetDay() * game->gameoverAdRand));
  if (RestartBtn) RestartBtn->Bind(Restart);
}

void SetGameOverUI::Restart() {
  WaveManager* wave = WaveManager::Instance();
  wave->QuitWave();
  wave->MithDiscountEventDelay();
}

}  // namespace drask
