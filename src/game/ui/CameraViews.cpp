#include "game/ui/CameraViews.h"

#include "game/core/Formations.h"
#include "game/core/GameConstants.h"
#include "game/core/GameFlow.h"
#include "game/ui/CamShake.h"
#include "game/ui/Hud.h"
#include "game/ui/InterfaceRoutine.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kCloseUpSeconds = 1.5f;

GameFlow& Flow() { return GameFlow::Instance(); }
Hud& TheHud() { return Hud::Instance(); }

// See Hud::CanvasDefaultUIAnim for the meaning of its switches.
void SetSwitch(const Ref<Animator>& animator, const char* name, bool isOn) {
  if (animator) animator->SetBool(name, isOn);
}

// A slot's position, and the camera's position and target relative to it. The unit in the slot appears in the
// middle of the screen, between the deck panel's lists and details.
struct SlotView {
  glm::vec3 position, cameraOffset, targetOffset;
};

std::optional<SlotView> ViewOfSlot(int slot) {
  constexpr int kFirstSoul = kHeroSlots + kTowerSlots;
  const Formations& troops = Formations::Instance();
  const Formation::UnitPositions& atCastle =
      troops.formations[std::clamp(troops.FormType, 0, kFormations - 1)].atCastle;
  if (slot < 0 || slot >= kFirstSoul + kSouls) return std::nullopt;
  const glm::vec3 position = slot < kHeroSlots   ? atCastle.heroes[slot]
                             : slot < kFirstSoul ? troops.towerPositions[slot - kHeroSlots]
                                                 : atCastle.souls[slot - kFirstSoul];
  // The slots on the castle's wall.
  if (slot < kFirstFieldSlot) return SlotView{position, {0, 5.6f, 9.4f}, {0, 1.1f, 0}};
  // Lanterns line the road. For a unit beside the road, the camera stands farther from the road than the
  // unit: no lantern is between them.
  constexpr float kLanternDistance = 8.6f;
  const bool isOnRoad = std::abs(position.x) < kLanternDistance;
  const float side = position.x < 0 ? -1.0f : 1.0f;
  // Far enough away to show the heads of riders and giants.
  if (slot < kHeroSlots) return SlotView{position, {side * (isOnRoad ? -1 : 3.6f), 4.8f, 11}, {0, 1.2f, 0}};
  if (slot < kFirstSoul) return SlotView{position, {side * 7, 9, 18}, {0, 1.6f, 0}};
  if (isOnRoad) return SlotView{position, {side * 4, 5, 12}, {0, 0.6f, 0}};
  return SlotView{position, {side * 12.5f, 6, 8}, {0, 1.2f, 0}};
}

}  // namespace

Object* CameraViews::AnchorAt(const Anchors& anchors, int level) {
  return anchors[level >= 0 && level < kCameraLevels ? level : kCameraLevels - 1];
}

void CameraViews::SetTarget(const Object* anchor) {
  if (!anchor) return;
  targetPosition = anchor->Position();
  targetRotation = anchor->Rotation();
}

void CameraViews::JumpTo(const Object* anchor) {
  SetTarget(anchor);
  if (!MainCamera) return;
  MainCamera->object->SetPosition(targetPosition);
  MainCamera->object->SetRotation(targetRotation);
}

void CameraViews::SetTownFov() {
  if (MainCamera) MainCamera->fieldOfView = GameConstants::DefaultFov * FovCo;
}

Routine CameraViews::Glide(Ref<Object> anchor, float seconds, bool startsNextFrame) {
  if (startsNextFrame) co_await NextFrame();
  SetTarget(anchor);
  co_await Approach(seconds);
}

// All glides but moveToTownStep share one target: a later glide also changes the target of running ones.
Routine CameraViews::Approach(float seconds) {
  if (!MainCamera) co_return;
  Object& camera = *MainCamera->object;
  for (float elapsed = 0; elapsed < seconds; elapsed += World::Current().clock.delta) {
    const float progress = elapsed / seconds;
    camera.SetPosition(glm::mix(camera.Position(), targetPosition, progress));
    camera.SetRotation(glm::slerp(camera.Rotation(), targetRotation, progress));
    co_await NextFrame();
  }
  camera.SetPosition(targetPosition);
  camera.SetRotation(targetRotation);
  co_await NextFrame();
}

Routine CameraViews::ApproachPose(glm::vec3 position, glm::quat rotation, float seconds) {
  targetPosition = position;
  targetRotation = rotation;
  co_await Approach(seconds);
}

