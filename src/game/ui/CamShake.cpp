#include "game/ui/CamShake.h"

#include "engine/look/Camera.h"
#include "game/core/Options.h"
#include "game/ui/CameraViews.h"

namespace drask {

using namespace engine;

namespace {

glm::vec3 InSphere(Random& random) {
  glm::vec3 point;
  do point = {random.Float(-1, 1), random.Float(-1, 1), random.Float(-1, 1)};
  while (glm::dot(point, point) > 1);
  return point;
}

Routine Tremble(Ref<Camera> camera, float delay, float duration, float magnitude) {
  if (delay > 0) co_await Seconds(delay);
  World& world = World::Current();
  for (float timer = 0; camera && timer <= duration; timer += world.clock.delta) {
    camera->tremble = InSphere(world.random) * magnitude;
    co_await NextFrame();
  }
  if (camera) camera->tremble = glm::vec3(0);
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
  if (isShakeOption && !isCamShaking)
    shot_.Run(*this, CameraViews::Instance().MainCamera, 0, duration, magnitude);
}

void CamShake::ShakeGameOverShot(float duration, float magnitude) {
  if (isShakeOption) gameOver_.Run(*this, CameraViews::Instance().MainCamera, 0, duration, magnitude);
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
