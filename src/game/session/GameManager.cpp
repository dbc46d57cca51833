#include "game/session/GameManager.h"

#include "engine/look/Camera.h"
#include "engine/services/Services.h"
#include "engine/storage/Log.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/Interface.h"
#include "game/boxes/BoxHall.h"
#include "game/core/News.h"
#include "game/core/SaveGame.h"
#include "game/intro/TutorialManager.h"
#include "game/items/Reward.h"
#include "game/modes/WaveManager.h"
#include "game/roster/CastleDeck.h"
#include "game/session/DataController.h"
#include "game/session/OptionPanel.h"
#include "game/sound/SoundManager.h"
#include "game/stats/StatLevels.h"
#include "game/text/Lang.h"
#include "game/ui/CameraViews.h"
#include "game/ui/Dialogs.h"

namespace drask {

using namespace engine;

namespace {

constexpr int kStatLessonLevel = 5;

}  // namespace

void GameManager::OnCreate() {
  World::Current().KeepAcrossScenes(*object);
  ReadAutoSave();
  ReadDecks();
  dataController = DataController::Instance();
  dataController->GetGameData();
  News::Instance().boxOpened.Add(object, [] {
    int& firstCard = TutorialManager::Instance()->firstGetHeroCard;
    firstCard = std::max(firstCard, 1);
  });
  News::Instance().levelUp.Add(object, [this] {
    if (userLevel == kStatLessonLevel) TutorialManager::Instance()->statTutoInit = true;
  });
}

void GameManager::OnStart() {
  for (Camera* camera : {CameraViews::Instance().MainCamera.Get(), BoxHall::Instance().eye.Get()})
    if (camera) camera->fieldOfView = DefaultFov;
  FitCameras();
  SelectDeck();  // before anybody listens, who would call its heroes anew
  Initialize();
  World::Current().clock.SetScale(1);
  EarnExp(0);
  WireButtons();
  News& news = News::Instance();
  news.buildingNeeded.Add(object, [this](int building) { PointOut(building); });
  news.placementsReset.Add(object, [this] { RestartScene2(); });
  news.signedIn.Add(object, [this] {
    if (!isGetSeasonRankingReward) GetSv1Reward();
  });
  // A dungeon's next level may begin after the window was put away.
  if (WaveManager* wave = WaveManager::Instance())
    wave->onBegin.Add(object, [this] { OnPause(object->world.IsPaused()); });
  ListenToPushes();
  StartAnalytics();
  CastleDeck::Instance().PostCalCombatPowFTroopDelay(1.5f);
  isFirst = World::Current().services->preferences.GetInt("IsFirstOpen");
}

void GameManager::Initialize() {
  Trace("GameManager is Initialized.");
  isGaming = false;
  if (deckDropDown) {
    deckDropDown->onChanged.Clear();
    deckDropDown->onChanged.Add([this](int deckIdx) { ChangeDeck(deckIdx); });
  }
  InitBuildings();
  WireBuildings();
  InitTimeScaler();
}

// A screen that is taller than the reference shape sees more sky and ground, not less of the field's width.
void GameManager::FitCameras() {
  Camera* hall = BoxHall::Instance().eye;
  CameraViews& views = CameraViews::Instance();
  fittedScreen_ = Interface::Instance()->Screen();
  const float before =
      std::exchange(views.FovCo, std::max(1.0f, DefaultRes * fittedScreen_.y / fittedScreen_.x));
  for (Camera* camera : {views.MainCamera.Get(), hall})
    if (camera) camera->fieldOfView *= views.FovCo / before;
  if (hall) hall->orthographicSize = DefaultHcSize * views.FovCo;
}

void GameManager::OnFrame() {
  if (Interface::Instance()->Screen() != fittedScreen_)
    FitCameras();  // the player has dragged the window's edge
}

void GameManager::WireButtons() {
  const auto bind = [](Button* button, std::function<void()> action) {
    if (button) button->AddListener(std::move(action));
  };
  bind(ResetUserStatBtn, [] {
    // Closed before the answer: who lacks the gems is asked something else.
    Dialogs::Instance().SimplePanel(
        Lang::Get().ResetStat(), Lang::Get().AskResetStat(), [] { StatLevels::Instance().ResetUserStat(); },
        [] {});
    SoundManager::Instance()->SPlayUI();
  });
  bind(AdDamageButton, [] { News::Instance().adChosen.Call(Ad::Damage); });
  bind(AdMithrilButton, [] { News::Instance().adChosen.Call(Ad::Mithril); });
}

void GameManager::SaveGame() {
  if (autoCloudSave == 1) dataController->LocalAndCloudMainSave();
  else dataController->LocalMainSave();
}

// Who closes the window while a reward is shown has won it all the same.
void GameManager::TakeOpenRewards() {
  const WaveManager* wave = WaveManager::Instance();
  if (Battle* battle = wave ? wave->Running() : nullptr) Give(battle->TakeOwed());
}

void GameManager::OnQuit() {
  AnalyticsFirstQuit();
  TakeOpenRewards();
  SaveGame();
}

void GameManager::OnFocus(bool focused) {
  if (focused || isGaming) return;
  Trace("포즈했을때 저장합니다.");  // "Saved on a pause."
  dataController->LocalMainSave();
}

void GameManager::OnPause(bool paused) {
  if (!paused) return;
  if (isGaming) OptionPanelRoom::Instance().OpenOptions();
  else dataController->LocalMainSave();
}

// `Instance()` of the base classes.
void SaveGame() { GameManager::Instance()->SaveGame(); }
void SaveLocally() { DataController::Instance()->LocalMainSave(); }
void SaveEverywhere() { DataController::Instance()->LocalAndCloudMainSave(); }
void BackUpDay() { DataController::Instance()->BackupSave(); }
void BackUpBoxes() { DataController::Instance()->BackupSave2(); }
EffectTemplates& EffectTemplates::Instance() { return *GameManager::Instance(); }
Wallet& Wallet::Instance() { return *GameManager::Instance(); }
Levels& Levels::Instance() { return *GameManager::Instance(); }
PlaySpeed& PlaySpeed::Instance() { return *GameManager::Instance(); }
AdBonuses& AdBonuses::Instance() { return *GameManager::Instance(); }
SeasonRewards& SeasonRewards::Instance() { return *GameManager::Instance(); }
Decks& Decks::Instance() { return *GameManager::Instance(); }
TroopOrders& TroopOrders::Instance() { return *GameManager::Instance(); }
GameFlow& GameFlow::Instance() { return *GameManager::Instance(); }
OutsideHooks& OutsideHooks::Instance() { return *GameManager::Instance(); }
Options& Options::Instance() { return *GameManager::Instance(); }
TeamBonuses& TeamBonuses::Instance() { return *GameManager::Instance(); }
OwnedBuildings& OwnedBuildings::Instance() { return *GameManager::Instance(); }
TownBuildings& TownBuildings::Instance() { return *GameManager::Instance(); }
TroopUpgrades& TroopUpgrades::Instance() { return *GameManager::Instance(); }
CombatPower& CombatPower::Instance() { return *GameManager::Instance(); }
Mine& Mine::Instance() { return *GameManager::Instance(); }

}  // namespace drask
