// Restarts the scene with another save record, or with all decks emptied.
#include "game/battle/Battles.h"
#include "game/battle/defenders/CombatPower.h"
#include "game/battle/defenders/TroopOrders.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/waves/EnemySpawner.h"
#include "game/boxes/BoxManager.h"
#include "game/castle/CastleManager.h"
#include "game/core/Formations.h"
#include "game/core/GameSignals.h"
#include "game/core/PlayerProgress.h"
#include "game/core/Roster.h"
#include "game/intro/TutorialManager.h"
#include "game/market/MithrilGift.h"
#include "game/quests/QuestManager.h"
#include "game/roster/CastleDeck.h"
#include "game/roster/TroopLayout.h"
#include "game/session/GameManager.h"
#include "game/session/OptionPanel.h"
#include "game/session/UIManager.h"
#include "game/skills/SkillController.h"
#include "game/stats/StatLevels.h"
#include "game/text/Lang.h"
#include "game/town/AdEnergyHandler.h"
#include "game/troops/CastleTroop.h"
#include "game/troops/TroopUpgrades.h"
#include "game/ui/Dialogs.h"
#include "game/ui/Hud.h"
#include "game/ui/Panel.h"
#include "game/views/PortalCameraFlight.h"
#include "game/views/StartPanel.h"
#include "game/views/ViewChanges.h"

namespace drask {

using namespace engine;

namespace {

CastleManager& Castle() { return *CastleManager::Instance(); }

}  // namespace

void GameManager::RestartScene() {
  StartPanel::Instance()->ResetModeSelection();
  MithrilGift::Instance()->EndOffer();
  RebuildScene();
  AdEnergyHandler::Instance()->Reload();
  QuestManager::Instance()->Begin();
  UIManager::Instance()->ShowUnlocked();
  OptionControls::Instance().InitOptionPanel();
  SkillController::Instance()->CheckPassiveSkill();
  CombatPower::Instance().PostCalCombatPowFTroop();
  Dialogs::Instance().PopOkPanel(Lang::Get().RestoreCompletePopTitle(),
                                 Lang::Get().RestoreCompletePopContent());
  TutorialManager::Instance()->BeginAnew();
}

void GameManager::RestartScene2() {
  RebuildScene();
  CombatPower::Instance().PostCalCombatPowFTroop();
  Dialogs::Instance().PopOkPanel(Lang::Get().ResetDeckCompleteTitle(),
                                 Lang::Get().ResetDeckCompleteContent());
}

void GameManager::RebuildScene() {
  Hud& hud = Hud::Instance();
  Castle().InitCastle(PlayerProgress::Instance().castleLevel);
  Initialize();
  PlayerProgress::Instance().EarnExp(0);  // only updates the player's level and the experience bar
  hud.InitUserLevel();
  TroopUpgrades::Instance().UpgradeCostInit();
  StatLevels::Instance().InitStatPoint();
  hud.UpdateDifficultySlider();

  PanelStack::Instance()->CloseAll();
  World::Current().clock.SetScale(1);  // the options may have paused it
  PortalCameraFlight::Instance()->Cancel();
  ViewChanges::Instance().MoveToCastleDirectForPanel(Castle().castleCameraLevel);

  Battles::Instance().Discard();
  EnemySpawner::Instance().numOfSpawn = 0;

  Castle().calculateCastleStat();
  Castle().ResetHpMp();
  RespawnUnits();

  BoxManager::Instance()->isOpening = false;
  GameSignals::Instance().boxesChanged.Call();
}

void GameManager::RespawnUnits() {
  FieldUnits& units = FieldUnits::Instance();
  CastleDeck& deck = CastleDeck::Instance();
  Pool& pool = World::Current().pool;
  for (Object* container : {units.CastleTroopContainer.Get(), units.TroopContainer.Get()})
    if (container) pool.DespawnChildren(*container);
  Formations::Instance().frontTroopCase = kAtCastle;
  Roster::Instance().CalSevenStarHeroes();
  deck.ResetHeroes();
  deck.ResetTowers();
  TroopLayout::Instance().InitFrontTroop();
  CastleTroop::Instance().New2SetSavedCastleTroop(PlayerProgress::Instance().castleTroopLevel);
  deck.SetEarnedSoulTroop();
  TroopOrders::Instance().UnitIndexing();
  units.OffHpBar();
}

}  // namespace drask
