#include "game/core/GameFlow.h"

#include "engine/object/Show.h"
#include "game/battle/modes/AwayBattle.h"
#include "game/battle/waves/WaveManager.h"
#include "game/boxes/BoxManager.h"
#include "game/castle/CastleManager.h"
#include "game/core/CamShake.h"
#include "game/core/DataController.h"
#include "game/core/GameManager.h"
#include "game/core/News.h"
#include "game/core/ShowText.h"
#include "game/roster/TroopManager.h"
#include "game/services/AdEnergyHandler.h"
#include "game/services/SoundManager.h"
#include "game/skills/SkillController.h"
#include "game/text/Lang.h"
#include "game/ui/Panel.h"
#include "game/ui/UIManager.h"

namespace drask {

using namespace engine;

namespace {

constexpr int kHome = 0, kAway = 1;  // TroopManager::frontTroopCase

GameManager& Game() { return *GameManager::Instance(); }
UIManager& Ui() { return *UIManager::Instance(); }
WaveManager& Wave() { return *WaveManager::Instance(); }
TroopManager& Troops() { return *TroopManager::Instance(); }
CastleManager& Castle() { return *CastleManager::Instance(); }

void GoAway(GameFlow& flow, bool isRaid, Battle::State state) {
  flow.isRaid = isRaid;
  Troops().frontTroopCase = kAway;
  Wave().Prepare<AwayBattle>(Battle::Kind{.prepared = state});
}

}  // namespace

// ---- Modes

void GameFlow::GameController(std::string_view gameStat) {
  static const std::map<std::string_view, void (GameFlow::*)()> kCommands = {
      {"Restart", &GameFlow::Restart},         {"GameOver", &GameFlow::GameOver},
      {"DefenseMode", &GameFlow::DefenseMode}, {"TownMode", &GameFlow::TownMode},
      {"ConquerMode", &GameFlow::ConquerMode}, {"RaidMode", &GameFlow::RaidMode},
      {"EventMode", &GameFlow::EventMode},     {"SeigeMode", &GameFlow::SeigeMode},
      {"GameStart", &GameFlow::GameStart},     {"Pause", &GameFlow::Pause},
      {"GoHome", &GameFlow::GoHome},           {"GoTown", &GameFlow::GoTown}};
  if (const auto command = kCommands.find(gameStat); command != kCommands.end()) (this->*command->second)();
}

void GameFlow::DefenseMode() {
  isRaid = false;
  Troops().frontTroopCase = kHome;
}

void GameFlow::TownMode() { Troops().frontTroopCase = kHome; }

void GameFlow::ConquerMode() { GoAway(*this, false, WaveManager::State::Conquer); }
void GameFlow::RaidMode() { GoAway(*this, true, WaveManager::State::Raid); }
void GameFlow::EventMode() { GoAway(*this, true, WaveManager::State::Event); }
void GameFlow::SeigeMode() { GoAway(*this, false, WaveManager::State::Seige); }

// ---- The defeat and the way home

void GameFlow::GameOver() {
  if (Battle* battle = Wave().Running()) battle->GameOver();
}

void GameFlow::Restart() {
  if (Battle* battle = Wave().Running()) battle->GoHome();
}

void GameFlow::StopCamShake() {
  CamShake::Instance()->StopShake();
  CamShake::Instance()->StopGameOverShake();
}

// ---- Another record in the same scene

void GameFlow::RestartScene() {
  RebuildScene();
  AdEnergyHandler::Instance()->Reload();
  UIManager& ui = Ui();
  ui.ShowWhatIsOpen();
  ui.ShowOptions();
  SoundManager::Instance()->InitOptionPanel();
  SkillController::Instance()->CheckPassiveSkill();
  Game().PostCalCombatPowFTroop();
  ui.PopOkPanel(Lang::Get().RestoreCompletePopTitle(), Lang::Get().RestoreCompletePopContent());
}

void GameFlow::RestartScene2() {
  RebuildScene();
  AdEnergyHandler::Instance()->LoadCoolDowns();
  Game().PostCalCombatPowFTroop();
  Ui().PopOkPanel(Lang::Get().ResetDeckCompleteTitle(), Lang::Get().ResetDeckCompleteContent());
}

void GameFlow::RebuildScene() {
  GameManager& game = Game();
  UIManager& ui = Ui();
  WaveManager& wave = Wave();
  Castle().InitCastle(game.castleLevel);
  game.Initialize();
  Routines::After(1, game.object, [] { Game().SelectDeck(); });
  World::Current().clock.SetScale(1);
  game.UpgradeCostInit();
  game.EarnExp(0);
  game.InitUserLevel();
  ui.InitStatPoint();
  ui.UpdateDifficultySlider();

  PanelStack::Instance()->CloseAll();
  ui.MoveToCastleDirectForPanel(Castle().castleCameraLevel);
  Hide(ui.Chest);

  wave.StopAll();
  wave.Forget();
  wave.numOfSpawn = 0;

  Castle().calculateCastleStat();
  Castle().ResetHpMp();
  RespawnUnits();

  BoxManager::Instance()->isOpening = false;
  News::Instance().boxes.Call();
}

void GameFlow::RespawnUnits() {
  TroopManager& troops = Troops();
  Pool& pool = World::Current().pool;
  for (Object* container : {troops.CastleTroopContainer.Get(), troops.TroopContainer.Get()})
    if (container) pool.DespawnChildren(*container);
  troops.frontTroopCase = kHome;
  troops.CalSevenStarHeroes();
  troops.ResetHeroes();
  troops.ResetTowers();
  Ui().InitFrontTroop();
  troops.New2SetSavedCastleTroop(Game().castleTroopLevel);
  troops.SetEarnedSoulTroop();
  Game().UnitIndexing();
  troops.OffHpBar();
}

}  // namespace drask
