#include "game/battle/modes/AwayBattles.h"

#include "game/battle/waves/WaveManager.h"
#include "game/castle/CastleManager.h"
#include "game/core/GameManager.h"
#include "game/ui/UIManager.h"

namespace drask {

void AwayBattles::ConquerFailed() {
  constexpr float kHomeRange = 15;
  WaveManager* wave = WaveManager::Instance();
  GameManager* game = GameManager::Instance();
  game->clearCount = 0;
  game->CommandTanker(0);
  wave->StopAll();
  wave->StopCheckClear();
  CastleManager::Instance()->StopRegenHpMpCoroutine();
  UIManager::Instance()->SkillPanelSet(0);
  wave->state = WaveManager::State::Die;
  game->castleAttackRange = kHomeRange;
}

}  // namespace drask
