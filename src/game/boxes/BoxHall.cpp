#include "game/boxes/BoxHall.h"

#include "engine/animation/Tween.h"
#include "engine/object/Show.h"
#include "engine/object/World.h"
#include "game/battle/defenders/HeroInfo.h"
#include "game/core/Roster.h"
#include "game/sound/SoundManager.h"
#include "game/ui/CamShake.h"
#include "game/ui/CameraViews.h"
#include "game/ui/Hud.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kCameraMoveSeconds = 2;
constexpr float kLidAngle = -112;                                           // degrees
constexpr float kDimLight = 0.22f, kFlashLight = 2.2f, kOpenLight = 0.85f;  // values of Camera::lightFactor
constexpr float kLightPace = 3.5f;  // speed at which the light changes, per second
const Tag kLids = "box lids";

// How the camera shakes while a box rattles: sooner and harder for legendary boxes and for item boxes.
struct BoxShake {
  float delay, seconds, strength;
  float boxMovement;  // factor on the movement of the box
};
constexpr BoxShake kWeakShake{1.6f, 0.2f, 0.05f, 1}, kStrongShake{1, 0.3f, 0.1f, 1.7f};

// Moves the camera to the anchor, quickly at first, then slower.
Routine MoveCamera(Ref<Object> camera, Ref<Object> anchor) {
  const glm::vec3 from = camera->Position();
  const glm::quat fromRotation = camera->Rotation();
  for (float elapsed = 0; elapsed < kCameraMoveSeconds; elapsed += World::Current().clock.delta) {
    const float progress = Eased(Ease::Out, elapsed / kCameraMoveSeconds);
    camera->SetPosition(glm::mix(from, anchor->Position(), progress));
    camera->SetRotation(glm::slerp(fromRotation, anchor->Rotation(), progress));
    co_await NextFrame();
  }
  camera->SetPosition(anchor->Position());
  camera->SetRotation(anchor->Rotation());
}

// The lid jumps more and more, until the routine is killed.
Routine RattleChest(Ref<Object> body, Ref<Object> lid, float strength) {
  for (float strengthFactor = 0.35f;; strengthFactor = std::min(strengthFactor + 0.14f, 1.0f)) {
    const float force = strengthFactor * strength;
    Routines::Run(TurnTo(lid, {-16 * force, 0, 0}, 0.06f), {.tag = kLids});
    co_await TurnTo(body, {0, 0, 4 * force}, 0.05f);
    Routines::Run(TurnTo(lid, {0, 0, 0}, 0.07f), {.tag = kLids});
    co_await TurnTo(body, {0, 0, -4 * force}, 0.07f);
    co_await TurnTo(body, {0, 0, 0}, 0.05f);
    co_await Seconds(0.24f * (1.2f - strengthFactor));
  }
}

void PlayAt(const Ref<Particles>& effect, const glm::vec3& position) {
  if (!effect) return;
  effect->object->SetPosition(position);
  effect->Play();
}

void SetPitch(const Ref<Object>& object, float degrees) {
  if (object) object->SetLocalRotation(glm::angleAxis(glm::radians(degrees), glm::vec3(1, 0, 0)));
}

}  // namespace

void BoxHall::Enter() {
  if (!camera || IsOpen()) return;
  camera->SetEnabled(true);
  if (room) room->SetActive(true);
  CameraViews& views = CameraViews::Instance();
  Hud& hud = Hud::Instance();
  if (views.MainCamera) views.MainCamera->SetEnabled(false);
  for (Canvas* canvas : {hud.CanvasDefaultUI.Get(), hud.HPBarCanvas.Get()})
    if (canvas) canvas->SetEnabled(false);
}

void BoxHall::Leave() {
  if (!IsOpen()) return;
  Routines::Kill(cameraMovement_);
  CloseLids();
  ShowHero({}, -1);
  camera->lightFactor = 1;
  camera->SetEnabled(false);
  if (room) room->SetActive(false);
  CameraViews& views = CameraViews::Instance();
  Hud& hud = Hud::Instance();
  if (views.MainCamera) views.MainCamera->SetEnabled(true);
  for (Canvas* canvas : {hud.CanvasDefaultUI.Get(), hud.HPBarCanvas.Get()})
    if (canvas) canvas->SetEnabled(true);
}

