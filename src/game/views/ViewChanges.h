// Changes between the views of castle, town and battle: the camera, the music, the units and the interface.
#pragma once

#include "engine/object/World.h"

namespace drask {

class ViewChanges {
 public:
  static ViewChanges& Instance() { return engine::World::Value<ViewChanges>(); }

  // `cameraLevel`: see CameraViews::kCameraLevels.
  void MoveToTown();                                 // from the castle, or after a battle in the town
  void MoveToTownDirect();                           // after a conquest, raid, event, siege or dungeon
  void MoveToCastleForPanel(int cameraLevel);        // the camera moves there
  void MoveToCastleDirectForPanel(int cameraLevel);  // the camera is there at once
  void FightFinishMoveToCastle(int cameraLevel);     // after a battle at the castle
  void WaveStartSettingUI();                         // MoveToFight with the castle's current camera level
  void MoveToFight(int cameraLevel);                 // to a battle at the castle
  // For battles away from the castle: the camera reaches the party after `arrivalSeconds`, and follows it
  // until CameraViews::StopTrackingTroop. Defined in FieldCamera.cpp.
  void TrackPartyWithCamera(float arrivalSeconds = 0);
  void ViewChangeFunc(int variant);  // the battle's camera: 0 near, 1 orthographic, 2 wide
  void ToggleView();                 // switches the battle's camera between near and wide

 private:
  engine::Routine FollowParty(float arrivalSeconds);
};

}  // namespace drask
