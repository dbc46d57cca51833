// What kind of battle is running, and which stages of the side modes were reached.
#pragma once

namespace drask {

// What kind of battle is running; everyone reads these, few set them.
class BattleFlags {
 public:
  static BattleFlags& Instance();

  bool isTD = false;  // town defense
  bool isDg = false;  // dungeon
  bool isInfinityMode = false;
  bool isInfinityButtonMode = false;  // the start panel offers the infinity mode
  bool isRepeatPlay = false;          // yesterday is played again
  bool isAlreadyStart = false;        // a start is in progress
  bool isWaiting = false;             // an away battle is prepared and waits for the start button
  bool IsGetClearAdReward = false;
  bool isRaidPanel = false;
};

// The stages of the side modes, counted from 1.
class StageNumbers {
 public:
  static StageNumbers& Instance();

  int conquerStageNum = 0, raidStageNum = 0, eventStageNum = 0, SeigeLevelNum = 0;
  int dgStage = 0, dgLevel = 0;
  int infinityStage = 0, MaxInfStage2 = 0, infinityCriteria2 = 0, Icriteria = 0, checkCost = 30;
  int OnIntroTd = 1;
};

}  // namespace drask
