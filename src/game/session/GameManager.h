// The session from start to end: loads, begins, restarts and saves the game.
#pragma once

#include "engine/object/World.h"

namespace engine {
class Button;
}  // namespace engine

namespace drask {

class DataController;

class GameManager : public engine::Component {
 public:
  static GameManager* Instance() { return engine::World::Single<GameManager>("GameManager"); }
  int CreationOrder() const override { return -10; }  // after the save record is loaded, before all others

  DataController* dataController = nullptr;
  int currentTime = 0;          // when the save record was loaded, in Unix seconds
  std::string LastClaimedDate;  // unused: SetDailyRewardPanel keeps the date in LocalPreferences

  engine::Ref<engine::Object> MainCamera;

  engine::Ref<engine::Button> ResetUserStatBtn;

  // The part of the start that runs again when the scene restarts.
  void Initialize();
  void RestartScene();   // the same scene with another save record
  void RestartScene2();  // the same scene after all decks were emptied
  void SaveGame();       // locally, and to the cloud if the player has chosen that

  void OnCreate() override;
  void OnStart() override;
  void OnFrame() override;
  void OnPause(bool isMinimized) override;
  void OnFocus(bool focused) override;
  void OnQuit() override;

 private:
  void GivePendingRewards();
  void FitCameras();
  void WireButtons();
  void RebuildScene();
  void RespawnUnits();

  glm::vec2 fittedScreen_{0};
};

}  // namespace drask
