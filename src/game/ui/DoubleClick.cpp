#include "game/ui/DoubleClick.h"

#include "engine/object/World.h"

namespace drask {

bool DoubleClick::IsSecondHalf(int thing) {
  constexpr double kBetween = 0.5;
  const double now = engine::World::Current().clock.realNow;
  const bool isQuick = now - std::exchange(at_, now) < kBetween;
  return std::exchange(thing_, thing) == thing && isQuick;
}

}  // namespace drask
