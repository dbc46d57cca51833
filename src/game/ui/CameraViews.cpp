#include "game/ui/CameraViews.h"

#include "game/battle/modes/BattlePanels.h"
#include "game/battle/modes/Battles.h"
#include "game/battle/modes/SetGameOverUI.h"
#include "game/battle/modes/TdManager.h"
#include "game/battle/waves/EnemySpawner.h"
#include "game/battle/waves/NewcomerPanels.h"
#include "game/castle/CastleManager.h"
#include "game/core/GameConstants.h"
#include "game/core/GameFlow.h"
#include "game/core/Unlocks.h"
#include "game/roster/TroopLayout.h"
#include "game/roster/TroopManager.h"
#include "game/services/SoundManager.h"
#include "game/text/Lang.h"
#include "game/ui/CamShake.h"
#include "game/ui/Hud.h"
#include "game/ui/InterfaceRoutine.h"
#include "game/ui/ModeScreens.h"

namespace drask {

using namespace engine;

namespace {

const Tag kCloseUp = "moveToTargetCam";

constexpr float kViewSeconds = 0.5f, kCloseUpSeconds = 1.5f;
constexpr float kBattleFov = 38.2f, kWideFov = 48, kFlatSize = 28;

GameFlow& Flow() { return GameFlow::Instance(); }
Hud& TheHud() { return Hud::Instance(); }
ModeScreens& Screens() { return ModeScreens::Instance(); }
SoundManager& Sound() { return *SoundManager::Instance(); }
TroopManager& Troops() { return *TroopManager::Instance(); }

void Set(const Ref<Animator>& animator, const char* name, bool on) {
  if (animator) animator->SetBool(name, on);
}

void ShowUnits() {
  const TroopManager& troops = Troops();
  for (const Ref<Object>& container :
       {troops.TroopContainer, troops.CastleTroopContainer, troops.HeroContainer, troops.TowerContainer})
    Show(container);
}

void DestroyEnemies() {
  if (!EnemySpawner::Instance().EnemyContainer) return;
  for (Object* group : EnemySpawner::Instance().EnemyContainer->Children()) World::Current().Destroy(group);
}

// A place on the field, and how the camera stands to whoever fills it: in the middle, between the deck
// panel's lists and sheets.
struct SlotView {
  glm::vec3 place, eye, focus;
};

std::optional<SlotView> ViewOfSlot(int slot) {
  constexpr int kFirstSoul = kHeroSlots + kTowerSlots;
  const TroopManager& troops = Troops();
  const Formation::Side& home = troops.formations[std::clamp(troops.FormType, 0, 3)].home;
  if (slot < 0 || slot >= kFirstSoul + kSouls) return std::nullopt;
  constexpr int kOnTheWall = 4;
  if (slot < kOnTheWall) return SlotView{home.heroes[slot], {0, 5, 9}, {0, 0.4f, 0}};
  if (slot < kHeroSlots) return SlotView{home.heroes[slot], {-3, 4, 9}, {0, 0.4f, 0}};
  // Beside the road, from its far side: its lanterns would stand in the way.
  const glm::vec3 place =
      slot < kFirstSoul ? troops.towerPlaces[slot - kHeroSlots] : home.souls[slot - kFirstSoul];
  const float side = place.x < 0 ? -1.0f : 1.0f;
  if (slot < kFirstSoul) return SlotView{place, {side * 7, 9, 18}, {0, 1.6f, 0}};
  return SlotView{place, {side * 4, 5, 12}, {0, 0.6f, 0}};
}

void EnterTown() {
  Sound().StopBGM();
  Sound().PlayTownBGM();
  Sound().Sbirds();
  World::Current().clock.SetScale(1);
  Flow().isTownMode = true;
  ShowView(View::Town);
}

// What ends every battle when the town comes into view.
void LeaveBattles() {
  Hide(BattlePanels::Instance().GameOverUI);
  TheHud().ShowCanvases(true);
  DestroyEnemies();
}

}  // namespace

Object* CameraViews::At(const Anchors& anchors, int level) {
  return anchors[level >= 0 && level < kCameraLevels ? level : kCameraLevels - 1];
}

void CameraViews::Aim(const Object* anchor) {
  if (!anchor) return;
  targetPosition = anchor->Position();
  targetRotation = anchor->Rotation();
}

void CameraViews::Place(const Object* anchor) {
  Aim(anchor);
  if (!MainCamera) return;
  MainCamera->object->SetPosition(targetPosition);
  MainCamera->object->SetRotation(targetRotation);
}

void CameraViews::SetTownFov() {
  if (MainCamera) MainCamera->fieldOfView = GameConstants::DefaultFov * FovCo;
}

Routine CameraViews::Glide(Ref<Object> anchor, float seconds, bool waits) {
  if (waits) co_await NextFrame();
  Aim(anchor);
  co_await Approach(seconds);
}

// Every glide heads for the shared target: one that starts later takes the others with it.
Routine CameraViews::Approach(float seconds) {
  if (!MainCamera) co_return;
  Object& camera = *MainCamera->object;
  for (float elapsed = 0; elapsed < seconds; elapsed += World::Current().clock.delta) {
    const float share = elapsed / seconds;
    camera.SetPosition(glm::mix(camera.Position(), targetPosition, share));
    camera.SetRotation(glm::slerp(camera.Rotation(), targetRotation, share));
    co_await NextFrame();
  }
  camera.SetPosition(targetPosition);
  camera.SetRotation(targetRotation);
  co_await NextFrame();
}

// Unlike the others it keeps its own target, the town.
Routine CameraViews::moveToTownStep() {
  Show(TdManager::Instance()->TDpanelBtn, IsOpen(Feature::TownDefense));
  SetTownFov();
  co_await NextFrame();
  if (!MainCamera || !TownBasicCam) co_return;
  Object& camera = *MainCamera->object;
  for (float elapsed = 0; elapsed < kCloseUpSeconds; elapsed += World::Current().clock.delta) {
    const float share = elapsed / kCloseUpSeconds;
    camera.SetPosition(glm::mix(camera.Position(), TownBasicCam->Position(), share));
    camera.SetRotation(glm::slerp(camera.Rotation(), TownBasicCam->Rotation(), share));
    co_await NextFrame();
  }
  camera.SetPosition(TownBasicCam->Position());
  camera.SetRotation(TownBasicCam->Rotation());
  Show(Screens().EventSign);
}

void CameraViews::StepToTown() {
  Set(TheHud().CanvasDefaultUIAnim, "box", false);
  Routines::Kill(kCloseUp);
  RunWithInterface(moveToTownStep(), kCloseUp);
}

void CameraViews::moveToTownCam() {
  Routines::Kill(kCloseUp);
  SetTownFov();
  Place(TownBasicCam);
}

void CameraViews::MoveToTown() {
  ShowUnits();
  if (Battles::Instance().isTD()) {
    Show(Screens().HeroPosition);
    Show(TdManager::Instance()->TDpanel);
  }
  EnterTown();
  Flow().isCastleMode = false;
  for (Button* start : {TheHud().WaveStartBtn.Get(), Screens().InfinityStartBtn.Get()})
    if (start) start->SetInteractable(false);
  moveToTownCam();
  Battles::Instance().TownMode();
  LeaveBattles();
}

void CameraViews::MoveToTownDirect() {
  Show(TownPeople);
  EnterTown();
  ShowUnits();
  Place(TownBasicCam);
  SetTownFov();

  Battles::Instance().TownMode();
  Troops().frontTroopCase = 0;
  TroopLayout::Instance().convertingFrontTroops();
  Troops().ToggleHeroesScript(false);
  Troops().ToggleHeroBaseScript(false);
  LeaveBattles();
  Hide(Screens().RaidBossHealth, Screens().RaidTimeFrame);
}

void CameraViews::MoveToCastle(int level) {
  if (level != currentCastleCameraLv) return InitMoveToCastle(level);
  Battles::Instance().DefenseMode();
  Flow().isTownMode = false;
}

void CameraViews::InitMoveToCastle(int level) {
  currentCastleCameraLv = level;
  if (MainCamera) MainCamera->isOrthographic = false;
  RunWithInterface(Glide(CastleAnchor(level), kViewSeconds, false));
  Battles::Instance().DefenseMode();
  Flow().isTownMode = false;
}

void CameraViews::moveToCastleDirect(int level) {
  if (MainCamera) MainCamera->isOrthographic = false;
  Place(CastleAnchor(level));
}

void CameraViews::MoveToCastleForPanel(int level) {
  Sound().StopBGM();
  Sound().SbirdsStop();
  currentCastleCameraLv = level;
  RunWithInterface(Glide(CastleAnchor(level), kViewSeconds, false));
  ShowView(View::Castle);
  Flow().isTownMode = false;
  Sound().PlayArrangeBGM();
}

void CameraViews::MoveToCastleDirectForPanel(int level) {
  Routines::Kill(kCloseUp);
  ShowUnits();
  ShowView(View::Castle);
  TheHud().EnableStartButtons();

  Sound().StopBGM();
  Sound().SbirdsStop();
  currentCastleCameraLv = level;
  moveToCastleDirect(level);
  Flow().isTownMode = false;
  Flow().isCastleMode = true;
  if (Troops().TownGuardContainer && !Troops().TownGuardContainer->Children().empty()) {
    Troops().DespawnTownGuarder();
    Troops().DespawnTownHeroes();
  }
  Sound().PlayArrangeBGM();
}

void CameraViews::FightFinishMoveToCastle(int level) {
  viewType = 0;
  if (TheHud().ViewBtn1) TheHud().ViewBtn1->object->GetInChildren<Label>()->SetText(Lang::Get().view1());
  if (MainCamera) MainCamera->fieldOfView = kBattleFov;
  Sound().StopBGM();
  ShowView(View::Castle);
  TheHud().EnableStartButtons();
  if (EnemySpawner::Instance().EnemyLvText) EnemySpawner::Instance().EnemyLvText->SetText("0");
  moveToCastleDirect(level);
  Battles::Instance().DefenseMode();
  World::Current().clock.SetScale(1);
  Sound().PlayArrangeBGM();
  Troops().ResetHeroes();
  Troops().ResetTowers();
  for (Button* order : {TheHud().CommandGo.Get(), TheHud().CommandBack.Get()})
    if (order) order->SetInteractable(false);
  Flow().isCastleMode = true;
}

void CameraViews::WaveStartSettingUI() { MoveToFight(CastleManager::Instance()->castleCameraLevel); }

void CameraViews::MoveToFight(int level) {
  currentCastleCameraLv = level;
  ShowView(View::Battle);
  RunWithInterface(Glide(FightAnchor(level), kViewSeconds, true));
  Battles::Instance().DefenseMode();
}

void CameraViews::RepeatStartFunc() { Battles::Instance().RepeatStart(); }

void CameraViews::ViewChangeFunc(int variant) {
  const int level = CastleManager::Instance()->castleCameraLevel;
  if (MainCamera && variant >= 0 && variant <= 2) {
    MainCamera->isOrthographic = variant == 1;
    if (variant == 1) MainCamera->orthographicSize = kFlatSize;
    if (variant != 1) MainCamera->fieldOfView = variant == 2 ? kWideFov : kBattleFov;
  }
  switch (variant) {
    case 0:
      return Place(FightAnchor(level));
    case 1:
      return Place(At(FightZoomPos_2, level));
    case 2:
      return Place(At(FightZoomPos_3, level));
    default:
      return Place(nullptr);
  }
}

void CameraViews::ToggleView() {
  viewType = viewType == 0 ? 2 : 0;
  ViewChangeFunc(viewType);
  TheHud().ViewBtn1->object->GetInChildren<Label>()->SetText(viewType == 0 ? Lang::Get().view1()
                                                                           : Lang::Get().view2());
}

void CameraViews::MoveToTargetCam(Object* target) {
  Set(TheHud().CanvasDefaultUIAnim, "box", true);
  Set(TheHud().CanvasDefaultUIAnim, "arrange", true);
  Hide(Screens().EventSign, TdManager::Instance()->TDpanelBtn);
  Routines::Kill(kCloseUp);
  MoveToTargetCamBasic(target);
}

void CameraViews::MoveToTargetCamBasic(Object* target) {
  RunWithInterface(Glide(target, kCloseUpSeconds, true), kCloseUp);
}

void CameraViews::WaveEnemyZoomCam() {
  const int order = NewcomerPanels::Instance().enemyCamOrder;
  MoveToTargetCamBasic(order == 0 ? EnemyZoomPos0 : order == 1 ? EnemyZoomPosAir : BigEnemyZoomPos);
}

void CameraViews::MoveToArrangeCam(int slot) { RunWithInterface(moveToArrangeCam(slot)); }

Routine CameraViews::moveToArrangeCam(int slot) {
  co_await NextFrame();
  if (const std::optional<SlotView> view = ViewOfSlot(slot)) {
    targetPosition = view->place + view->eye;
    targetRotation = glm::quatLookAtLH(glm::normalize(view->focus - view->eye), glm::vec3(0, 1, 0));
  }
  co_await Approach(1);
}

void CameraViews::StopTrackingTroop() {
  Routines::Kill("trackCoroutine");
  CamShake::Instance()->isCamShaking = false;
  CamShake::Instance()->StopShake();
}

}  // namespace drask
