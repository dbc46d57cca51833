#include "game/views/ViewChanges.h"

#include "game/battle/Battles.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/waves/EnemySpawner.h"
#include "game/castle/CastleManager.h"
#include "game/core/GameFlow.h"
#include "game/modes/BattlePanels.h"   // upwards: the panel of a defeat
#include "game/modes/SetGameOverUI.h"  // upwards: the panel of a defeat
#include "game/roster/CastleDeck.h"
#include "game/roster/SideParties.h"
#include "game/roster/TroopLayout.h"
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"
#include "game/troops/CastleTroop.h"
#include "game/ui/CameraViews.h"
#include "game/ui/Hud.h"
#include "game/ui/InterfaceRoutine.h"
#include "game/views/StartPanel.h"
#include "game/views/Views.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kWideFov = 48, kOrthographicSize = 28;

GameFlow& Flow() { return GameFlow::Instance(); }
Hud& TheHud() { return Hud::Instance(); }

void ShowUnits() {
  const FieldUnits& units = FieldUnits::Instance();
  for (const Ref<Object>& container :
       {units.TroopContainer, units.CastleTroopContainer, units.HeroContainer, units.TowerContainer})
    Show(container);
}

void DestroyEnemies() {
  if (!EnemySpawner::Instance().EnemyContainer) return;
  for (Object* group : EnemySpawner::Instance().EnemyContainer->Children()) World::Current().Destroy(group);
}

void EnterTown() {
  Sound().StopBGM();
  Sound().PlayTownBGM();
  Sound().Sbirds();
  World::Current().clock.SetScale(1);
  ShowView(View::Town);
}

// Removes what a battle leaves behind, when the town comes into view.
void CleanUpAfterBattle() {
  Hide(BattlePanels::Instance().GameOverUI);
  TheHud().ShowCanvases(true);
  DestroyEnemies();
}

}  // namespace

void ViewChanges::MoveToTown() {
  ShowUnits();
  EnterTown();
  StartPanel::Instance()->EnableStartButtons(false);
  CameraViews::Instance().moveToTownCam();
  Flow().TownMode();
  CleanUpAfterBattle();
}

void ViewChanges::MoveToTownDirect() {
  CameraViews& cameras = CameraViews::Instance();
  Show(cameras.TownPeople);
  EnterTown();
  ShowUnits();
  cameras.JumpTo(cameras.TownBasicCam);
  cameras.SetTownFov();

  Flow().TownMode();
  TroopLayout::Instance().convertingFrontTroops();
  // After the battle, the units neither move nor fight.
  FieldUnits::Instance().ToggleHeroesScript(false);
  CastleTroop::Instance().ToggleHeroBaseScript(false);
  CleanUpAfterBattle();
}

void ViewChanges::MoveToCastleForPanel(int cameraLevel) {
  CameraViews& cameras = CameraViews::Instance();
  Sound().StopBGM();
  cameras.currentCastleCameraLv = cameraLevel;
  RunInterfaceRoutine(cameras.Glide(cameras.CastleAnchor(cameraLevel), CameraViews::kViewGlideSeconds,
                                    /*startsNextFrame=*/false));
  ShowView(View::Castle);
  Sound().PlayArrangeBGM();
}

void ViewChanges::MoveToCastleDirectForPanel(int cameraLevel) {
  CameraViews& cameras = CameraViews::Instance();
  Routines::Kill(CameraViews::kCloseUpMovement);
  ShowUnits();
  ShowView(View::Castle);
  StartPanel::Instance()->EnableStartButtons();

  Sound().StopBGM();
  cameras.currentCastleCameraLv = cameraLevel;
  cameras.moveToCastleDirect(cameraLevel);
  const Object* guards = FieldUnits::Instance().TownGuardContainer;
  if (guards && !guards->Children().empty()) {
    SideParties::Instance().DespawnTownGuarder();
    SideParties::Instance().DespawnTownHeroes();
  }
  Sound().PlayArrangeBGM();
}

void ViewChanges::FightFinishMoveToCastle(int cameraLevel) {
  CameraViews& cameras = CameraViews::Instance();
  cameras.viewType = 0;
  if (TheHud().ViewBtn1) TheHud().ViewBtn1->object->GetInChildren<Label>()->SetText(Lang::Get().view1());
  if (cameras.MainCamera) cameras.MainCamera->fieldOfView = cameras.FovCo * CameraViews::kBattleFov;
  Sound().StopBGM();
  ShowView(View::Castle);
  StartPanel::Instance()->EnableStartButtons();
  if (EnemySpawner::Instance().EnemyLvText) EnemySpawner::Instance().EnemyLvText->SetText("0");
  cameras.moveToCastleDirect(cameraLevel);
  Flow().DefenseMode();
  World::Current().clock.SetScale(1);
  Sound().PlayArrangeBGM();
  CastleDeck::Instance().ResetHeroes();
  CastleDeck::Instance().ResetTowers();
  for (Button* orderButton : {TheHud().CommandGo.Get(), TheHud().CommandBack.Get()})
    if (orderButton) orderButton->SetInteractable(false);
}

void ViewChanges::WaveStartSettingUI() { MoveToFight(CastleManager::Instance()->castleCameraLevel); }

void ViewChanges::MoveToFight(int cameraLevel) {
  CameraViews& cameras = CameraViews::Instance();
  cameras.currentCastleCameraLv = cameraLevel;
  ShowView(View::Battle);
  RunInterfaceRoutine(cameras.Glide(cameras.FightAnchor(cameraLevel), CameraViews::kViewGlideSeconds,
                                    /*startsNextFrame=*/true));
  Flow().DefenseMode();
}

void ViewChanges::ViewChangeFunc(int variant) {
  CameraViews& cameras = CameraViews::Instance();
  const int cameraLevel = CastleManager::Instance()->castleCameraLevel;
  if (Camera* camera = cameras.MainCamera; camera && variant >= 0 && variant <= 2) {
    camera->isOrthographic = variant == 1;
    if (variant == 1) camera->orthographicSize = kOrthographicSize;
    if (variant != 1)
      camera->fieldOfView = cameras.FovCo * (variant == 2 ? kWideFov : CameraViews::kBattleFov);
  }
  switch (variant) {
    case 0:
      return cameras.JumpTo(cameras.FightAnchor(cameraLevel));
    case 1:
      return cameras.JumpTo(cameras.AnchorAt(cameras.FightZoomPos_2, cameraLevel));
    case 2:
      return cameras.JumpTo(cameras.AnchorAt(cameras.FightZoomPos_3, cameraLevel));
    default:
      return cameras.JumpTo(nullptr);  // to the last target
  }
}

void ViewChanges::ToggleView() {
  CameraViews& cameras = CameraViews::Instance();
  cameras.viewType = cameras.viewType == 0 ? 2 : 0;
  // A close-up that still waits for its first frame (see CameraViews::Glide) would move the camera away from
  // the chosen view.
  Routines::Kill(CameraViews::kCloseUpMovement);
  ViewChangeFunc(cameras.viewType);
  TheHud().ViewBtn1->object->GetInChildren<Label>()->SetText(cameras.viewType == 0 ? Lang::Get().view1()
                                                                                   : Lang::Get().view2());
}

}  // namespace drask
