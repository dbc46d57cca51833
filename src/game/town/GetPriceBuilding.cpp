#include "game/town/GetPriceBuilding.h"

#include "engine/look/WorldText.h"
#include "engine/object/Show.h"
#include "game/text/Lang.h"
#include "game/text/TextPattern.h"
#include "game/town/BuildingInfo.h"
#include "game/town/TownBuildings.h"
#include "game/ui/Panel.h"

namespace drask {

// Hides the sign while a panel is open: texts in the world are drawn over all buildings, so the sign could
// cover the building that the panel is about.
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
