#include "game/battle/units/MPController.h"

#include "game/castle/CastleManager.h"
#include "game/core/PlayerProgress.h"
#include "game/core/UnitNames.h"

namespace drask {

void MPController::OnStart() { maxMp = currentMp = baseMp + termMp * PlayerProgress::Instance().castleLevel; }

void MPController::UseMp(int value) {
  if (currentMp < 1) return;
  currentMp = std::max(currentMp - value, 0);
  if (object->tag == UnitNames::TAG_CASTLE) CastleManager::Instance()->CastleMPbar();
}

}  // namespace drask
