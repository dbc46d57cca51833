#include "game/battle/defenders/OrderHighlight.h"

#include "engine/ui/Widget.h"
#include "game/battle/defenders/TroopOrders.h"

namespace drask {

void OrderHighlight::OnFrame() {
  constexpr float kNoTroopsAlpha = 0.45f;
  const TroopOrders& orders = TroopOrders::Instance();
  const bool isHolding = orders.isHold == 1, hasTroops = orders.HasTroops();
  engine::Widget::Of(*object).SetAlpha(hasTroops ? 1 : kNoTroopsAlpha);
  hold->SetActive(hasTroops && isHolding);
  // The last order: 1 is to advance, 2 to retreat.
  go->SetActive(hasTroops && !isHolding && orders.lastOrder == 1);
  back->SetActive(hasTroops && !isHolding && orders.lastOrder == 2);
}

}  // namespace drask
