#include "game/roster/ArrangePoints.h"

#include "engine/ui/Selectable.h"
#include "game/core/GameManager.h"
#include "game/roster/DeckPanel.h"
#include "game/roster/TroopManager.h"
#include "game/services/SoundManager.h"

namespace drask {

void ArrangePoints::OnStart() {
  for (int slot = 0; slot < static_cast<int>(touches.size()); slot++)
    touches[slot]->Get<engine::Selectable>()->onSelect.Add([slot] {
      SoundManager::Instance()->SHeroPosion();
      auto* deck = PanelOf<DeckPanel>();
      if (!deck) return;
      if (slot < kHeroSlots) deck->TroopArrangementPanelDirectOpen(slot);
      else if (slot < kDeckSlots) deck->TowerArrangementPanelDirectOpen(slot - kHeroSlots);
      else deck->SoulUpgradeDirectOpen(slot - kDeckSlots);
    });
}

void ArrangePoints::OnFrame() {
  const TroopManager& troops = *TroopManager::Instance();
  const bool isHome = !GameManager::Instance()->isGaming && !GameManager::Instance()->isTownMode &&
                      troops.frontTroopCase == 0;
  const double turns = object->world.clock.realNow * 0.8;
  const auto bounce = 0.25f * static_cast<float>(std::sin(turns * 2 * glm::pi<double>()));
  for (int slot = 0; slot < kDeckSlots; slot++) {
    const bool isWaiting = isHome && troops.IsSlotWaiting(slot) && !troops.IsTried(slot);
    points[slot]->SetActive(isWaiting);
    if (isWaiting) points[slot]->SetPosition(troops.PlaceOfSlot(slot) + glm::vec3(0, 1 + bounce, 0));
    touches[slot]->SetActive(isHome && troops.IsSlotOpen(slot));
    touches[slot]->SetPosition(troops.PlaceOfSlot(slot));
  }
  for (int soul = 0; soul < kSouls; soul++) {
    touches[kDeckSlots + soul]->SetActive(isHome && troops.HasSoul(soul));
    touches[kDeckSlots + soul]->SetPosition(troops.Places().souls[soul]);
  }
}

}  // namespace drask
