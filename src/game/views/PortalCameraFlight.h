// The camera's flight to another land: into the town's portal, and out where the battle takes place.
#pragma once

#include "engine/object/World.h"
#include "game/stages/StageId.h"

namespace drask {

class PortalCameraFlight : public engine::Component {
 public:
  static PortalCameraFlight* Instance() {
    return engine::World::Single<PortalCameraFlight>("PortalCameraFlight");
  }

  // Set by the scene.
  // Where the camera enters the town's portal, and where it comes out in the other land.
  const engine::Object *entranceCameraAnchor = nullptr, *exitCameraAnchor = nullptr;
  engine::Object* exit = nullptr;  // the arch that opens in the other land
  // The town's portal, and the camera's position in front of it while the portal's panel is open.
  engine::Object *portal = nullptr, *portalCameraAnchor = nullptr;

  // Calls `arrive`, which prepares a battle, while the screen is dark, and Battle::OnCameraArrived when the
  // camera has come out.
  void Fly(StageKind kind, std::function<void()> arrive);
  bool IsFlying() const { return flight_.IsRunning(); }
  void Cancel();  // called when the scene restarts: `arrive` isn't called any more

 private:
  engine::Routine Journey(StageKind kind, std::function<void()> arrive);
  engine::Routine ComeOut();
  engine::Routine CloseExit(float archSize);

  engine::RoutineHandle flight_;
};

}  // namespace drask
