// Changes between the views of castle, town and battle: the camera, the music, the units and the interface.
#pragma once

#include "engine/object/World.h"

namespace drask {

class ViewChanges {
 public:
  static ViewChanges& Instance() { return engine::World::Value<ViewChanges>(); }

  void MoveToTown();
  void MoveToTownDirect();
  void MoveToCastleForPanel(int level);
  void MoveToCastleDirectForPanel(int level);
  void FightFinishMoveToCastle(int level);
  void WaveStartSettingUI();
  void MoveToFight(int level);
  // The camera follows the party, away from the castle, until StopTrackingTroop. It arrives after `seconds`.
  void TrackField(float seconds = 0);
  void ViewChangeFunc(int variant);  // 0 near, 1 orthographic, 2 wide
  void ToggleView();

 private:
  engine::Routine FollowParty(float arrivalSeconds);
};

}  // namespace drask
