#include "game/roster/ArrangePoints.h"

#include "game/core/GameManager.h"
#include "game/roster/TroopManager.h"

namespace drask {

void ArrangePoints::OnFrame() {
  const TroopManager& troops = *TroopManager::Instance();
  const bool isHome = !GameManager::Instance()->isGaming && troops.frontTroopCase == 0;
  const double turns = object->world.clock.realNow * 0.8;
  const auto bounce = 0.25f * static_cast<float>(std::sin(turns * 2 * glm::pi<double>()));
  for (int slot = 0; slot < kDeckSlots; slot++) {
    const bool isWaiting = isHome && troops.IsSlotWaiting(slot) && !troops.IsTried(slot);
    points[slot]->SetActive(isWaiting);
    if (isWaiting) points[slot]->SetPosition(troops.PlaceOfSlot(slot) + glm::vec3(0, 1 + bounce, 0));
  }
}

}  // namespace drask
