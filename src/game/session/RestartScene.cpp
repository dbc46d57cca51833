// The same scene with another save record, or with all placements reset.
#include "game/battle/Battles.h"
#include "game/battle/defenders/CombatPower.h"
#include "game/battle/defenders/TroopOrders.h"
#include "game/battle/waves/EnemySpawner.h"
#include "game/boxes/BoxManager.h"
#include "game/castle/CastleManager.h"
#include "game/core/Levels.h"
#include "game/core/News.h"
#include "game/intro/TutorialManager.h"
#include "game/market/MithrilGift.h"
#include "game/quests/QuestManager.h"
#include "game/roster/TroopManager.h"
#include "game/session/GameManager.h"
#include "game/session/UIManager.h"
#include "game/skills/SkillController.h"
#include "game/text/Lang.h"
#include "game/town/AdEnergyHandler.h"
#include "game/troops/TroopUpgrades.h"
#include "game/ui/Panel.h"
#include "game/views/PortalFlight.h"
#include "game/views/StartPanel.h"

namespace drask {

using namespace engine;

namespace {

UIManager& Ui() { return *UIManager::Instance(); }
CastleManager& Castle() { return *CastleManager::Instance(); }

}  // namespace

void GameManager::RestartScene() {
  StartPanel::Instance()->OfferFirst();
  MithrilGift::Instance()->Withdraw();
  RebuildScene();
  AdEnergyHandler::Instance()->Reload();
  QuestManager::Instance()->Begin();
  UIManager& ui = Ui();
  ui.ShowWhatIsOpen();
  ui.InitOptionPanel();
  SkillController::Instance()->CheckPassiveSkill();
  CombatPower::Instance().PostCalCombatPowFTroop();
  ui.PopOkPanel(Lang::Get().RestoreCompletePopTitle(), Lang::Get().RestoreCompletePopContent());
  TutorialManager::Instance()->BeginAnew();
}

void GameManager::RestartScene2() {
  RebuildScene();
  CombatPower::Instance().PostCalCombatPowFTroop();
  Ui().PopOkPanel(Lang::Get().ResetDeckCompleteTitle(), Lang::Get().ResetDeckCompleteContent());
}

void GameManager::RebuildScene() {
  UIManager& ui = Ui();
  Castle().InitCastle(Levels::Instance().castleLevel);
  Initialize();
  Levels::Instance().EarnExp(0);
  ui.InitUserLevel();
  TroopUpgrades::Instance().UpgradeCostInit();
  ui.InitStatPoint();
  ui.UpdateDifficultySlider();

  PanelStack::Instance()->CloseAll();
  World::Current().clock.SetScale(1);  // which panels may have stopped
  PortalFlight::Instance()->Cancel();
  ui.MoveToCastleDirectForPanel(Castle().castleCameraLevel);

  Battles::Instance().Discard();
  EnemySpawner::Instance().numOfSpawn = 0;

  Castle().calculateCastleStat();
  Castle().ResetHpMp();
  RespawnUnits();

  BoxManager::Instance()->isOpening = false;
  News::Instance().boxes.Call();
}

void GameManager::RespawnUnits() {
  TroopManager& troops = *TroopManager::Instance();
  Pool& pool = World::Current().pool;
  for (Object* container : {troops.CastleTroopContainer.Get(), troops.TroopContainer.Get()})
    if (container) pool.DespawnChildren(*container);
  troops.frontTroopCase = kHomeField;
  troops.CalSevenStarHeroes();
  troops.ResetHeroes();
  troops.ResetTowers();
  Ui().InitFrontTroop();
  troops.New2SetSavedCastleTroop(Levels::Instance().castleTroopLevel);
  troops.SetEarnedSoulTroop();
  TroopOrders::Instance().UnitIndexing();
  troops.OffHpBar();
}

}  // namespace drask
