#include "game/economy/GetPriceBuilding.h"

#include "engine/look/WorldText.h"
#include "game/economy/BuildingInfo.h"

namespace drask {

void GetPriceBuilding::Write() {
  const auto* info = object->Get<BuildingInfo>();
  if (!info || info->m_isHave) return;
  name->text = info->m_buildingname;
  price->text = std::to_string(info->cost);
}

}  // namespace drask
