#include "game/troops/ShapeData.h"

namespace drask {

void ShapeData::Wear(const TroopGear& gear) {
  if (gear_ == gear) return;
  gear_ = gear;
  if (attachModels) attachModels(*object, gear);
}

void UpgradeGear(const engine::Ref<engine::Object>& soldier, const LevelUpAction& action) {
  auto* shape = soldier ? soldier->Get<ShapeData>() : nullptr;
  if (!shape || action.kind != LevelUpAction::Kind::Change) return;
  TroopGear gear = shape->Gear();
  gear[static_cast<size_t>(action.part)] = static_cast<uint8_t>(action.oldModel + 1);  // the next model
  shape->Wear(gear);
}

}  // namespace drask
