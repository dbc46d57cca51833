#include "game/views/PortalFlight.h"

#include "engine/object/Show.h"
#include "game/battle/Battles.h"
#include "game/sound/SoundManager.h"
#include "game/ui/CameraViews.h"
#include "game/ui/Curtain.h"
#include "game/views/ViewChanges.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kInSeconds = 1, kOutSeconds = 2, kCloseSeconds = 1.5f;

// How each kind of battle is reached.
struct FlightRow {
  bool hums = false;      // the portal is heard all the way
  bool comesOut = false;  // through an arch; else the camera is simply there
  float size = 1;         // of that arch
};
constexpr FlightRow RowOf(StageKind kind) {
  switch (kind) {
    case StageKind::Conquest:
    case StageKind::Siege:
      return {.hums = true, .comesOut = true};
    case StageKind::Raid:
    case StageKind::Event:
      return {.comesOut = true, .size = 1.3f};
    default:
      return {};
  }
}

}  // namespace

void PortalFlight::Fly(StageKind kind, std::function<void()> arrive) {
  if (!IsFlying()) run_ = Start(Journey(kind, std::move(arrive)));
}

void PortalFlight::Cancel() {
  if (!IsFlying()) return;
  Routines::Kill(run_);
  Sound().efxSource3.Stop();
  Hide(exit);
  Curtain::Instance()->Rise(kInSeconds);
}

Routine PortalFlight::Journey(StageKind kind, std::function<void()> arrive) {
  const FlightRow row = RowOf(kind);
  Curtain& curtain = *Curtain::Instance();
  CameraViews& views = CameraViews::Instance();
  Sound().StopBGM();
  Sound().SbirdsStop();
  if (row.hums) Sound().SPlayPortal();
  curtain.Fall(kInSeconds / 2);
  if (entrance) co_await views.ApproachPose(entrance->Position(), entrance->Rotation(), kInSeconds);
  else co_await Seconds(kInSeconds);

  arrive();
  const Ref<Battle> battle = Battles::Instance().Running();
  curtain.Rise(row.comesOut ? kOutSeconds : kInSeconds);
  if (row.comesOut && exit && exitEye) {
    if (row.hums) Sound().SPlayPortalArrived();
    exit->SetLocalScale(row.size);
    Show(exit);
    co_await ComeOut();
    Sound().efxSource3.Stop();
  }
  while (curtain.IsDown()) co_await NextFrame();
  if (battle) battle->Reached();
  if (row.comesOut) co_await CloseExit(row.size);
}

// The army walks on meanwhile, and the way ends beside it.
Routine PortalFlight::ComeOut() {
  Object& camera = *CameraViews::Instance().MainCamera->object;
  camera.SetPosition(exitEye->Position());
  camera.SetRotation(exitEye->Rotation());
  ViewChanges::Instance().TrackField(kOutSeconds);
  co_await Seconds(kOutSeconds);
}

// Gone with the battle: who has left it at once may fly again.
Routine PortalFlight::CloseExit(float size) {
  if (!exit) co_return;
  for (float left = kCloseSeconds; left > 0 && Battles::Instance().Running();
       left -= World::Current().clock.delta) {
    exit->SetLocalScale(std::max(0.01f, size * left / kCloseSeconds));
    co_await NextFrame();
  }
  Hide(exit);
}

}  // namespace drask
