#include "game/session/GameManager.h"

#include "engine/look/Camera.h"
#include "engine/services/Services.h"
#include "engine/storage/Log.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/Interface.h"
#include "game/battle/Battles.h"
#include "game/boxes/BoxHall.h"
#include "game/core/GameConstants.h"
#include "game/core/GameFlow.h"
#include "game/core/GameSignals.h"
#include "game/core/PlayerProgress.h"
#include "game/core/SaveGame.h"
#include "game/intro/TutorialManager.h"
#include "game/items/Reward.h"
#include "game/modes/DaySkipOffer.h"
#include "game/roster/CastleDeck.h"
#include "game/roster/Decks.h"
#include "game/services/GamesServiceManager.h"
#include "game/services/OnlineServices.h"
#include "game/session/DataController.h"
#include "game/session/OptionPanel.h"
#include "game/session/SeasonRewards.h"
#include "game/skills/AdBonuses.h"
#include "game/sound/SoundManager.h"
#include "game/stages/StageProgress.h"
#include "game/stats/StatLevels.h"
#include "game/text/Lang.h"
#include "game/town/TownBuildings.h"
#include "game/ui/CameraViews.h"
#include "game/ui/Dialogs.h"
#include "game/ui/PlaySpeed.h"

namespace drask {

using namespace engine;

namespace {

constexpr int kStatLessonLevel = 5;

}  // namespace

void GameManager::OnCreate() {
  World::Current().KeepAcrossScenes(*object);
  OnlineServices::Instance().ReadAutoSaveOption();
  Decks::Instance().ReadDecks();
  dataController = DataController::Instance();
  dataController->GetGameData();
  GameSignals::Instance().boxOpened.Add(object, [] {
    int& cardLessonProgress = TutorialManager::Instance()->firstGetHeroCard;
    cardLessonProgress = std::max(cardLessonProgress, 1);
  });
  GameSignals::Instance().playerLevelUp.Add(object, [] {
    if (PlayerProgress::Instance().userLevel == kStatLessonLevel)
      TutorialManager::Instance()->statTutoInit = true;
  });
}

void GameManager::OnStart() {
  for (Camera* camera : {CameraViews::Instance().MainCamera.Get(), BoxHall::Instance().camera.Get()})
    if (camera) camera->fieldOfView = GameConstants::DefaultFov;
  FitCameras();
  Decks::Instance().SelectDeck();  // before the listeners are added: they would respawn the deck's heroes
  Initialize();
  World::Current().clock.SetScale(1);
  PlayerProgress::Instance().EarnExp(0);  // only updates the player's level and the experience bar
  WireButtons();
  GameSignals& signals = GameSignals::Instance();
  signals.upgradeNeedsBuilding.Add(object,
                                   [](int building) { TownBuildings::Instance().PointOut(building); });
  // Removes the heroes and towers from the castle, since no deck contains any now.
  signals.decksEmptied.Add(object, [this] { RestartScene2(); });
  signals.signedIn.Add(object, [] {
    SeasonRewards& rewards = SeasonRewards::Instance();
    if (!rewards.isGetSeasonRankingReward) rewards.GetSv1Reward();
    // Again, in case the disk refused it.
    GamesServiceManager::Instance()->ReportLbInfinity(StageProgress::Instance()->MaxInfStage2);
  });
  // A dungeon's next battle may begin while the window is minimized: the options then open, which pauses the
  // battle.
  Battles::Instance().onBegin.Add(object, [this] { OnPause(object->world.IsWindowMinimized()); });
  OnlineServices& onlineServices = OnlineServices::Instance();
  onlineServices.ListenToPushMessages();
  onlineServices.StartAnalytics();
  CastleDeck::Instance().PostCalCombatPowFTroopDelay(1.5f);
  onlineServices.isFirst = World::Current().services->preferences.GetInt("IsFirstOpen");
}

void GameManager::Initialize() {
  Trace("GameManager is Initialized.");
  GameFlow::Instance().isGaming = false;
  if (Dropdown* deckDropdown = Decks::Instance().deckDropDown) {
    deckDropdown->onChanged.Clear();
    deckDropdown->onChanged.Add([](int deckIdx) { Decks::Instance().ChangeDeck(deckIdx); });
  }
  TownBuildings::Instance().InitBuildings();
  TownBuildings::Instance().WireBuildings();
  PlaySpeed::Instance().InitTimeScaler();
}

// A window that is taller than 16:9 shows more sky and ground, not less of the field's width.
void GameManager::FitCameras() {
  Camera* hallCamera = BoxHall::Instance().camera;
  CameraViews& views = CameraViews::Instance();
  fittedScreen_ = Interface::Instance()->Screen();
  const float oldFovCo = std::exchange(
      views.FovCo, std::max(1.0f, GameConstants::DefaultRes * fittedScreen_.y / fittedScreen_.x));
  for (Camera* camera : {views.MainCamera.Get(), hallCamera})
    if (camera) camera->fieldOfView *= views.FovCo / oldFovCo;
  if (hallCamera) hallCamera->orthographicSize = GameConstants::DefaultHcSize * views.FovCo;
}

void GameManager::OnFrame() {
  if (Interface::Instance()->Screen() != fittedScreen_) FitCameras();  // the player has resized the window
}

void GameManager::WireButtons() {
  const auto bind = [](Button* button, std::function<void()> action) {
    if (button) button->AddListener(std::move(action));
  };
  bind(ResetUserStatBtn, [] {
    // SimplePanel closes before it calls the action, so that the action can open the next question if the
    // player has too few gems.
    Dialogs::Instance().SimplePanel(
        Lang::Get().ResetStat(), Lang::Get().AskResetStat(), [] { StatLevels::Instance().ResetUserStat(); },
        [] {});
    SoundManager::Instance()->SPlayUI();
  });
  const AdBonuses& bonuses = AdBonuses::Instance();
  bind(bonuses.AdDamageButton, [] { GameSignals::Instance().adChosen.Call(Ad::Damage); });
  bind(bonuses.AdMithrilButton, [] { GameSignals::Instance().adChosen.Call(Ad::Mithril); });
  DaySkipOffer::Instance().BindSkipButtons();
}

void GameManager::SaveGame() {
  if (OnlineServices::Instance().autoCloudSave == 1) dataController->LocalAndCloudMainSave();
  else dataController->LocalMainSave();
}

// If the player quits while a reward is shown, he still gets it.
void GameManager::GivePendingRewards() {
  if (Battle* battle = Battles::Instance().Running()) Give(battle->TakePendingRewards());
}

void GameManager::OnQuit() {
  OnlineServices::Instance().AnalyticsFirstQuit();
  GivePendingRewards();
  SaveGame();
}

void GameManager::OnFocus(bool focused) {
  if (focused || GameFlow::Instance().isGaming) return;
  Trace("포즈했을때 저장합니다.");  // "Saved on a pause."
  dataController->LocalMainSave();
}

void GameManager::OnPause(bool isMinimized) {
  if (!isMinimized) return;
  if (GameFlow::Instance().isGaming) OptionControls::Instance().OpenOptions();
  else dataController->LocalMainSave();
}

void SaveGame() { GameManager::Instance()->SaveGame(); }
void SaveLocally() { DataController::Instance()->LocalMainSave(); }
void SaveLocallyAndToCloud() { DataController::Instance()->LocalAndCloudMainSave(); }
void BackUpAtNewDay() { DataController::Instance()->BackupSave(); }
void BackUpAfterBoxes() { DataController::Instance()->BackupSave2(); }

}  // namespace drask
