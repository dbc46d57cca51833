#include "game/ui/TimeToRead.h"

#include "engine/object/World.h"
#include "engine/ui/RichText.h"
#include "engine/ui/TextMeasure.h"

namespace drask {

using namespace engine;

float RealDeltaUnlessPaused() {
  const World& world = World::Current();
  return world.IsWindowMinimized() || world.clock.Scale() == 0 ? 0 : world.clock.realDelta;
}

Routine RealSecondsWhileNotPaused(float seconds) {
  for (float elapsed = 0; elapsed < seconds; elapsed += RealDeltaUnlessPaused()) co_await NextFrame();
}

// Depends on the text's width: a Chinese character says as much as two letters.
float SecondsToRead(std::string_view text, float minSeconds) {
  constexpr float kSecondsToNotice = 0.5f, kSecondsPerWidth = 0.11f;
  return std::max(minSeconds,
                  kSecondsToNotice + kSecondsPerWidth * TextMeasure::Current().Width(
                                                            PlainText(text), /*size=*/1, /*bold=*/false));
}

}  // namespace drask
