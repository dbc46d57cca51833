#include "game/ui/CamShake.h"

#include "engine/look/Camera.h"
#include "game/core/Options.h"
#include "game/ui/CameraViews.h"

namespace drask {

using namespace engine;

namespace {

// Where a blow of strength 1 moves the picture to, seconds after it: first up and down, then from side to
// side. Jumping with every frame, or swaying more often than three times in two seconds, the picture would
// flicker, which can harm who watches.
glm::vec3 SwayAt(float seconds) {
  constexpr float kQuickness = 9, kTurns = 2;  // radians a second
  return std::sin(kQuickness * seconds) *
         glm::vec3(std::sin(kTurns * seconds), std::cos(kTurns * seconds), 0);
}

Routine Tremble(Ref<Camera> camera, float delay, float duration, float magnitude) {
  constexpr float kSettles = 0.2f;  // seconds
  constexpr float kApart = 0.7f;    // from the beginning of a blow to that of the next
  if (delay > 0) co_await Seconds(delay);
  const Clock& clock = World::Current().clock;
  // No wilder at a higher play speed, at rest in a pause.
  const auto passed = [&clock] { return std::min(clock.delta, clock.realDelta); };
  float swayed = 0;
  for (float timer = 0; camera && timer <= duration; timer += clock.delta) {
    camera->tremble = SwayAt(swayed) * magnitude * std::min((duration - timer) / kSettles, 1.0f);
    co_await NextFrame();
    swayed += passed();
  }
  if (camera) camera->tremble = glm::vec3(0);
  for (; swayed < kApart; swayed += passed()) co_await NextFrame();  // where one meteor follows the other
}

}  // namespace

void Shake::Run(Component& owner, Camera* camera, float delay, float duration, float magnitude) {
  if (IsRunning() || !camera) return;
  camera_ = camera;
  routine_ = owner.Start(Tremble(camera, delay, duration, magnitude));
}

void Shake::Stop() {
  Routines::Kill(routine_);
  if (camera_) camera_->tremble = glm::vec3(0);
}

void CamShake::ShakeShot(float duration, float magnitude) {
  if (isShakeOption && !isCamShaking && !gameOver_.IsRunning())
    shot_.Run(*this, CameraViews::Instance().MainCamera, 0, duration, magnitude);
}

void CamShake::ShakeGameOverShot(float duration, float magnitude) {
  if (!isShakeOption) return;
  StopShake();
  gameOver_.Run(*this, CameraViews::Instance().MainCamera, 0, duration, magnitude);
}

void CamShake::ShakeToggle() {
  Options::Instance().isShakeOption = isShakeOption ? 0 : 1;
  ReRenderIcon_Shake();
}

void CamShake::ReRenderIcon_Shake() { isShakeOption = Options::Instance().isShakeOption == 1; }

void BoxCamShake::ShakeShot(float delay, float duration, float magnitude) {
  if (CamShake::Instance()->isShakeOption)
    shake_.Run(*this, object->Get<Camera>(), delay, duration, magnitude);
}

}  // namespace drask