// Unlike the other glides, this one ignores the shared target and always ends at the town.
Routine CameraViews::moveToTownStep() {
  SetTownFov();
  co_await NextFrame();
  if (!MainCamera || !TownBasicCam) co_return;
  Object& camera = *MainCamera->object;
  for (float elapsed = 0; elapsed < kCloseUpSeconds; elapsed += World::Current().clock.delta) {
    const float progress = elapsed / kCloseUpSeconds;
    camera.SetPosition(glm::mix(camera.Position(), TownBasicCam->Position(), progress));
    camera.SetRotation(glm::slerp(camera.Rotation(), TownBasicCam->Rotation(), progress));
    co_await NextFrame();
  }
  camera.SetPosition(TownBasicCam->Position());
  camera.SetRotation(TownBasicCam->Rotation());
  for (const Ref<Object>& object : hiddenInCloseUps) Show(object);
}

void CameraViews::GlideToTown() {
  SetSwitch(TheHud().CanvasDefaultUIAnim, "box", false);
  Routines::Kill(kCloseUpMovement);
  RunInterfaceRoutine(moveToTownStep(), kCloseUpMovement);
}

void CameraViews::moveToTownCam() {
  Routines::Kill(kCloseUpMovement);
  SetTownFov();
  JumpTo(TownBasicCam);
  for (const Ref<Object>& object : hiddenInCloseUps) Show(object);
}

void CameraViews::MoveToCastle(int level) {
  if (level != currentCastleCameraLv) return InitMoveToCastle(level);
  Flow().DefenseMode();
}

void CameraViews::InitMoveToCastle(int level) {
  currentCastleCameraLv = level;
  if (MainCamera) MainCamera->isOrthographic = false;
  RunInterfaceRoutine(Glide(CastleAnchor(level), kViewGlideSeconds, /*startsNextFrame=*/false));
  Flow().DefenseMode();
}

void CameraViews::moveToCastleDirect(int level) {
  if (MainCamera) MainCamera->isOrthographic = false;
  JumpTo(CastleAnchor(level));
}

void CameraViews::MoveToTargetCam(Object* target) {
  SetSwitch(TheHud().CanvasDefaultUIAnim, "box", true);
  SetSwitch(TheHud().CanvasDefaultUIAnim, "arrange", true);
  for (const Ref<Object>& object : hiddenInCloseUps) Hide(object);
  Routines::Kill(kCloseUpMovement);
  MoveToTargetCamBasic(target);
}

void CameraViews::MoveToTargetCamBasic(Object* target) {
  RunInterfaceRoutine(Glide(target, kCloseUpSeconds, /*startsNextFrame=*/true), kCloseUpMovement);
}

void CameraViews::MoveToArrangeCam(int slot) { RunInterfaceRoutine(moveToArrangeCam(slot)); }

Routine CameraViews::moveToArrangeCam(int slot) {
  if (const std::optional<SlotView> view = ViewOfSlot(slot)) {
    targetPosition = view->position + view->cameraOffset;
    targetRotation =
        glm::quatLookAtLH(glm::normalize(view->targetOffset - view->cameraOffset), glm::vec3(0, 1, 0));
  }
  co_await NextFrame();
  co_await Approach(1);
}

bool CameraViews::IsSlotHiddenByUnitAt(int slot, const glm::vec3& position) {
  // The strip between the slot and the camera, in which a unit hides the one in the slot.
  constexpr float kStripStart = 0.7f, kStripHalfWidth = 3;
  const std::optional<SlotView> view = ViewOfSlot(slot);
  if (!view || slot < kFirstFieldSlot) return false;  // a slot on the wall is above all units in front of it
  const glm::vec2 cameraOffset(view->cameraOffset.x, view->cameraOffset.z),
      unitOffset(position.x - view->position.x, position.z - view->position.z);
  const float cameraDistance = glm::length(cameraOffset),
              distanceAhead = glm::dot(unitOffset, cameraOffset) / cameraDistance;
  return distanceAhead > kStripStart && distanceAhead < cameraDistance &&
         glm::distance(unitOffset, cameraOffset * (distanceAhead / cameraDistance)) < kStripHalfWidth;
}

void CameraViews::StopTrackingTroop() {
  Routines::Kill("trackCoroutine");
  CamShake::Instance()->isCamShaking = false;
  CamShake::Instance()->StopShake();
}

}  // namespace drask
