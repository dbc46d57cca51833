#include "game/views/PortalCameraFlight.h"

#include "engine/object/Show.h"
#include "game/battle/Battles.h"
#include "game/sound/SoundManager.h"
#include "game/ui/CameraViews.h"
#include "game/ui/ScreenFade.h"
#include "game/views/ViewChanges.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kEnterPortalSeconds = 1, kLeavePortalSeconds = 2, kCloseSeconds = 1.5f;

// The flight to each kind of battle.
struct FlightRow {
  bool playsPortalSound = false;  // during the flight
  bool hasExitArch = false;  // the camera comes out of an arch; else it starts at its position in the battle
  float archSize = 1;        // of that arch
};
constexpr FlightRow RowOf(StageKind kind) {
  switch (kind) {
    case StageKind::Conquest:
    case StageKind::Siege:
      return {.playsPortalSound = true, .hasExitArch = true};
    case StageKind::Raid:
    case StageKind::Event:
      return {.hasExitArch = true, .archSize = 1.3f};
    default:
      return {};
  }
}

}  // namespace

void PortalCameraFlight::Fly(StageKind kind, std::function<void()> arrive) {
  if (!IsFlying()) flight_ = Start(Journey(kind, std::move(arrive)));
}

void PortalCameraFlight::Cancel() {
  if (!IsFlying()) return;
  Routines::Kill(flight_);
  Sound().efxSource3.Stop();
  Hide(exit);
  ScreenFade::Instance()->FadeIn(kEnterPortalSeconds);
}

Routine PortalCameraFlight::Journey(StageKind kind, std::function<void()> arrive) {
  const FlightRow flight = RowOf(kind);
  ScreenFade& fade = *ScreenFade::Instance();
  CameraViews& views = CameraViews::Instance();
  Sound().StopBGM();
  Sound().SbirdsStop();
  if (flight.playsPortalSound) Sound().SPlayPortal();
  fade.FadeOut(kEnterPortalSeconds / 2);
  if (entranceCameraAnchor)
    co_await views.ApproachPose(entranceCameraAnchor->Position(), entranceCameraAnchor->Rotation(),
                                kEnterPortalSeconds);
  else co_await Seconds(kEnterPortalSeconds);

  arrive();
  const Ref<Battle> battle = Battles::Instance().Running();
  fade.FadeIn(flight.hasExitArch ? kLeavePortalSeconds : kEnterPortalSeconds);
  if (flight.hasExitArch && exit && exitCameraAnchor) {
    if (flight.playsPortalSound) Sound().SPlayPortalArrived();
    exit->SetLocalScale(flight.archSize);
    Show(exit);
    co_await ComeOut();
    Sound().efxSource3.Stop();
  }
  while (fade.IsCovering()) co_await NextFrame();
  if (battle) battle->OnCameraArrived();
  if (flight.hasExitArch) co_await CloseExit(flight.archSize);
}

// From the exit, the camera moves to its position beside the army, which may walk on meanwhile.
Routine PortalCameraFlight::ComeOut() {
  Object& camera = *CameraViews::Instance().MainCamera->object;
  camera.SetPosition(exitCameraAnchor->Position());
  camera.SetRotation(exitCameraAnchor->Rotation());
  ViewChanges::Instance().TrackPartyWithCamera(kLeavePortalSeconds);
  co_await Seconds(kLeavePortalSeconds);
}

// The exit's arch shrinks and disappears. This ends early if the player leaves the battle, so that the next
// flight can start at once.
Routine PortalCameraFlight::CloseExit(float archSize) {
  if (!exit) co_return;
  for (float secondsLeft = kCloseSeconds; secondsLeft > 0 && Battles::Instance().Running();
       secondsLeft -= World::Current().clock.delta) {
    exit->SetLocalScale(std::max(0.01f, archSize * secondsLeft / kCloseSeconds));
    co_await NextFrame();
  }
  Hide(exit);
}

}  // namespace drask
