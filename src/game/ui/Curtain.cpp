#include "game/ui/Curtain.h"

namespace drask {

using namespace engine;

constexpr float kSeconds = 0.35f;
constexpr float kMinAlpha = 0.01f;  // at 0, a press in the first frame would reach the widgets below

void Curtain::Behind(std::function<void()> change) {
  if (IsDown()) return;
  if (!cloth) return change();
  run_ = Routines::Run(FadeOutAndIn(std::move(change)));
}

Routine Curtain::FadeOutAndIn(std::function<void()> change) {
  cloth->object->SetActive(true);
  co_await Fade(kMinAlpha, 1, kSeconds);
  co_await NextFrame();  // shows the dark picture before the long step
  change();
  co_await NextFrame();
  co_await FadeInAndHide(kSeconds);
}

void Curtain::Fall(float seconds) {
  if (!cloth) return;
  cloth->object->SetActive(true);
  Routines::Replace(run_, Fade(kMinAlpha, 1, seconds));
}

void Curtain::Rise(float seconds) {
  if (cloth) Routines::Replace(run_, FadeInAndHide(seconds));
}

Routine Curtain::FadeInAndHide(float seconds) {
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
