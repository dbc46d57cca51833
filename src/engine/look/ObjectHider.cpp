#include "engine/look/ObjectHider.h"

#include "engine/object/World.h"

namespace engine {

void ObjectHider::FadeOut() {
  isFadingIn_ = false;
  SetEnabled(true);
}

void ObjectHider::OnFrame() {
  constexpr float kFadeSeconds = 0.3f;
  const float step = object->world.clock.delta / kFadeSeconds;
  transparency = std::clamp(transparency + (isFadingIn_ ? -step : step), 0.0f, 1.0f);
  if (isFadingIn_ && transparency == 0) SetEnabled(false);
}

}  // namespace engine
