#include "game/views/ViewChanges.h"

#include "game/battle/Battles.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/waves/EnemySpawner.h"
#include "game/castle/CastleManager.h"
#include "game/core/GameFlow.h"
#include "game/modes/BattlePanels.h"
#include "game/modes/SetGameOverUI.h"
#include "game/roster/CastleDeck.h"
#include "game/roster/SideParties.h"
#include "game/roster/TroopLayout.h"
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"
#include "game/troops/CastleTroop.h"
#include "game/ui/Hud.h"
#include "game/ui/InterfaceRoutine.h"
#include "game/views/StartPanel.h"
#include "game/views/Views.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kWideFov = 48, kFlatSize = 28;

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

// What ends every battle when the town comes into view.
void LeaveBattles() {
  Hide(BattlePanels::Instance().GameOverUI);
  TheHud().ShowCanvases(true);
  DestroyEnemies();
}

}  // namespace

void ViewChanges::MoveToTown() {
  ShowUnits();
  EnterTown();
  StartPanel::Instance()->EnableStartButtons(false);
  moveToTownCam();
  Flow().TownMode();
  LeaveBattles();
}

void ViewChanges::MoveToTownDirect() {
  Show(TownPeople);
  EnterTown();
  ShowUnits();
  Place(TownBasicCam);
  SetTownFov();

  Flow().TownMode();
  TroopLayout::Instance().convertingFrontTroops();
  FieldUnits::Instance().ToggleHeroesScript(false);
  CastleTroop::Instance().ToggleHeroBaseScript(false);
  LeaveBattles();
}

void ViewChanges::MoveToCastleForPanel(int level) {
  Sound().StopBGM();
  currentCastleCameraLv = level;
  RunWithInterface(Glide(CastleAnchor(level), kViewSeconds, false));
  ShowView(View::Castle);
  Sound().PlayArrangeBGM();
}

void ViewChanges::MoveToCastleDirectForPanel(int level) {
  Routines::Kill(kCloseUp);
  ShowUnits();
  ShowView(View::Castle);
  StartPanel::Instance()->EnableStartButtons();

  Sound().StopBGM();
  currentCastleCameraLv = level;
  moveToCastleDirect(level);
  const Object* guards = FieldUnits::Instance().TownGuardContainer;
  if (guards && !guards->Children().empty()) {
    SideParties::Instance().DespawnTownGuarder();
    SideParties::Instance().DespawnTownHeroes();
  }
  Sound().PlayArrangeBGM();
}

void ViewChanges::FightFinishMoveToCastle(int level) {
  viewType = 0;
  if (TheHud().ViewBtn1) TheHud().ViewBtn1->object->GetInChildren<Label>()->SetText(Lang::Get().view1());
  if (MainCamera) MainCamera->fieldOfView = FovCo * kBattleFov;
  Sound().StopBGM();
  ShowView(View::Castle);
  StartPanel::Instance()->EnableStartButtons();
  if (EnemySpawner::Instance().EnemyLvText) EnemySpawner::Instance().EnemyLvText->SetText("0");
  moveToCastleDirect(level);
  Flow().DefenseMode();
  World::Current().clock.SetScale(1);
  Sound().PlayArrangeBGM();
  CastleDeck::Instance().ResetHeroes();
  CastleDeck::Instance().ResetTowers();
  for (Button* order : {TheHud().CommandGo.Get(), TheHud().CommandBack.Get()})
    if (order) order->SetInteractable(false);
}

void ViewChanges::WaveStartSettingUI() { MoveToFight(CastleManager::Instance()->castleCameraLevel); }

void ViewChanges::MoveToFight(int level) {
  currentCastleCameraLv = level;
  ShowView(View::Battle);
  RunWithInterface(Glide(FightAnchor(level), kViewSeconds, true));
  Flow().DefenseMode();
}

void ViewChanges::ViewChangeFunc(int variant) {
  const int level = CastleManager::Instance()->castleCameraLevel;
  if (MainCamera && variant >= 0 && variant <= 2) {
    MainCamera->isOrthographic = variant == 1;
    if (variant == 1) MainCamera->orthographicSize = kFlatSize;
    if (variant != 1) MainCamera->fieldOfView = FovCo * (variant == 2 ? kWideFov : kBattleFov);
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

void ViewChanges::ToggleView() {
  viewType = viewType == 0 ? 2 : 0;
  Routines::Kill(kCloseUp);  // one that has just begun would lead back to the other view
  ViewChangeFunc(viewType);
  TheHud().ViewBtn1->object->GetInChildren<Label>()->SetText(viewType == 0 ? Lang::Get().view1()
                                                                           : Lang::Get().view2());
}

}  // namespace drask
