#include "game/economy/GetPriceBuilding.h"

#include "engine/look/WorldText.h"
#include "game/economy/BuildingInfo.h"

namespace drask {

void GetPriceBuilding::OnEnable() {
  const auto* info = object->Get<BuildingInfo>();
  const engine::Object* site = object->Child(0);
  if (!info || !site || !site->IsActiveSelf()) return;
  if (auto* sign = site->GetInChildren<engine::WorldText>()) sign->text = std::to_string(info->cost);
}

}  // namespace drask
