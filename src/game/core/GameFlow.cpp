#include "game/core/GameFlow.h"

#include "engine/object/Show.h"
#include "game/battle/units/HPController.h"
#include "game/battle/units/HeroBase.h"
#include "game/battle/units/TankerMoveController.h"
#include "game/battle/waves/StatisticsManager.h"
#include "game/battle/waves/WaveManager.h"
#include "game/boxes/BoxManager.h"
#include "game/castle/CastleManager.h"
#include "game/core/CamShake.h"
#include "game/core/DataController.h"
#include "game/core/GameManager.h"
#include "game/core/News.h"
#include "game/core/ShowText.h"
#include "game/intro/TutorialManager.h"
#include "game/quests/QuestManager.h"
#include "game/roster/TroopManager.h"
#include "game/services/SoundManager.h"
#include "game/skills/AutoSkillHelper.h"
#include "game/skills/SkillController.h"
#include "game/stats/StatController.h"
#include "game/text/Lang.h"
#include "game/ui/UIManager.h"

namespace drask {

using namespace engine;

namespace {

constexpr int kHome = 0, kAway = 1;  // TroopManager::frontTroopCase
constexpr int kLineUpLevel = 181;    // of the front troop
constexpr int kInfinityQuest = 4;    // the daily quest for an infinity run

GameManager& Game() { return *GameManager::Instance(); }
UIManager& Ui() { return *UIManager::Instance(); }
WaveManager& Wave() { return *WaveManager::Instance(); }
TroopManager& Troops() { return *TroopManager::Instance(); }
CastleManager& Castle() { return *CastleManager::Instance(); }

// Who fought on the field of an away battle stands on the castle again.
void ReturnToTheWall(Object& hero) {
  hero.tag = UnitNames::TAG_CASTLE_HERO;
  if (auto* stats = hero.Get<StatController>()) stats->statControllerUpdate();
  if (auto* health = hero.Get<HPController>()) health->SetEnabled(false);
  if (auto* mover = hero.Get<TankerMoveController>()) mover->SetEnabled(false);
  if (auto* agent = hero.Get<NavAgent>()) agent->SetEnabled(false);
  if (auto* defender = hero.Get<HeroBase>()) defender->SetEnabled(true);
}

void SetLayout(std::initializer_list<std::pair<const char*, bool>> switches) {
  if (Animator* layout = Ui().CanvasDefaultUIAnim)
    for (const auto& [name, on] : switches) layout->SetBool(name, on);
}

void GoAway(GameFlow& flow, bool isRaid, WaveManager::State state) {
  flow.isRaid = isRaid;
  Troops().frontTroopCase = kAway;
  Wave().state = state;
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

// ---- The defeat

void GameFlow::GameOver() {
  WaveManager& wave = Wave();
  UIManager& ui = Ui();
  World& world = World::Current();
  isGameOver = true;
  AutoSkillHelper::Instance()->AutoSkillOff();
  Hide(ui.DgNum);
  wave.StopCheckClear();
  if (wave.isTD) Show(ui.LineUpBtn, Game().frontTroopLevel >= kLineUpLevel);
  if (wave.isInfinityMode) wave.StopAll();
  if (Object* effects = wave.SkillEffectContainer) world.pool.DespawnChildren(*effects);

  wave.KillCounter();
  world.clock.SetScale(1);
  SoundManager::Instance()->SPlayGameOverBGM();
  isGaming = false;
  Hide(wave.Joystick);
  wave.MobListClear();
  LoseBattle();

  if (GameManager::DebrisEffect)
    tempEffect1 =
        world.pool.Spawn(*GameManager::DebrisEffect, nullptr, [](Object& dust) { dust.SetPosition({}); });
  ui.ShowCanvases(false);
  Hide(ui.SkillPanelLeft, ui.SkillPanelLeft2, ui.SkillPanelRight, ui.SkillIconContainer);
  if (ui.MainCamera) ui.MainCamera->isOrthographic = false;
  Routines::Run(OnGameOverUI());
}

void GameFlow::LoseBattle() {
  if (Troops().frontTroopCase == kAway) {
    Wave().ConquerFailed();
    Hide(Ui().RaidBossHealth, Ui().RaidTimeFrame);
    for (const Ref<Object>& hero : Game().TempCastleHeroes)
      if (hero) ReturnToTheWall(*hero);
    return;
  }
  if (Troops().frontTroopCase != kHome) return;
  if (Wave().isTD) return Wave().ConquerFailed();
  Wave().WaveFailed();
  Castle().SinkCastle();
  CamShake::Instance()->ShakeGameOverShot(10, 0.5f);
}

Routine GameFlow::OnGameOverUI() {
  co_await Seconds(2);
  if (Wave().isInfinityMode) EndInfinityRun();
  else if (SetGameOverUI* panel = Ui().GameOverUI) {
    Show(panel);
    StatisticsManager::Instance()->ShowStatistics();
    panel->Refresh();
  }
  Hide(Wave().WaveProgress);
  if (Troops().frontTroopCase == kAway) Show(Ui().GoTownBtn);
}

void GameFlow::EndInfinityRun() {
  WaveManager& wave = Wave();
  wave.isInfinityMode = false;
  StatisticsManager::Instance()->ShowStatistics();
  if (SetInfinityRewardUI* panel = Ui().InfinityRewardPanel) {
    Show(panel);
    panel->Refresh(wave.NumDeathEnemy, wave.infinityStage + 1);
  }
  Hide(wave.MonsterNum);
  wave.infinityStage = 0;
  Game().SetInfinityDay(0);
  QuestManager* quests = QuestManager::Instance();
  if (quests->QuestDailyIndex == kInfinityQuest) {
    ++quests->QuestDailyCount;
    quests->CheckDailyQuest();
  }
  Game().SaveGame();
}

// ---- The way home

void GameFlow::Restart() {
  WaveManager& wave = Wave();
  UIManager& ui = Ui();
  World& world = World::Current();
  Castle().StopSinkCastle();
  Hide(wave.EnemyLv);
  wave.state = WaveManager::State::Wait;
  for (const Ref<Object>& obstacle : wave.gateObstacles) Show(obstacle);
  Show(ui.ViewBtn1);
  world.pool.Despawn(std::exchange(tempEffect1, {}));
  SoundManager::Instance()->efxSource3.Stop();
  if (const Object* rubble = wave.BackbuildContainer)
    for (Object* building : rubble->Children())
      if (building->IsActiveSelf()) world.Destroy(building);

  isGameOver = false;
  Castle().ResetCastlePosition();
  Show(ui.hcPanelBtn);
  if (Troops().frontTroopCase == kAway) ReturnFromAway();
  else if (wave.isTD) ReturnFromTown();
  else ReturnToCastle();

  Hide(ui.GameOverUI);
  ui.ShowCanvases(true);
  Show(ui.Pow);
  Show(ui.HeroPosition);
  Castle().ResetHpMp();
  wave.DestroyEnemyFunc();
  StopCamShake();
  Troops().OffHpBar();
  ui.convertingFrontTroops();
  Game().CallResetPositionTroop();
}

void GameFlow::ReturnFromAway() {
  Troops().frontTroopCase = kHome;
  Ui().MoveToTownDirect();
  SetLayout({{"box", true}, {"conquer", false}});
  Show(Ui().Portal);
}

void GameFlow::ReturnFromTown() {
  SetLayout({{"defense", false}, {"box", false}, {"conquer", false}});
  Ui().MoveToTown();
  Troops().DespawnTownGuarder();
  Troops().DespawnTownHeroes();
  Hide(Ui().ConquerRewardPanel);
  StatisticsManager::Instance()->CloseStat();
  SoundManager::Instance()->SPlayUI();
  Game().SwitchJoystick(1);
}

void GameFlow::ReturnToCastle() {
  Ui().MoveToCastle(Castle().castleCameraLevel);
  Ui().MoveToCastleDirectForPanel(Castle().castleCameraLevel);
  Ui().EnableStartButtons();
  if (TutorialManager::Instance()->firstGameOver == 0) TutorialManager::Instance()->RepeatTuto();
}

void GameFlow::StopCamShake() {
  CamShake::Instance()->StopShake();
  CamShake::Instance()->StopGameOverShake();
}

// ---- Another record in the same scene

void GameFlow::RestartScene() {
  RebuildScene();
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
  ui.InitUserLevel();
  ui.UpdateDifficultySlider();

  ui.MoveToCastle(Castle().castleCameraLevel);
  SetLayout({{"castle", true}});
  Hide(ui.Chest, ui.TownTotal, ui.GetOfflineRewardPanel);
  Show(ui.ground_town);

  wave.StopAll();
  wave.state = WaveManager::State::Wait;
  wave.isRepeatPlay = false;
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
