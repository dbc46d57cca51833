#include "game/troops/ShapeData.h"

namespace drask {

void ShapeData::Wear(const TroopGear& gear) {
  if (gear_ == gear) return;
  gear_ = gear;
  if (dress) dress(*object, gear);
}

void ShapeData::Change(TroopPart part, int model) {
  TroopGear gear = gear_;
  gear[static_cast<size_t>(part)] = static_cast<uint8_t>(model);
  Wear(gear);
}

}  // namespace drask
