// The main camera's position in each view (castle, town and battle), and the parts of the world that each
// view shows.
#pragma once

#include "engine/look/Camera.h"
#include "engine/object/World.h"
#include "engine/ui/Signal.h"
#include "game/core/GameFlow.h"
#include "game/ui/SceneRefs.h"

namespace drask {

class CameraViews : public SceneRefs<CameraViews> {
 public:
  static CameraViews& Instance() { return engine::World::Value<CameraViews>(); }

  static constexpr int kCameraLevels = 7;  // the castle's height decides how far back the camera stands
  using Anchors = std::array<engine::Ref<engine::Object>, kCameraLevels>;

  // Move the camera, gliding or at once. `level`: 0 to kCameraLevels - 1.
  void MoveToCastle(int level);                       // glides, if the level is a new one
  void InitMoveToCastle(int level);                   // always glides
  void moveToTownCam();                               // at once
  void GlideToTown();                                 // glides back after a close-up
  void moveToCastleDirect(int level);                 // at once
  void MoveToTargetCam(engine::Object* target);       // a close-up in the town
  void MoveToTargetCamBasic(engine::Object* target);  // to a new enemy or back; the interface stays
  void MoveToArrangeCam(int slot);  // 0 to 7 heroes, 8 to 10 towers, 11 to 14 souls, in the chosen formation
  // Whether a unit at `position` stands between the camera and the slot's unit.
  static bool IsSlotHiddenByUnitAt(int slot, const glm::vec3& position);
  void StopTrackingTroop();  // ends ViewChanges::TrackPartyWithCamera and CamShake::ShakeShot
  // ApproachPose and Glide move the camera gradually, JumpTo at once. A null anchor stands for the last
  // target.
  engine::Routine ApproachPose(glm::vec3 position, glm::quat rotation, float seconds);
  void JumpTo(const engine::Object* anchor);
  engine::Routine Glide(engine::Ref<engine::Object> anchor, float seconds, bool startsNextFrame);
  void SetTownFov();
  // The tag of the routines that move the camera to a close-up or a new enemy, and back.
  static inline const engine::Tag kCloseUpMovement{"moveToTargetCam"};
  static constexpr float kViewGlideSeconds = 0.5f, kBattleFov = 38.2f;

  static engine::Object* AnchorAt(const Anchors& anchors, int level);
  engine::Object* CastleAnchor(int level) const { return AnchorAt(CastleZoomPos, level); }
  engine::Object* FightAnchor(int level) const {
    return AnchorAt(viewType == 2 ? FightZoomPos_3 : FightZoomPos, level);
  }

  engine::Signal<View> onShown;  // called after the interface has changed to the view
  int currentCastleCameraLv = 0;
  int viewType = 0;  // the player's choice for battles: 0 near, 2 wide; 1, orthographic, can't be chosen
  float FovCo = 1;   // widens the view in windows that are taller than 16:9
  glm::vec3 targetPosition{0};
  glm::quat targetRotation{1, 0, 0, 0};

  // The scene sets each SceneRef. Its name is only for the report of missing references.
  SceneRef<engine::Camera> MainCamera{this, "MainCamera"};
  // For the castle view; for battles: near, orthographic and wide.
  Anchors CastleZoomPos, FightZoomPos, FightZoomPos_2, FightZoomPos_3;
  // The town's camera, then those that present a new enemy or boss, by its size and whether it flies.
  SceneRef<engine::Object> TownBasicCam{this, "TownBasicCam"}, EnemyZoomPos0{this, "EnemyZoomPos0"},
      EnemyZoomPosAir{this, "EnemyZoomPosAir"}, BigEnemyZoomPos{this, "BigEnemyZoomPos"},
      KingEnemyZoomPos{this, "KingEnemyZoomPos"}, KingEnemyZoomPosAir{this, "KingEnemyZoomPosAir"},
      RaidEnemyZoomPos{this, "RaidEnemyZoomPos"};

  // Parts of the world that the views show or hide. `ground_town` is the landscape around the castle and the
  // town, `gCastleContainer` the castle itself.
  SceneRef<engine::Object> TownTotal{this, "TownTotal"}, ground_town{this, "ground_town"},
      CastleTotal{this, "CastleTotal"}, gCastleContainer{this, "gCastleContainer"},
      TownPeople{this, "TownPeople"};
  std::vector<engine::Ref<engine::Object>> hiddenInCloseUps;  // signs that would cover a building

 private:
  void SetTarget(const engine::Object* anchor);
  engine::Routine Approach(float seconds);
  engine::Routine moveToArrangeCam(int slot);
  engine::Routine moveToTownStep();
};

}  // namespace drask
