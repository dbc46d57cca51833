#include "game/ui/CamShake.h"

#include "engine/look/Camera.h"
#include "game/core/Options.h"
#include "game/ui/CameraViews.h"

namespace drask {

using namespace engine;

namespace {

// The camera's offset at this time after a hit of strength 1: first up and down, then from side to side. A
// jump in each frame, or more than three swings in two seconds, would flicker, which can harm the player.
glm::vec3 ShakeOffsetAt(float seconds) {
  constexpr float kSwingSpeed = 9, kTurnSpeed = 2;  // radians a second
  return std::sin(kSwingSpeed * seconds) *
         glm::vec3(std::sin(kTurnSpeed * seconds), std::cos(kTurnSpeed * seconds), 0);
}

Routine ShakeCamera(Ref<Camera> camera, float delay, float duration, float magnitude) {
  constexpr float kFadeOut = 0.2f;      // seconds
  constexpr float kMinInterval = 0.7f;  // between the starts of two shakes
  if (delay > 0) co_await Seconds(delay);
  const Clock& clock = World::Current().clock;
  // The camera doesn't shake faster at a higher play speed, and stands still during a pause.
  const auto elapsed = [&clock] { return std::min(clock.delta, clock.realDelta); };
  float shakeTime = 0;
  for (float timer = 0; camera && timer <= duration; timer += clock.delta) {
    camera->shakeOffset =
        ShakeOffsetAt(shakeTime) * magnitude * std::min((duration - timer) / kFadeOut, 1.0f);
    co_await NextFrame();
    shakeTime += elapsed();
  }
  if (camera) camera->shakeOffset = glm::vec3(0);
  for (; shakeTime < kMinInterval; shakeTime += elapsed())
    co_await NextFrame();  // else many meteors would shake the camera all the time
}

}  // namespace

void Shake::Run(Component& owner, Camera* camera, float delay, float duration, float magnitude) {
  if (IsRunning() || !camera) return;
  camera_ = camera;
  routine_ = owner.Start(ShakeCamera(camera, delay, duration, magnitude));
}

void Shake::Stop() {
  Routines::Kill(routine_);
  if (camera_) camera_->shakeOffset = glm::vec3(0);
}

void CamShake::ShakeShot(float duration, float magnitude) {
  if (isShakeOption && !isCamShaking && !gameOverShake_.IsRunning())
    shotShake_.Run(*this, CameraViews::Instance().MainCamera, 0, duration, magnitude);
}

void CamShake::ShakeGameOverShot(float duration, float magnitude) {
  if (!isShakeOption) return;
  StopShake();
  gameOverShake_.Run(*this, CameraViews::Instance().MainCamera, 0, duration, magnitude);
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
