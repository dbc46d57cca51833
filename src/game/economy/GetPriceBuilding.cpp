#include "game/economy/GetPriceBuilding.h"

#include "engine/look/WorldText.h"
#include "game/economy/BuildingInfo.h"
#include "game/text/Lang.h"

namespace drask {

void GetPriceBuilding::OnEnable() {
  const auto* info = object->Get<BuildingInfo>();
  if (!info || info->m_isHave) return;
  name->text = Lang::Get().BuildingName(info->m_buildingIdx);
  price->text = std::to_string(info->cost);
}

}  // namespace drask
