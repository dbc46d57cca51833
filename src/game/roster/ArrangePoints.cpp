#include "game/roster/ArrangePoints.h"

#include "game/core/GameFlow.h"
#include "game/roster/CastleDeck.h"
#include "game/roster/Formations.h"
#include "game/roster/Placement.h"

namespace drask {

void ArrangePoints::OnFrame() {
  CastleDeck& castleDeck = CastleDeck::Instance();
  const bool isHome = !GameFlow::Instance().isGaming && Formations::Instance().frontTroopCase == 0;
  const double turns = object->world.clock.realNow * 0.8;
  const auto bounce = 0.25f * static_cast<float>(std::sin(turns * 2 * glm::pi<double>()));
  for (int slot = 0; slot < kDeckSlots; slot++) {
    const bool isWaiting = isHome && castleDeck.IsSlotWaiting(slot) && !Placement::Instance().IsTried(slot);
    points[slot]->SetActive(isWaiting);
    if (isWaiting) points[slot]->SetPosition(castleDeck.PlaceOfSlot(slot) + glm::vec3(0, 1 + bounce, 0));
  }
}

}  // namespace drask
