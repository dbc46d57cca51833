// Shakes the camera when something heavy strikes, when a boss or a giant dies, when the castle has few hit
// points left, and when the castle falls. The player can switch all shakes off.
#pragma once

#include "engine/object/World.h"

namespace engine {
class Camera;
class Label;
}  // namespace engine

namespace drask {

// One kind of shake. Run does nothing if the last shake still runs, or began only a moment ago.
class Shake {
 public:
  void Run(engine::Component& owner, engine::Camera* camera, float delay, float duration, float magnitude);
  void Stop();
  bool IsRunning() const { return routine_.IsRunning(); }

 private:
  engine::Ref<engine::Camera> camera_;
  engine::RoutineHandle routine_;
};

class CamShake : public engine::Component {
 public:
  static CamShake* Instance() { return engine::World::Single<CamShake>("CamShake"); }

  bool isShakeOption = true;
  bool isCamShaking = false;  // true in conquests and sieges: ShakeShot does nothing
  engine::Ref<engine::Label> ShakeOnOffText;

  void ShakeShot(float duration, float magnitude);          // for all but the castle's fall
  void ShakeGameOverShot(float duration, float magnitude);  // when the castle falls
  void StopShake() { shotShake_.Stop(); }
  void StopGameOverShake() { gameOverShake_.Stop(); }

  void ShakeToggle();
  void ReRenderIcon_Shake();  // reads from Options whether the player allows shakes

  void OnStart() override { ReRenderIcon_Shake(); }

 private:
  Shake shotShake_, gameOverShake_;
};

// A component of the box screen's camera that shakes it.
class BoxCamShake : public engine::Component {
 public:
  static BoxCamShake* Instance() { return engine::World::Single<BoxCamShake>("BoxCamShake"); }
  void ShakeShot(float delay, float duration, float magnitude);

 private:
  Shake shake_;
};

}  // namespace drask
