// How far the player has come in the side modes, and what is chosen there. Stages count from 1.
#pragma once

namespace drask {

class StageNumbers {
 public:
  static StageNumbers& Instance();

  int conquerStageNum = 0, raidStageNum = 0, eventStageNum = 0, SeigeLevelNum = 0;
  int dgStage = 0, dgLevel = 0;
  int MaxInfStage2 = 0;       // the best day of the infinity mode
  int infinityCriteria2 = 0;  // its highest checkpoint
  int checkCost = 30;         // gems to start there
  int OnIntroTd = 1;
};

}  // namespace drask
