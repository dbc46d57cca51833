#include "game/town/GetPriceBuilding.h"

#include "engine/look/WorldText.h"
#include "game/text/Lang.h"
#include "game/text/TextPattern.h"
#include "game/town/BuildingInfo.h"
#include "game/town/TownBuildings.h"

namespace drask {

void GetPriceBuilding::Write() {
  const auto* info = object->Get<BuildingInfo>();
  if (!info || info->m_isHave) return;
  name->text = info->m_buildingname;
  price->text = info->m_buildingIdx == building::SpearCamp ? Lang::Get().Free() : GroupedNumber(info->cost);
}

}  // namespace drask
