#include "game/ui/Curtain.h"

namespace drask {

using namespace engine;

constexpr float kSeconds = 0.35f;
constexpr float kThin = 0.01f;  // with no alpha at all, presses would pass it in its first picture

void Curtain::Behind(std::function<void()> change) {
  if (IsDown()) return;
  if (!cloth) return change();
  run_ = Routines::Run(FallAndRise(std::move(change)));
}

Routine Curtain::FallAndRise(std::function<void()> change) {
  cloth->object->SetActive(true);
  co_await Fade(kThin, 1, kSeconds);
  co_await NextFrame();  // dark before the long step
  change();
  co_await NextFrame();
  co_await Lift(kSeconds);
}

void Curtain::Fall(float seconds) {
  if (!cloth) return;
  cloth->object->SetActive(true);
  Routines::Replace(run_, Fade(kThin, 1, seconds));
}

void Curtain::Rise(float seconds) {
  if (cloth) Routines::Replace(run_, Lift(seconds));
}

Routine Curtain::Lift(float seconds) {
  co_await Fade(1, 0, seconds);
  cloth->object->SetActive(false);
}

Routine Curtain::Fade(float from, float to, float seconds) {
  for (float passed = 0; passed < seconds; passed += World::Current().clock.realDelta) {
    cloth->SetAlpha(from + (to - from) * passed / seconds);
    co_await NextFrame();
  }
  cloth->SetAlpha(to);
}

}  // namespace drask
