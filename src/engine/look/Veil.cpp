#include "engine/look/Veil.h"

#include "engine/object/World.h"

namespace engine {

void Veil::FadeOut() {
  isFadingIn_ = false;
  SetEnabled(true);
}

void Veil::OnFrame() {
  constexpr float kSeconds = 0.3f;
  const float step = object->world.clock.delta / kSeconds;
  cover = std::clamp(cover + (isFadingIn_ ? -step : step), 0.0f, 1.0f);
  if (isFadingIn_ && cover == 0) SetEnabled(false);
}

}  // namespace engine
