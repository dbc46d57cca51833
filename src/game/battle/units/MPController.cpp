#include "game/battle/units/MPController.h"

#include "game/castle/CastleManager.h"
#include "game/core/GameManager.h"

namespace drask {

void MPController::OnStart() { maxMp = currentMp = baseMp + termMp * GameManager::Instance()->castleLevel; }

void MPController::UseMp(int value) {
  if (currentMp < 1) return;
  currentMp = std::max(currentMp - value, 0);
  if (object->tag == GameManager::TAG_CASTLE) CastleManager::Instance()->CastleMPbar();
}

}  // namespace drask
