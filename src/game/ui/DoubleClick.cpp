#include "game/ui/DoubleClick.h"

#include "engine/object/World.h"

namespace drask {

bool DoubleClick::IsSecondHalf(int thing) {
  constexpr double kBetween = 0.5;
  const double now = engine::World::Current().clock.realNow;
  if (thing_ == thing && now - at_ < kBetween) return true;
  thing_ = thing;
  at_ = now;
  return false;
}

}  // namespace drask
