#include "game/battle/defenders/OrderHighlight.h"

#include "engine/ui/Widget.h"
#include "game/battle/defenders/TroopOrders.h"

namespace drask {

void OrderHighlight::OnFrame() {
  constexpr float kNoTroopsAlpha = 0.45f;
  const TroopOrders& orders = TroopOrders::Instance();
  const bool isHolding = orders.isHold, hasTroops = orders.HasTroops();
  engine::Widget::Of(*object).SetAlpha(hasTroops ? 1 : kNoTroopsAlpha);
  hold->SetActive(hasTroops && isHolding);
  go->SetActive(hasTroops && !isHolding && orders.lastOrder == TroopOrder::Go);
  back->SetActive(hasTroops && !isHolding && orders.lastOrder == TroopOrder::Back);
}

}  // namespace drask
