#include "game/ui/Curtain.h"

namespace drask {

using namespace engine;

void Curtain::Behind(std::function<void()> change) {
  if (IsDown()) return;
  if (!cloth) return change();
  run_ = Routines::Run(FallAndRise(std::move(change)));
}

Routine Curtain::FallAndRise(std::function<void()> change) {
  cloth->object->SetActive(true);
  co_await Fade(0, 1);
  co_await NextFrame();  // dark before the long step
  change();
  co_await NextFrame();
  co_await Fade(1, 0);
  cloth->object->SetActive(false);
}

Routine Curtain::Fade(float from, float to) {
  constexpr float kSeconds = 0.35f;
  for (float passed = 0; passed < kSeconds; passed += World::Current().clock.realDelta) {
    cloth->SetAlpha(from + (to - from) * passed / kSeconds);
    co_await NextFrame();
  }
  cloth->SetAlpha(to);
}

}  // namespace drask
