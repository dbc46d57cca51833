#include "engine/look/Veil.h"

#include "engine/object/World.h"

namespace engine {

void Veil::Fall() {
  isRising_ = false;
  SetEnabled(true);
}

void Veil::OnFrame() {
  constexpr float kSeconds = 0.3f;
  const float step = object->world.clock.delta / kSeconds;
  cover = std::clamp(cover + (isRising_ ? -step : step), 0.0f, 1.0f);
  if (isRising_ && cover == 0) SetEnabled(false);
}

}  // namespace engine
