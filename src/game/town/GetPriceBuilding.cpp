#include "game/town/GetPriceBuilding.h"

#include "engine/look/WorldText.h"
#include "engine/object/Show.h"
#include "game/text/Lang.h"
#include "game/text/TextPattern.h"
#include "game/town/BuildingInfo.h"
#include "game/town/TownBuildings.h"
#include "game/ui/Panel.h"

namespace drask {

// Texts in the world are drawn over everything, so the signs would cover the building that a panel shows.
void GetPriceBuilding::OnStart() {
  PanelStack::Instance()->onOpenedOrClosed.Add(object, [this](const Panel&, bool) {
    const bool isVisible = !PanelStack::Instance()->Top();
    engine::Show(name, isVisible);
    engine::Show(price, isVisible);
  });
}

void GetPriceBuilding::UpdateTexts() {
  const auto* info = object->Get<BuildingInfo>();
  if (!info || info->m_isHave) return;
  name->text = info->m_buildingname;
  price->text = info->m_buildingIdx == building::SpearCamp ? Lang::Get().Free() : GroupedNumber(info->cost);
}

}  // namespace drask
