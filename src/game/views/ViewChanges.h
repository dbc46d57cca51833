// From one view to another, castle, town or battle: the camera, the music, who stands on the field, and what
// of the interface shows.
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
  void ViewChangeFunc(int variant);  // 0 near, 1 flat, 2 wide
  void ToggleView();

 private:
  engine::Routine FollowParty(float arrival);
};

}  // namespace drask
