/*
 * Moves the smoothed frame time a tenth of the way toward each new one, and shows it.
 */
#include "game/core/FPSDisplay.h"

#include "game/core/ShowText.h"

namespace drask {

void FPSDisplay::OnFrame() {
  deltaTime += (engine::World::Current().clock.realDelta - deltaTime) * 0.1f;
  if (deltaTime > 0)
    ShowText(object->Get<engine::Label>(),
             fmt::format("{:.1f} ms ({:.0f} fps)", deltaTime * 1000, 1 / deltaTime));
}

}  // namespace drask
