// Which view and which kind of battle the game is in, the defeat, and the way back home.
#pragma once

#include <string_view>

#include "engine/object/Object.h"
#include "engine/routine/Routine.h"

namespace drask {

class GameFlow {
 public:
  static GameFlow& Instance();

  bool isCastleMode = false;  // the castle is the home view
  bool isTownMode = false;
  bool isGaming = false;    // a battle runs
  bool isGameOver = false;  // … and was lost
  bool isRaid = false;      // units use the attack positions of raids and events
  int clearCount = 0;
  float castleAttackRange = 15;  // reach that the wall adds
  int gameoverAdRand = 0;
  engine::Ref<engine::Object> tempEffect1;  // dust over the fallen castle

  void GameController(std::string_view gameStat);  // the commands by name
  void DefenseMode();
  void TownMode();
  void ConquerMode();
  void RaidMode();
  void EventMode();
  void SeigeMode();
  void GameStart() {}
  void Pause() {}
  void GoHome() {}
  void GoTown() {}

  void CheckClear() { clearCount += !isGameOver; }
  void GameOver();       // the running battle is lost
  void Restart();        // leads home from it
  void RestartScene();   // the same scene with another save record
  void RestartScene2();  // … and with all placements reset
  void StopCamShake();

 private:
  void RebuildScene();
  void RespawnUnits();
};

}  // namespace drask
