#include "game/troops/ShapeData.h"

namespace drask {

void ShapeData::Wear(const TroopGear& gear) {
  if (gear_ == gear) return;
  gear_ = gear;
  if (dress) dress(*object, gear);
}

}  // namespace drask