void BoxHall::MoveBoxCamera(const Ref<Object>& anchor, bool atOnce) {
  if (!camera || !anchor) return;
  Routines::Kill(cameraMovement_);
  if (!atOnce) return Routines::Replace(cameraMovement_, MoveCamera(camera->object, anchor));
  camera->object->SetPosition(anchor->Position());
  camera->object->SetRotation(anchor->Rotation());
}

void BoxHall::LookAtBoxes() { MoveBoxCamera(overview); }
void BoxHall::LookAtBox(int kind, bool leavesSpaceForResults) {
  MoveBoxCamera(leavesSpaceForResults ? chests[kind].viewWithSpaceForResults : chests[kind].view);
}
void BoxHall::LookAtPedestal() { MoveBoxCamera(pedestalView, true); }

void BoxHall::Rattle(int kind) {
  CloseLids();
  const Chest& chest = chests[kind];
  const BoxShake& shake = kind < kLegendBox ? kWeakShake : kStrongShake;
  if (chest.body && chest.lid)
    Routines::Replace(rattle_, RattleChest(chest.body, chest.lid, shake.boxMovement));
  Show(chest.glow);
  if (chest.raysOfLight) chest.raysOfLight->Play();
  targetLightFactor_ = kDimLight;
  if (camera) BoxCamShake::Instance()->ShakeShot(shake.delay, shake.seconds, shake.strength);
}

void BoxHall::OpenLid(int kind, int rareness) {
  CloseLids();
  const Chest& chest = chests[kind];
  if (!chest.lid) return;
  Routines::Run(TurnTo(chest.lid, {kLidAngle, 0, 0}, 0.35f, Ease::Back), {.tag = kLids});
  Show(chest.glow);
  PlayAt(bursts[std::clamp(rareness, 0, 3)], chest.body->Position() + glm::vec3(0, 0.9f, 0));
  if (camera) camera->lightFactor = kFlashLight;
  targetLightFactor_ = kOpenLight;
}

void BoxHall::CloseLids() {
  Routines::Kill(rattle_);
  Routines::Kill(kLids);
  for (const Chest& chest : chests) {
    SetPitch(chest.lid, 0);
    SetPitch(chest.body, 0);
    Hide(chest.glow);
    if (chest.raysOfLight) chest.raysOfLight->Stop();
  }
  targetLightFactor_ = 1;
}

void BoxHall::ShowHero(const Ref<Object>& parent, int hero) {
  if (hero_) World::Current().Destroy(hero_);
  hero_ = {};
  if (!parent || hero < 0 || !buildHero) return;
  hero_ = parent->AddChild("Hero");
  buildHero(*hero_, hero);
}

void BoxHall::ShowHeroBeside(int kind, int hero) { ShowHero(chests[kind].heroAnchor, hero); }

void BoxHall::PlayRevealEffect(int kind, int rareness) {
  const Ref<Object>& heroAnchor = chests[kind].heroAnchor;
  if (!heroAnchor) return;
  PlayAt(revealEffects[std::clamp(rareness, 0, 3)], heroAnchor->Position());
  if (rareness >= 2 && camera) BoxCamShake::Instance()->ShakeShot(0, 0.25f, 0.07f);
}

void BoxHall::ShowHeroOnPedestal(int hero, int star) {
  if (hero == heroOnPedestal_ && hero_ && star == starOnPedestal_) return;
  ShowHero(pedestal, hero);
  heroOnPedestal_ = hero;
  starOnPedestal_ = star;
  if (hero >= 0 && hero_) HeroInfo::ShowStarGlow(*hero_, Roster::Instance().heroDatas[hero].rareness, star);
}

void BoxHall::Celebrate(int rareness) {
  if (pedestal) PlayAt(bursts[std::clamp(rareness, 0, 3)], pedestal->Position() + glm::vec3(0, 0.4f, 0));
}

void BoxHall::OnFrame() {
  if (!IsOpen()) return;
  const float fraction = std::min(World::Current().clock.realDelta * kLightPace, 1.0f);
  camera->lightFactor += (targetLightFactor_ - camera->lightFactor) * fraction;
}

}  // namespace drask
