#include "game/ui/ScreenFade.h"

namespace drask {

using namespace engine;

constexpr float kFadeSeconds = 0.35f;
constexpr float kMinAlpha = 0.01f;  // at 0, a press in the first frame would reach the widgets behind

void ScreenFade::RunWhileDark(std::function<void()> change) {
  if (IsCovering()) return;
  if (!overlay) return change();
  fadeRoutine_ = Routines::Run(FadeOutAndIn(std::move(change)));
}

Routine ScreenFade::FadeOutAndIn(std::function<void()> change) {
  overlay->object->SetActive(true);
  co_await Fade(kMinAlpha, 1, kFadeSeconds);
  co_await NextFrame();  // shows the dark picture before `change`, which may take long
  change();
  co_await NextFrame();
  co_await UncoverScreen(kFadeSeconds);
}

void ScreenFade::FadeOut(float seconds) {
  if (!overlay) return;
  overlay->object->SetActive(true);
  Routines::Replace(fadeRoutine_, Fade(kMinAlpha, 1, seconds));
}

void ScreenFade::FadeIn(float seconds) {
  if (overlay) Routines::Replace(fadeRoutine_, UncoverScreen(seconds));
}

Routine ScreenFade::UncoverScreen(float seconds) {
  co_await Fade(1, 0, seconds);
  overlay->object->SetActive(false);
}

Routine ScreenFade::Fade(float from, float to, float seconds) {
  for (float elapsed = 0; elapsed < seconds; elapsed += World::Current().clock.realDelta) {
    overlay->SetAlpha(from + (to - from) * elapsed / seconds);
    co_await NextFrame();
  }
  overlay->SetAlpha(to);
}

}  // namespace drask
